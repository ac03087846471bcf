#include "server/rules/Accounts.h"

#include "base/Crypto.h"
#include "base/DataError.h"
#include "base/Encoding.h"
#include "base/WallClock.h"
#include "model/UserStatus.h"
#include "server/Workers.h"
#include "server/rules/Refusal.h"

#include <algorithm>
#include <thread>

namespace {
constexpr std::string_view network = "social:";
constexpr int mostLogins = 10; // that one account keeps, on whatever devices

/// Hashing a password takes long on purpose. However many players sign in at once, the others keep at least a quarter
/// of a machine with three or more processors.
template <class Work>
auto slowly(Work work)
{
    static Workers workers(std::max(2u, std::thread::hardware_concurrency() * 3 / 4));
    decltype(work()) result;
    workers.run([&] { result = work(); });
    return result;
}

accounts::Login newLogin(Database& db, int player)
{
    const auto [status, name] =
        db.row<std::string, std::string>("SELECT status, name FROM player WHERE id = ?", player).value();
    if (status == UserStatus::BANNED) throw refusals::banned;
    const auto token = toHex(secureRandom(32));
    db.run("INSERT INTO login (token, player, time) VALUES (?, ?, ?)", sha256(token), player, wallClock::seconds());
    db.run("DELETE FROM login WHERE player = ?1 AND id NOT IN "
           "(SELECT id FROM login WHERE player = ?1 ORDER BY id DESC LIMIT ?2)",
           player, mostLogins);
    return {token, !name.empty()};
}

/// Whether this request has already made the account. Throws a Refusal when another one has.
bool isMade(Database& db, const std::string& name, const std::string& request)
{
    const auto maker = db.row<std::string>("SELECT madeBy FROM player WHERE login = ?", name);
    if (maker && (request.empty() || std::get<0>(*maker) != request)) throw refusals::emailTaken;
    return maker.has_value();
}
}

namespace accounts {

std::string ofEmail(std::string email)
{
    constexpr std::size_t lettersKept = 40; // accounts are stored under no more
    if (email.size() > lettersKept) email.resize(lettersKept);
    std::ranges::transform(email, email.begin(), [](unsigned char c) { return std::tolower(c); });
    return "email:" + email;
}

void create(Database& db, const std::string& name, const std::string& password, const std::string& request)
{
    {
        const Transaction transaction(db);
        if (isMade(db, name, request)) return;
    }
    const auto hash = slowly([&] { return hashPassword(password); });
    Transaction transaction(db);
    if (isMade(db, name, request)) return; // meanwhile, by the same request sent again
    db.run("INSERT INTO player (login, password, madeBy, created) VALUES (?, ?, ?, ?)", name, hash, request,
           wallClock::seconds());
    transaction.commit();
}

Login signIn(Database& db, const std::string& name, const std::string& password)
{
    // Unknown names take as long as wrong passwords, so that a login tells nobody who plays here. Registering does.
    static const auto nobody = hashPassword(toHex(secureRandom(16)));
    int player = 0;
    std::string hash = nobody;
    {
        const Transaction transaction(db);
        if (const auto found = db.row<int, std::string>("SELECT id, password FROM player WHERE login = ?", name))
            std::tie(player, hash) = *found;
    }
    if (!slowly([&] { return passwordFits(password, hash); }) || player == 0) throw refusals::wrongLogin;
    Transaction transaction(db);
    const auto login = newLogin(db, player);
    transaction.commit();
    return login;
}

Login signInKnown(Database& db, const std::string& name)
{
    Transaction transaction(db);
    auto player = db.value<int>("SELECT id FROM player WHERE login = ?", name);
    if (player == 0) {
        db.run("INSERT INTO player (login, created) VALUES (?, ?)", name, wallClock::seconds());
        player = db.insertedId();
    }
    const auto login = newLogin(db, player);
    transaction.commit();
    return login;
}

void promote(Database& db, const std::string& email)
{
    Transaction transaction(db);
    db.run("UPDATE player SET status = ? WHERE login = ?", UserStatus::GM, ofEmail(email));
    // Nobody confirms an e-mail. If the server waited for this one, whoever registers it first would become the master.
    if (db.changes() == 0) throw DataError(email, "only who has registered can become a game master");
    transaction.commit();
}

std::string networkId(Database& db, int player)
{
    return db.value<std::string>(
        "SELECT substr(login, 1 + length(?1)) FROM player WHERE id = ?2 AND login GLOB ?1 || '*'", network, player);
}

int whose(Database& db, const std::string& token)
{
    const auto player = db.value<int>("SELECT player FROM login WHERE token = ?", sha256(token));
    if (player == 0) throw refusals::signedOut;
    return player;
}
}

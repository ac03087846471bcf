#include "server/rules/Duels.h"

#include "base/DataError.h"
#include "base/Encoding.h"
#include "base/Json.h"
#include "base/Random.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "model/ActiveSkillType.h"
#include "model/EncryptManager.h"
#include "model/GameMetaData.h"
#include "model/RoomData.h"
#include "server/rules/Calendar.h"
#include "server/rules/Friends.h"
#include "server/rules/Gifts.h"
#include "server/rules/Refusal.h"
#include "server/rules/Rivals.h"
#include "server/rules/TurnPackage.h"

#include <algorithm>

namespace {
constexpr int longestSilence = 30; // a game that loads the battle says nothing for a while
constexpr int longestTurn = 180;   // with the replay of the last one and a slow phone
constexpr int longestAbsence = 8;  // whoever waits for an opponent asks every second, after a broken line in six
constexpr int patience = 6;        // until one of the server's own players comes
constexpr int timeToCome = 15;     // for somebody whom the notice calls
constexpr int longestWay = 9;      // from the notice into the duel
constexpr int thinkingTime = 3;    // of theirs for a turn
constexpr int mostTurns = 1000;    // hours of play; each look at a duel tells of them all
constexpr int keptTurns = 7;       // a copied shield holds for as long, and only the turn of its use tells of it
constexpr int shownRanks = 50;

constexpr std::string_view columns =
    "id, a, b, aPartner, bPartner, aTroop, bTroop, aSeen, bSeen, random, password, state, next, winner, moved";

std::optional<Duel> find(Database& db, const std::string& condition, const auto&... values)
{
    const auto row = db.row<int, int, int, std::string, std::string, std::string, std::string, std::int64_t,
                            std::int64_t, bool, std::string, std::string, int, int, std::int64_t>(
        str("SELECT ", columns, " FROM duel WHERE ", condition), values...);
    if (!row) return {};
    return record<Duel>(*row);
}

/// The duel that a player waits for or fights in.
std::optional<Duel> present(Database& db, int player)
{
    auto duel = find(db, "a = ? AND state IN ('open', 'running')", player); // each with its own index
    return duel ? duel : find(db, "b = ? AND state IN ('open', 'running')", player);
}

void save(Database& db, const Duel& duel)
{
    db.run("UPDATE duel SET b = ?, bPartner = ?, aTroop = ?, bTroop = ?, aSeen = ?, bSeen = ?, state = ?, next = ?, "
           "winner = ?, moved = ? WHERE id = ?",
           duel.b, duel.bPartner, duel.aTroop, duel.bTroop, duel.aSeen, duel.bSeen, duel.state, duel.next, duel.winner,
           duel.moved, duel.id);
}

/// Who waits for a player (?1) of about the same level (?3), and has been heard of since (?2). Nobody is sent into a
/// hopeless duel, since a fair one against the server's own players is only seconds away.
constexpr std::string_view waitsForEqual =
    "state = 'open' AND random = 1 AND a <> ?1 AND aSeen > ?2 AND "
    "EXISTS (SELECT 1 FROM player WHERE player.id = a AND abs(level - ?3) <= max(level, ?3) / 5 + 1)";

/// The card that a partner lends, as the other side reads it.
std::string lentCard(Database& db, int player, int partner)
{
    const auto card = friends::companionCard(db, player, partner);
    return toJson(DuelInfoData{card.dataId, card.level, card.skillLevel}.record());
}

OwnedCard readCard(const Value& record)
{
    const auto [kind, level, skillLevel] = DuelInfoData::read(record);
    return {.dataId = kind, .level = level, .skillLevel = skillLevel};
}

void score(Database& db, int player, bool won)
{
    db.run("INSERT INTO score (round, player, wins, losses) VALUES (?1, ?2, ?3, ?4) "
           "ON CONFLICT (round, player) DO UPDATE SET wins = wins + ?3, losses = losses + ?4",
           duels::round(), player, won, !won);
}

/// Sends a round's prizes to those who won them: one card for each of the first three, another for the others among the
/// first ten, and the last for somebody else who took part. The server's own players take up ranks, but no prizes.
void reward(Database& db, int round)
{
    constexpr std::size_t first = 3;
    const auto [best, good, lucky] = duels::prizes(round);
    const auto give = [&db](int player, int card) { gifts::send(db, player, Occasion::duelPrize, {.card = card}); };
    const auto ranks =
        db.rows<int, bool>("SELECT score.player, computer FROM score JOIN player ON player.id = score.player "
                           "WHERE round = ? AND score.wins > 0 AND status <> 'banned' "
                           "ORDER BY score.wins DESC, score.losses, score.player LIMIT 10",
                           round);
    std::string winners;
    for (std::size_t rank = 0; rank < ranks.size(); ++rank) {
        const auto [player, isComputer] = ranks[rank];
        winners += str(winners.empty() ? "" : ",", player);
        if (!isComputer) give(player, rank < first ? best : good);
    }
    const auto drawn = db.value<int>(str("SELECT player FROM score WHERE round = ? AND player NOT IN (", winners,
                                         ") AND EXISTS (SELECT 1 FROM player WHERE id = score.player "
                                         "AND NOT computer AND status <> 'banned') ORDER BY random() LIMIT 1"),
                                     round);
    if (drawn) give(drawn, lucky);
}

/// Whether the winner has already beaten the same player since midnight. Otherwise a second account that gives up again
/// and again would bring the week's first prize.
bool hasWonToday(Database& db, const Duel& duel)
{
    const auto midnight = wallClock::seconds() - calendar::localSeconds() % calendar::secondsOfDay;
    return db.value<bool>("SELECT EXISTS (SELECT 1 FROM duel WHERE winner > 0 AND winner = ?1 AND a IN (?2, ?3) "
                          "AND b IN (?2, ?3) AND id <> ?4 AND max(aSeen, bSeen) >= ?5)",
                          duel.winner, duel.a, duel.b, duel.id, midnight);
}

/// Whether one of the server's own players has come, and the waiting player may not have heard of it. As soon as a game
/// knows of an opponent, it says that it is there.
bool isUnheard(Database& db, const Duel& duel)
{
    return duel.state == "running" && duel.aSeen <= duel.moved && Player::load(db, duel.b).computer &&
           !db.value<bool>("SELECT EXISTS (SELECT 1 FROM turn WHERE duel = ?)", duel.id);
}

/// Ends a duel and writes down who won.
void finish(Database& db, Player& player, Duel& duel, int winner, std::string_view state)
{
    duels::beginRound(db); // it may have begun during this duel
    duel.state = state;
    duel.winner = winner;
    save(db, duel);
    auto other = Player::load(db, duel.other(player.id));
    const bool won = winner == player.id;
    ++(won ? player.wins : player.losses);
    if (other.computer) return score(db, player.id, won); // it fights all who are alone, and would lead every ranking
    ++(won ? other.losses : other.wins);
    other.save(db);
    if (hasWonToday(db, duel)) return;
    score(db, player.id, won);
    score(db, other.id, !won);
}

/// A player's troop as it is now, to be kept: what becomes of the cards during the duel changes nothing.
std::string presentTroop(Database& db, const Duel& duel, int player)
{
    Value::List troop(5);
    for (const auto& card : duels::troop(db, duel, player))
        troop[card.troop] = DuelInfoData{card.dataId, card.level, card.skillLevel}.record();
    return toJson(troop);
}

/// Whoever begins a duel has left the one before, and pays.
void enter(Database& db, Player& player)
{
    if (player.level < duels::leastLevel) throw refusals::tooYoungForDuels;
    duels::leave(db, player);
    player.payEnergy(duels::energyCost);
}

Duel open(Database& db, Player& player, int partner, bool random, const std::string& password)
{
    const auto card = lentCard(db, player.id, partner);
    enter(db, player);
    db.run("INSERT INTO duel (a, aPartner, aSeen, bSeen, random, password) VALUES (?1, ?2, ?3, ?3, ?4, ?5)", player.id,
           card, wallClock::seconds(), random, password);
    return *find(db, "id = ?", db.insertedId());
}

void begin(Database& db, Duel& duel, int b)
{
    duel.b = b;
    duel.aTroop = presentTroop(db, duel, duel.a);
    duel.bTroop = presentTroop(db, duel, duel.b);
    duel.bSeen = duel.moved = wallClock::seconds();
    duel.state = "running";
    duel.next = chance::below(2) ? duel.a : duel.b;
    save(db, duel);
}

Duel join(Database& db, Player& player, Duel duel, int partner)
{
    duel.bPartner = lentCard(db, player.id, partner);
    enter(db, player);
    begin(db, duel, player.id);
    return duel;
}

/// An open room whose owner is still there.
std::optional<Duel> findRoom(Database& db, int id)
{
    return find(db, "id = ? AND state = 'open' AND NOT random AND aSeen > ?", id,
                wallClock::seconds() - longestAbsence);
}

DuelView view(Database& db, Duel duel)
{
    const auto last =
        db.row<int, std::string>("SELECT number, data FROM turn WHERE duel = ? ORDER BY number DESC LIMIT 1", duel.id);
    return last ? DuelView{std::move(duel), std::get<0>(*last), std::get<1>(*last)} : DuelView{std::move(duel)};
}

/// A turn that no game can have written would break the other player's.
AllDuelPackageData readPackage(const std::string& package)
{
    try {
        if (!isPlayable(EncryptManager::core().decryptObj(parseHex(package)))) throw refusals::malformed;
        return AllDuelPackageData::read(package);
    }
    catch (const DataError&) {
        throw refusals::otherKey;
    }
}

/// The active skills on one side of a duel, by the slots of their cards.
std::array<const ActiveSkill*, 6> skillsOf(Database& db, const Duel& duel, int player)
{
    std::array<const ActiveSkill*, 6> skills{};
    std::ranges::transform(duels::side(db, duel, player).deck.cards, skills.begin(),
                           [](const auto& card) { return card ? card->cardData()->activeSkill : nullptr; });
    return skills;
}

/// Whether the player's cards have the skills that a turn uses. A card that copies may take those of both sides.
bool hasSkills(Database& db, const Duel& duel, int player, const AllDuelPackageData& turn)
{
    const auto own = skillsOf(db, duel, player), other = skillsOf(db, duel, duel.other(player));
    return std::ranges::all_of(turn.activeSkillDuelPackageDatas, [&](const auto& use) {
        const auto* const skill = GameMetaData::getActiveSkillByID(use.activeSkillID);
        const auto* const known = own.at(use.fromCardIndex);
        if (!known || known == skill) return known != nullptr;
        const bool copies = known->skillType() == ActiveSkillType::COPY_SKILL_SELF ||
                            known->skillType() == ActiveSkillType::COPY_SKILL_OTHER;
        return copies && (std::ranges::count(own, skill) > 0 || std::ranges::count(other, skill) > 0);
    });
}

/// Writes down a turn and what it has brought. Who falls in their own turn has lost, whatever became of the other.
void settle(Database& db, Player& player, Duel& duel, int number, const AllDuelPackageData& turn,
            const std::string& package)
{
    const int mover = duel.next;
    db.run("INSERT INTO turn (duel, number, player, data) VALUES (?, ?, ?, ?)", duel.id, number, mover, package);
    db.run("DELETE FROM turn WHERE duel = ? AND number <= ?", duel.id, number - keptTurns);
    duel.next = duel.other(mover);
    duel.moved = wallClock::seconds();
    if (turn.updatePlayerData.hp <= 0)
        finish(db, player, duel, duel.other(mover), "over");
    else if (turn.updateOpponentData.hp <= 0)
        finish(db, player, duel, mover, "over");
    else
        save(db, duel);
}

std::vector<RankingRow> ranking(Database& db, std::string_view sql, const auto&... values)
{
    std::vector<RankingRow> rows;
    for (const auto& [player, wins, losses] : db.rows<int, int, int>(sql, values...))
        rows.push_back({Player::load(db, player), static_cast<int>(rows.size()) + 1, wins, losses});
    return rows;
}

/// The week, counted from 1970.
int roundOf(std::int64_t localSeconds)
{
    return static_cast<int>((localSeconds / calendar::secondsOfDay + calendar::mondayShift) / calendar::daysOfWeek);
}
}

namespace duels {

int round()
{
    return roundOf(calendar::localSeconds());
}

int roundsPlayed(Database& db)
{
    const auto opening = db.value<std::int64_t>("SELECT created FROM player WHERE computer = 0 ORDER BY id LIMIT 1");
    return round() - roundOf(calendar::localSeconds() - (wallClock::seconds() - opening)) + 1;
}

int secondsLeft()
{
    const std::int64_t firstDayAfter = (round() + 1) * calendar::daysOfWeek - calendar::mondayShift;
    return static_cast<int>(firstDayAfter * calendar::secondsOfDay - calendar::localSeconds());
}

std::array<int, 3> prizes(int round)
{
    std::array<int, 3> prizes{};
    for (int place = 0; place < 3; ++place) {
        std::vector<int> kinds;
        for (const CardData& card : GameMetaData::cardDataByID())
            if (card.activeSkill && card.star == 6 - place) kinds.push_back(card.cardDataID);
        prizes[place] = kinds[round % kinds.size()];
    }
    return prizes;
}

Duel startRandom(Database& db, Player& player, int partner)
{
    if (auto waiting = find(db, str(waitsForEqual, " ORDER BY id LIMIT 1"), player.id,
                            wallClock::seconds() - longestAbsence, player.level))
        return join(db, player, *std::move(waiting), partner);
    return open(db, player, partner, true, "");
}

Duel openRoom(Database& db, Player& player, int partner, const std::string& password)
{
    return open(db, player, partner, false, password);
}

Duel joinRoom(Database& db, Player& player, int id, const std::string& password, int partner)
{
    checkPassword(db, id, password);
    auto room = findRoom(db, id);
    if (!room) throw refusals::roomGone;
    if (room->a == player.id) throw refusals::yourself;
    return join(db, player, *std::move(room), partner);
}

std::vector<Duel> openRooms(Database& db, int player)
{
    std::vector<Duel> rooms;
    const auto ids =
        db.rows<int>("SELECT id FROM duel WHERE state = 'open' AND random = 0 AND a <> ?1 AND aSeen > ?2 "
                     "ORDER BY EXISTS (SELECT 1 FROM friend WHERE player = ?1 AND friend = a) DESC, id DESC LIMIT 50",
                     player, wallClock::seconds() - longestAbsence);
    for (const auto& [id] : ids) rooms.push_back(*find(db, "id = ?", id));
    return rooms;
}

int challengers(Database& db, const Player& player)
{
    if (player.level < leastLevel || player.energy() < energyCost) return 0; // they would be refused
    if (present(db, player.id)) return 0;                                    // they would not come
    const auto now = wallClock::seconds(), seen = now - longestAbsence;
    // The first who hears of a challenger gets the time to come. Later ones hear of it only while it is long enough.
    db.run(str("UPDATE duel SET moved = ?4 WHERE moved = 0 AND ", waitsForEqual), player.id, seen, player.level, now);
    return db.value<int>(str("SELECT count(*) FROM duel WHERE moved >= ?4 AND ", waitsForEqual), player.id, seen,
                         player.level, now + longestWay - timeToCome);
}

int roomsOfFriends(Database& db, const Player& player)
{
    if (player.level < leastLevel) return 0;
    return db.value<int>("SELECT count(*) FROM duel WHERE state = 'open' AND random = 0 AND aSeen > ? "
                         "AND EXISTS (SELECT 1 FROM friend WHERE player = ? AND friend = a)",
                         wallClock::seconds() - longestAbsence, player.id);
}

void checkPassword(Database& db, int id, const std::string& password)
{
    const auto room = findRoom(db, id);
    if (room && room->password != password) throw refusals::wrongPassword; // whoever joins hears that it has gone
}

void leave(Database& db, Player& player, int id)
{
    auto duel = present(db, player.id);
    if (!duel || (id != 0 && duel->id != id)) return;
    if (duel->state == "running" && !isUnheard(db, *duel))
        return finish(db, player, *duel, duel->other(player.id), "left");
    db.run("DELETE FROM duel WHERE id = ?", duel->id);
    player.changeEnergy(energyCost);
}

void forgiveSilence(Database& db)
{
    // The server's own players don't mind, and isUnheard needs to know when somebody was last heard of.
    db.run("UPDATE duel SET aSeen = ?1, bSeen = ?1, moved = ?1 WHERE state = 'running' "
           "AND NOT (SELECT computer FROM player WHERE id = b)",
           wallClock::seconds());
}

void alive(Database& db, int player)
{
    const auto now = wallClock::seconds();
    db.run("UPDATE duel SET aSeen = ? WHERE a = ? AND state IN ('open', 'running')", now, player);
    db.run("UPDATE duel SET bSeen = ? WHERE b = ? AND state IN ('open', 'running')", now, player);
}

std::vector<OwnedCard> troop(Database& db, const Duel& duel, int player)
{
    std::vector<OwnedCard> troop;
    if (const auto& kept = player == duel.a ? duel.aTroop : duel.bTroop; !kept.empty()) {
        const Value cards = parseJson(kept);
        for (int slot = 0; slot < std::ssize(cards.toList()); ++slot)
            if (!cards[slot].isNone()) troop.emplace_back(readCard(cards[slot])).troop = slot;
        return troop;
    }
    troop = cards::of(db, player);
    std::erase_if(troop, [](const OwnedCard& card) { return card.troop < 0; });
    std::ranges::sort(troop, {}, &OwnedCard::troop);
    return troop;
}

DuelSide side(Database& db, const Duel& duel, int player)
{
    DuelSide side{.element = Player::load(db, player).element};
    const auto put = [&side](std::size_t slot, const OwnedCard& owned) {
        auto& card = side.deck.cards.at(slot) = UserCard::fresh(owned.dataId);
        card->level = owned.level;
        card->skillLevel = owned.skillLevel;
    };
    for (const auto& card : troop(db, duel, player)) put(card.troop, card);
    put(side.deck.cards.size() - 1, readCard(parseJson(player == duel.a ? duel.aPartner : duel.bPartner)));
    return side;
}

DuelView look(Database& db, Player& player, int id)
{
    auto duel = find(db, "id = ?1 AND (a = ?2 OR b = ?2)", id, player.id);
    if (!duel) throw refusals::roomGone;
    if (isUnheard(db, *duel)) return view(db, *std::move(duel)); // the last answer got lost, and this one may, too
    const auto now = wallClock::seconds();
    alive(db, player.id);
    (player.id == duel->a ? duel->aSeen : duel->bSeen) = now;
    if (duel->state == "open" && duel->random && std::max(duel->bSeen + patience, duel->moved + timeToCome) <= now) {
        rivals::choose(db, player, *duel);
        if (duel->b) begin(db, *duel, duel->b);
    }
    if (duel->state == "running" && Player::load(db, duel->other(player.id)).computer) {
        if (duel->next == duel->b && duel->bSeen + thinkingTime <= now) {
            const auto turn = rivals::play(db, *duel);
            settle(db, player, *duel, view(db, *duel).turns + 1, turn, turn.toText());
        }
        return view(db, *std::move(duel));
    }
    const auto otherSeen = player.id == duel->a ? duel->bSeen : duel->aSeen;
    const bool isGone = otherSeen + longestSilence < now;
    const bool keepsWaiting = duel->next != player.id && duel->moved + longestTurn < now;
    if (duel->state == "running" && (isGone || keepsWaiting)) finish(db, player, *duel, player.id, "left");
    return view(db, *std::move(duel));
}

DuelView turn(Database& db, Player& player, int id, const std::string& package)
{
    const bool isRepeated =
        db.value<int>("SELECT count(*) FROM turn WHERE duel = ? AND player = ? AND data = ?", id, player.id, package);
    const auto now = find(db, "id = ?1 AND (a = ?2 OR b = ?2) AND state = 'running'", id, player.id);
    const bool counts = now && !isRepeated;
    // Refused before the look, in which the server's own player may move: that takes long, and would be undone.
    if (counts && now->next != player.id) throw refusals::notYourTurn;
    auto before = look(db, player, id);
    auto& duel = before.duel;
    if (isRepeated) duel.next = duel.other(player.id); // the answer got lost; the other's turn comes after it
    if (!counts || duel.state != "running") return before;
    if (before.turns >= mostTurns) throw refusals::malformed;
    const auto turn = readPackage(package);
    if (!hasSkills(db, duel, player.id, turn)) throw refusals::malformed;
    player.combosInTen += turn.combo - (player.combosInTen + 5) / 10; // as if an average one were forgotten for it
    if (Player::load(db, duel.b).computer) duel.bSeen = wallClock::seconds(); // begins to think
    settle(db, player, duel, before.turns + 1, turn, package);
    return view(db, duel);
}

int worldRank(Database& db, const Player& player)
{
    constexpr std::string_view above =
        "SELECT sum(players) FROM span CROSS JOIN standing ON span = length AND first > ?1 "
        "AND first < (?1 / (16 * length) + 1) * 16 * length";
    constexpr std::string_view banned = "SELECT count(*) FROM player WHERE status = 'banned' AND wins > ?";
    return 1 + db.value<int>(above, player.wins) - db.value<int>(banned, player.wins);
}

std::vector<RankingRow> weeklyRanking(Database& db)
{
    return ranking(db,
                   "SELECT player, wins, losses FROM score WHERE round = ? AND "
                   "(SELECT status FROM player WHERE id = score.player) <> 'banned' "
                   "ORDER BY wins DESC, losses, player LIMIT ?",
                   round(), shownRanks);
}

std::vector<RankingRow> worldRanking(Database& db)
{
    auto rows = ranking(db,
                        "SELECT id, wins, losses FROM player WHERE name <> '' AND status <> 'banned' "
                        "ORDER BY wins DESC, losses, id LIMIT ?",
                        shownRanks);
    for (std::size_t row = 1; row < rows.size(); ++row)
        if (rows[row].wins == rows[row - 1].wins) rows[row].rank = rows[row - 1].rank; // as worldRank has it
    return rows;
}

void beginRound(Database& db)
{
    const int now = round();
    // A clock that was ahead has begun later ones. One that shows a time before the first is wrong itself.
    if (roundsPlayed(db) > 0) db.run("DELETE FROM score WHERE round > ?", now);
    if (db.value<bool>("SELECT EXISTS (SELECT 1 FROM score WHERE round = ?)", now)) return;
    reward(db, db.value<int>("SELECT max(round) FROM score WHERE round < ?", now));
    for (const auto& [rival] : db.rows<int>("SELECT id FROM player WHERE computer AND level >= ?", leastLevel))
        db.run("INSERT INTO score (round, player, wins, losses) VALUES (?, ?, ?, ?)", now, rival, chance::below(8),
               chance::below(8));
}
}

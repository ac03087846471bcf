#include "server/operations/Operations.h"

#include "model/ArdentideText.h"
#include "model/EncryptManager.h"
#include "model/GameMetaData.h"
#include "server/PartnerKey.h"
#include "server/rules/Accounts.h"
#include "server/rules/Refusal.h"

#include <algorithm>

namespace {
/// The name under which an e-mail's account is kept.
std::string accountOf(const Request& request)
{
    const auto& email = request.text("email");
    const auto at = email.find('@');
    const bool isPrintable = std::ranges::all_of(email, [](unsigned char c) { return c > ' ' && c != 0x7F; });
    if (at == 0 || at == std::string::npos || email.find('.', at) == std::string::npos || !isPrintable)
        throw refusals::badEmail;
    return accounts::ofEmail(email);
}

/// The game sends a digest in place of the password.
const std::string& passwordOf(const Request& request)
{
    const auto& digest = request.text("password");
    if (digest.size() != 32 || !std::ranges::all_of(digest, [](unsigned char c) { return std::isxdigit(c); }))
        throw refusals::malformed;
    return digest;
}

Element reply(const accounts::Login& login)
{
    return Element("reply", {}, {Element("xtoken", {{"id", login.token}, {"value", login.hasCharacter ? 1 : 0}})});
}
}

Value version(const Request& request, House&)
{
    // Better now than after the first battle, whose report could not be read.
    const auto& cipher = request.text("cipher");
    if (!cipher.empty() && cipher != EncryptManager::core().fingerprint()) throw refusals::otherKey;
    // An older game hears of that, and where to get the new one.
    const bool isOlder = ArdentideUtil::isNewerVersion(GameMetaData::GAMEVERSION, request.text("version"));
    if (!isOlder && request.text("tables") != GameMetaData::fingerprint()) throw refusals::otherTables;
    return Value::Map{{"version", GameMetaData::GAMEVERSION}};
}

Element emailRegister(const Request& request, House& house)
{
    const auto account = accountOf(request);
    const auto& password = passwordOf(request);
    house.captchas.check(request);
    accounts::create(house.db, account, password, request.text("requestid"));
    return Element("reply");
}

Element emailLogin(const Request& request, House& house)
{
    const auto account = accountOf(request);
    const auto& password = passwordOf(request);
    house.captchas.check(request);
    return reply(accounts::signIn(house.db, account, password));
}

Element facebookLogin(const Request& request, House& house)
{
    const auto& token = request.text("access_token", 1024);
    if (house.setup.socialToken.empty() || token != house.setup.socialToken) throw refusals::noSocialLogin;
    return reply(accounts::signInKnown(house.db, "social:" + token));
}

Element tenlioLogin(const Request& request, House& house)
{
    if (!partnerKey::fits(house.seal, request)) throw refusals::staleLogin;
    return reply(accounts::signInKnown(house.db, str("partner:", request.text("game"), ':', request.text("id"))));
}

#include "server/PartnerPages.h"

#include "model/Goods.h"
#include "server/Element.h"
#include "server/Html.h"
#include "server/PartnerKey.h"
#include "server/rules/Accounts.h"
#include "server/rules/Refusal.h"
#include "server/rules/Shop.h"

#include <algorithm>

namespace {
constexpr Refusal badPartnerName{refusals::badName.code, "A name has 3 to 20 letters, digits or _.", ""};
constexpr Refusal shortPassword{refusals::malformed.code, "A password has at least 4 characters.", ""};

/// Lets a partner's player in; whoever comes first takes the name.
void checkAccount(House& house, const Request& request, const std::string& account)
{
    const auto& password = request.text("password");
    const auto& name = request.text("id");
    const bool isName = std::ranges::all_of(name, [](char c) { return holds("a-zA-Z0-9_", c); });
    if (!isName || name.size() < 3 || name.size() > 20) throw badPartnerName;
    if (password.size() < 4) throw shortPassword;
    house.captchas.check(request);
    try {
        accounts::create(house.db, account, password, "");
    }
    catch (const Refusal& refusal) {
        if (refusal.code != refusals::emailTaken.code) throw;
        accounts::signIn(house.db, account, password);
    }
}

Response loginForm(std::string_view game, std::string_view warning)
{
    return htmlPage("Partner login",
                    str("<section><form method=\"post\"><p class=\"warning\">", escaped(warning), "</p>",
                        "<label>Name<input name=\"id\" maxlength=\"20\" autofocus></label>",
                        "<label>Password<input name=\"password\" type=\"password\" maxlength=\"40\"></label>",
                        "<img alt=\"\" src=\"/libs/captcha/image.php\">",
                        "<label>Letters above<input name=\"captcha\" maxlength=\"12\" autocomplete=\"off\"></label>",
                        "<input type=\"hidden\" name=\"game\" value=\"", escaped(game),
                        "\"><button>Log in</button></form></section>",
                        "<section><p>New here? Choose a name and a password, and the account is yours.</p></section>"),
                    62);
}
}

Response partnerLogin(const Request& request, House& house)
{
    if (!request.post) return loginForm(request.text("GameID"), "");
    const auto& game = request.text("game");
    const auto& id = request.text("id");
    try {
        checkAccount(house, request, str("partner:", game, ':', id));
        return {.body = "", .status = 303, .location = partnerKey::callback(house.seal, game, id)};
    }
    catch (const Refusal& refusal) {
        const bool isWrong = refusal.code == refusals::wrongLogin.code; // partners' players have no e-mail here
        return loginForm(game, isWrong ? "The name or the password is wrong." : refusal.en);
    }
}

Response partnerCallback(const Request&, House&)
{
    return htmlPage("Welcome", "<section><p>The game goes on by itself.</p></section>", 62);
}

Response payment(const Request& request, House& house)
{
    Transaction transaction(house.db);
    const auto& id = request.text("id");
    if (request.post) {
        shop::pay(house.db, id, request.parameters.contains("gems") ? request.number("gems") : 0);
        transaction.commit();
    }
    const auto payment = shop::findPayment(house.db, id);
    if (payment.paid)
        return htmlPage("Thank you",
                        str("<section><p>", payment.gems,
                            payment.gems == 1 ? " gem is yours. Close this page to receive it."
                                              : " gems are yours. Close this page to receive them.",
                            "</p></section>"),
                        62);

    std::string packs;
    for (const int gems : goods::partnerPacks())
        if (payment.gems == 0 || payment.gems == gems)
            packs += str("<label><input type=\"radio\" name=\"gems\" value=\"", gems, "\"",
                         packs.empty() ? " checked" : "", "><br>", gems, gems == 1 ? " gem" : " gems", "</label>");
    return htmlPage("Gems",
                    str("<section><form method=\"post\"><input type=\"hidden\" name=\"id\" value=\"", escaped(id),
                        "\"><div class=\"packs\">", packs, "</div><button>Pay</button></form></section>",
                        "<section><p>This server belongs to a player, so the gems cost nothing.</p></section>"),
                    62);
}

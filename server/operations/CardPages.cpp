#include "server/operations/Operations.h"

namespace {
constexpr std::size_t mostChosen = 10;

Element reply(const Player& player, Element result)
{
    return Element("reply", {}, {std::move(result), Element("coin", player.coin)});
}
}

Element manageTroop(Call& call)
{
    cards::lineUp(call.db, call.player, call.request.numbers("cardid", 5));
    return Element("reply");
}

Element playerCardsArchives(Call& call)
{
    return Element("reply", join(cards::archive(call.db, call.player.id), ','));
}

Element enhanceCard(Call& call)
{
    const auto result =
        cards::enhance(call.db, call.player, call.request.number("mcardid"), call.request.numbers("scardids", 5));
    return reply(call.player, Element("enhance", {{"cardid", result.card.id},
                                                  {"carddataid", result.card.dataId},
                                                  {"exp", result.card.exp},
                                                  {"level", result.card.level},
                                                  {"extraexp", result.bonus ? 1 : 0},
                                                  {"percent", result.bonus ? 150 : 100},
                                                  {"skillenhance", result.skillLevels},
                                                  {"skilllevel", result.card.skillLevel}}));
}

Element evolveCard(Call& call)
{
    return reply(call.player, userCard(cards::evolve(call.db, call.player, call.request.number("cardid"),
                                                     call.request.numbers("evolvecardids", mostChosen))));
}

Element sellCards(Call& call)
{
    cards::sell(call.db, call.player, call.request.numbers("cardids", mostChosen));
    return Element("reply", {}, {Element("coin", call.player.coin)});
}

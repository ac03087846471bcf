#include "menu/quests/PartnerList.h"

#include "base/Store.h"
#include "base/WallClock.h"
#include "model/UserData.h"

namespace {
constexpr std::int64_t rest = 7'200'000; ///< milliseconds

/// Another account's list is none.
Store& store()
{
    auto& store = Store::open("partner_list");
    const auto& player = UserData::getInstance()->id();
    if (store.get("player").toText() != player) {
        store.clear();
        store.set("player", player);
    }
    return store;
}

Value toValue(const FightingPartnerData& partner)
{
    const UserCard& card = *partner.card;
    return Value::Map{{"playerID", partner.playerID},
                      {"element", partner.element},
                      {"level", partner.level},
                      {"name", partner.name},
                      {"fragment", partner.fragment},
                      {"isFriend", partner.isFriend},
                      {"worldranking", partner.worldranking},
                      {"fbuid", partner.fbuid},
                      {"card", Value::Map{{"cardDataID", card.cardDataID()},
                                          {"level", card.level},
                                          {"skillLevel", card.skillLevel},
                                          {"userCardID", card.userCardID}}}};
}

FightingPartnerData toPartner(const Value& value)
{
    const auto card = make<UserCard>();
    card->cardDataID(value["card"]["cardDataID"].toInt());
    card->level = value["card"]["level"].toInt();
    card->skillLevel = value["card"]["skillLevel"].toInt();
    card->userCardID = value["card"]["userCardID"].toInt();
    return {card,
            value["playerID"].toText(),
            value["element"].toText(),
            value["level"].toInt(),
            value["name"].toText(),
            value["fragment"].toInt(),
            value["isFriend"].toBool(),
            value["worldranking"].toInt(),
            value["fbuid"].toText()};
}
}

std::optional<std::vector<FightingPartnerData>> PartnerList::kept()
{
    const auto& stored = store().get("partnersData");
    if (!stored.isList()) return std::nullopt;
    std::vector<FightingPartnerData> partners;
    for (const auto& value : stored.toList()) {
        partners.push_back(toPartner(value));
        if (!partners.back().card->cardData()) return std::nullopt;
    }
    return partners;
}

void PartnerList::keep(const std::vector<FightingPartnerData>& partners)
{
    Value::List list;
    for (const auto& partner : partners) list.push_back(toValue(partner));
    store().set("partnersData", std::move(list));
    store().flush();
}

std::vector<FightingPartnerData> PartnerList::rested(std::vector<FightingPartnerData> partners)
{
    Value::List resting = store().get("partnersSelected").toList();
    std::erase_if(resting, [](const Value& entry) {
        const auto age = wallClock::milliseconds() - entry["time"].toInteger();
        return age < 0 || age >= rest; // a clock that was set back hides nobody
    });
    std::erase_if(partners, [&resting](const auto& partner) {
        return std::ranges::any_of(resting,
                                   [&partner](const Value& entry) { return entry["friendid"] == partner.playerID; });
    });
    store().set("partnersSelected", std::move(resting));
    store().flush();
    return partners;
}

void PartnerList::battleBegun(const FightingPartnerData& partner)
{
    auto& list = store();
    list.remove("partnersData");
    if (partner.isFriend) {
        Value resting = list.get("partnersSelected");
        resting.push(Value::Map{{"friendid", partner.playerID}, {"time", wallClock::milliseconds()}});
        list.set("partnersSelected", std::move(resting));
    }
    list.flush();
}

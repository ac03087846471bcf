#include "api/EventsAPI.h"

#include "base/Number.h"
#include "base/Text.h"

#include <algorithm>

namespace {
CQuestLevelData readEvent(const Value& row)
{
    const auto flag = [&](const char* name) { return row[name].toInt() != 0; };
    auto dropcards = row["dropcards"].toText();
    std::erase(dropcards, '"');
    auto cards = split(dropcards, ',');
    cards.resize(3);
    return {
        .name = row["name"].toText(),
        .questID = row["id"].toInt(),
        .backgroundID = row["scene"].toInt(),
        .hardLevel = row["star"].toInt(),
        .energy = row["energy"].toInt(),
        .numfight = row["fight"].toInt(),
        .survival = flag("is_survival"),
        .gem_fire = flag("had_diamond_fire"),
        .gem_water = flag("had_diamond_water"),
        .gem_forest = flag("had_diamond_forest"),
        .gem_dark = flag("had_diamond_dark"),
        .gem_light = flag("had_diamond_light"),
        .gem_heart = flag("had_diamond_heart"),
        .card1 = toInt(cards[0]),
        .card2 = toInt(cards[1]),
        .card3 = toInt(cards[2]),
    };
}
}

const CQuestLevelData* EventsAPI::eventDataByLevelID(int id) const
{
    const auto found = std::ranges::find(eventDatas, id, &CQuestLevelData::questID);
    return found == eventDatas.end() ? nullptr : &*found;
}

void EventsAPI::successHandler(const Value& data)
{
    eventDatas.clear();
    for (const auto& row : entries(data)) eventDatas.push_back(readEvent(row));
}

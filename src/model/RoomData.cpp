#include "model/RoomData.h"

#include "base/DataError.h"
#include "base/Text.h"
#include "model/UserData.h"

DuelInfoData DuelInfoData::read(const Value& record)
{
    for (const auto& [name, value] : record.toMap())
        if (name != "cid" && name != "lv" && name != "slv") throw DataError(str("a duellist's card has no ", name));
    return {record["cid"].toInt(), record["lv"].toInt(), record["slv"].toInt()};
}

Value DuelInfoData::record() const
{
    return Value::Map{{"cid", cid}, {"lv", lv}, {"slv", slv}};
}

DuelPlayerData DuelPlayerData::me()
{
    const auto& player = *UserData::getInstance();
    const auto& leader = player.troop()[0];
    return {
        .level = player.level(),
        .name = player.name(),
        .elememt = player.element,
        .cardLeaderID = leader ? leader->cardDataID() : 0,
        .fbuid = player.fbuid,
        .fragment = player.fragment(),
    };
}

RoomData::RoomData(std::string place, std::string battleType, std::string password) :
    _state(std::move(place)), _battleType(std::move(battleType)), _password(std::move(password))
{
    (_state == PLAYER_AS_OWNER ? _owner : _joiner) = DuelPlayerData::me();
}

void RoomData::addOpponent(DuelPlayerData opponent)
{
    (_state == PLAYER_AS_OWNER ? _joiner : _owner) = std::move(opponent);
}

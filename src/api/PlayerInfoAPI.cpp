#include "api/PlayerInfoAPI.h"

#include "base/DataError.h"
#include "base/Number.h"
#include "base/Store.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "model/ArdentideSetting.h"
#include "model/QuestBitFlag.h"

namespace {
Store& refreshStore()
{
    return Store::open("rOihdil2eoi");
}

/// "2024-5-3 14:07:09"
void tuneClock(UserData& player, const std::string& time)
{
    const auto halves = split(time, ' ');
    if (halves.size() < 2) throw DataError("the time is not a date and a time of day");
    auto date = split(halves[0], '-');
    auto clock = split(halves[1], ':');
    date.resize(3);
    clock.resize(3);
    player.tuneDateTime(toInt(date[0]), toInt(date[1]), toInt(date[2]), toInt(clock[0]), toInt(clock[1]),
                        toInt(clock[2]));
}
}

PlayerInfoAPI::PlayerInfoAPI(bool forcheckdailylogin, Indicator indicator) :
    BaseCheckXTokenAPI("api/user/playerinfo", {}, forcheckdailylogin ? Indicator::none : indicator),
    _forcheckdailylogin(forcheckdailylogin)
{
    isAboutNow = true;
    isSnapshot = repeats() && !forcheckdailylogin;
    if (repeats()) uv["goeson"] = "true"; // otherwise the game has started, and has left its duel
}

bool PlayerInfoAPI::isRefreshDue()
{
    constexpr std::int64_t hour = 3'600'000;
    const auto& last = refreshStore().get("time");
    return !last.isNone() &&
           std::abs(wallClock::milliseconds() - last.toInteger()) >= hour * ArdentideSetting::TimeCheckDailyLogin;
}

void PlayerInfoAPI::successHandler(const XmlNode& reply)
{
    if (!_forcheckdailylogin) readProfile(reply);
    const auto dailylogin = reply.child("dailylogin");
    player().gift |= dailylogin.attributeInt("gift") != 0; // an earlier one may still wait to be shown
    player().day = dailylogin.attributeInt("day");
    player().gifts_number = reply.childInt("gifts");
    player().worldrank(reply.childInt("worldranking"));
    player().weeklyrank(0);
    player().friendsRequest = reply.childInt("friendrequest");

    refreshStore().set("time", wallClock::milliseconds());
    refreshStore().flush();
}

void PlayerInfoAPI::readProfile(const XmlNode& reply)
{
    player().name(reply.child("name").text());
    player().id(reply.child("id").text());
    player().fbuid = reply.child("fbuid").text();
    player().element = reply.child("element").text();
    player().level(reply.childInt("level"));
    player().exp(reply.childInt("exp"));
    player().bagslot(reply.childInt("bag_slot"));
    player().cost(reply.childInt("maxcost"));
    player().gems(reply.childInt("gem"));
    player().coin(reply.childInt("coin"));
    player().tuneEnergy(reply.childInt("energy"), reply.childInt("maxenergy"), reply.childInt("energytime"));
    player().energyBottle(reply.childInt("energybottle"));
    player().lifeBottle(reply.childInt("lifebottle"));
    player().status = reply.child("status").text();
    tuneClock(player(), reply.child("time").text());
    player().hasreferer = reply.childInt("hasreferer") != 0;
    QuestBitFlag::Init(reply.child("questflag").text());
}

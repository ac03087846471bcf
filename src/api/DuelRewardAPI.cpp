#include "api/DuelRewardAPI.h"

#include "base/Number.h"
#include "base/Text.h"

void DuelRewardAPI::successHandler(const Value& data)
{
    const auto timediff = record(data)["timediff"].toText();
    auto time = split(timediff, ':');
    auto cards = split(data["open_card_prizes"].toText(), ',');
    time.resize(3);
    cards.resize(3);
    duelRewardData = {
        .timediff = timediff,
        .hour = toInt(time[0]),
        .min = toInt(time[1]),
        .second = toInt(time[2]),
        .duel_round = data["duel_round"].toInt(),
        .world_rank = data["world_rank"].toInt(),
        .card_1_id = toInt(cards[0]),
        .card_2_id = toInt(cards[1]),
        .card_3_id = toInt(cards[2]),
        .duel_energy = data["duel_energy"].toInt(),
    };
    player().worldrank(duelRewardData.world_rank); // duels have moved it
}

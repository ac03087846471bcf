#include "api/EndBattleAPI.h"

#include "api/PlayerReplies.h"
#include "base/DataError.h"
#include "base/Text.h"
#include "model/EncryptManager.h"
#include "model/GameInitialData.h"
#include "model/ResumeManager.h"

namespace {
/// {"cid":12,"lv":30,"slv":2} for each card becomes cid=12,lv=30,slv=2; and an empty slot null,
std::string summaryText(const std::vector<std::string>& cards)
{
    std::string text;
    for (const auto& card : cards) {
        for (const char letter : card)
            if (letter == ':')
                text += '=';
            else if (letter == '}')
                text += ';';
            else if (letter != '{' && letter != '"')
                text += letter;
        if (!card.ends_with('}') && &card != &cards.back()) text += ',';
    }
    return text;
}

std::string report(const std::string& serial)
{
    auto& summary = GameInitialData::summarycard_list;
    if (summary.empty()) summary = GameInitialData::battleDeck.summary();
    return EncryptManager::core().encryptUTF(Value::Map{
        {"serial", serial},
        {"mostcombo", GameInitialData::most_combo},
        {"mostattack", GameInitialData::most_attack},
        {"mostheal", GameInitialData::most_heal},
        {"summarycard", summaryText(summary)},
        {"play_turn", GameInitialData::play_turn},
    });
}
}

EndBattleAPI::EndBattleAPI(const std::string& serial) :
    BaseCheckXTokenAPI("api/games/finishlevel", {{"data", report(serial)}}, Indicator::freeze)
{
}

void EndBattleAPI::successHandler(const XmlNode& reply)
{
    const auto level = reply.child("level");
    endLevelData = {
        .level = level.text(),
        .levelID = level.attributeInt("id"),
        .series = reply.child("series").text(),
        .episode = reply.child("episode").text(),
        .expRecive = reply.childInt("exp"),
        .coinRecive = reply.childInt("coin"),
        .rewardCard = receiveCards(player(), reply.child("reward_card")),
    };
    endSeriesData = readClearReward(reply, "series");
    endEpisodeData = readClearReward(reply, "episode");
    endLevelData->isSeriesClear = endSeriesData.has_value();
    endLevelData->isEpisodeClear = endEpisodeData.has_value();

    const auto update = reply.child("update_player");
    const int newLevel = update.childInt("level");
    if (newLevel > player().level())
        lvUpto = newLevel;
    else
        player().level(newLevel);
    updatePlayer(player(), update, false);
    currentCoin = update.childInt("coin");
    ResumeManager::core().Stop();
}

/// Two elements tell of a cleared series: its name and, after it, the reward. Either may carry the mark.
std::optional<SpacialFinishBattleData> EndBattleAPI::readClearReward(const XmlNode& reply, const char* name)
{
    const auto elements = reply.children(name);
    std::string marks;
    for (const auto& element : elements) marks += element.attribute("clear");
    if (marks != "true") return {};
    if (elements.size() < 2) throw DataError(str("the reward for the ", name, " is missing"));
    const auto& reward = elements[1];
    return SpacialFinishBattleData{
        .exp = reward.childInt("exp"),
        .gems = reward.childInt("gems"),
        .coin = reward.childInt("coin"),
        .energybottle = reward.childInt("energybottle"),
        .lifebottle = reward.childInt("lifebottle"),
        .rewardCard = receiveCards(player(), reward),
    };
}

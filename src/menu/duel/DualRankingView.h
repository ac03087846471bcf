#pragma once

#include "api/DuelRewardAPI.h"
#include "base/Timer.h"
#include "display/TextField.h"
#include "kit/UIScrollView.h"
#include "presentation/TouchComposerWithSound.h"

/// The duels' lobby: the week's prizes, the time left for them, and the ways into a duel.
class DualRankingView final : public UIScrollView {
public:
    void showItemOnView(Ref<Texture> title, Ref<Texture> bg, int duel_energy);
    void addDuelDetail(const DuelRewardData& round);
    void addCardReWard(int cardId1, int cardId2, int cardId3);

    Ref<TouchComposerWithSound> battleTouch, fightWithFrinedTouch, halloffameTouch, rankingTouch;

private:
    Ref<TouchComposerWithSound> addRow(Ref<Texture> bar, Ref<Texture> icon, const std::string& label, double y,
                                       int energy = 0);
    void updateTime();
    void showTime();

    int hour = 0, min = 0, sec = 0;
    Ref<TextField> _countdown;
    Timer _clock{1s, this, [this] { updateTime(); }};
};

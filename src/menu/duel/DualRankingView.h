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

    std::function<void()> roundEnded;
    Ref<TouchComposerWithSound> battleTouch, fightWithFrinedTouch, halloffameTouch, rankingTouch;

private:
    Ref<TouchComposerWithSound> addRow(Ref<Texture> bar, Ref<Texture> icon, const std::string& label, double y,
                                       int energy = 0);
    void showTime();

    std::int64_t _end = 0; ///< of the round, by the device's clock, which goes on while the device sleeps
    Ref<TextField> _countdown;
    Timer _clock{1s, this, [this] { showTime(); }};
};

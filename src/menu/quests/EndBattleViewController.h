#pragma once

#include "api/EndBattleAPI.h"
#include "menu/pages/SettingPageViewController.h"
#include "menu/quests/EndBattleView.h"
#include "presentation/ImageLoader.h"
#include "presentation/UiParticle.h"

/// The first page after a quest battle. It reports the battle, and the rewards come one after another: coins and
/// experience fly into the status bar, levels and bonuses are celebrated, and only then the player may go on.
class EndBattleViewController : public SettingPageViewController {
public:
    void viewDidAppear(bool animated) override;
    void destroy() override;

protected:
    void loadView() override;

private:
    EndBattleView* result() { return static_cast<EndBattleView*>(view()); }
    UIView* frameView();

    void report();
    void reported();
    void showResult(Ref<Texture> scene);

    void flyCoins();
    void flyExp();
    void fillExpBar();
    void animateLvup(int before);
    void checkClearBonusButNotShowAnimate();
    void playBonus(std::string_view type, const SpacialFinishBattleData& bonus);
    void showBonus(const SpacialFinishBattleData& bonus);
    void teachResult();
    void turnCards(const std::vector<Ref<UserCard>>& cards);
    void cardTurned();

    void checkStep();
    void checkBag();
    void goToWorld();
    void goToInventory();
    void settleRecord();

    Ref<EndBattleAPI> _report;
    Ref<ImageLoader> _scene;
    EndBattleData endBattleData;
    Ref<ExpBarController> _expBar;
    Ref<UiParticle> _exp, _coins;
    Ref<ButtonLabel> _ok;
    int cardRewardCount = 0, maxCardRewardCount = 0; ///< turned over, and placed
    bool _bonusWaits = false;                        ///< for its last card
    bool isLoaded = false, isAlreadyPlayLvUP = false;
};

#pragma once

#include "api/EndBattleData.h"
#include "display/TextField.h"
#include "kit/UIView.h"
#include "menu/pages/ExpBarController.h"
#include "presentation/ButtonLabel.h"

/// What a battle has brought: a panel with coins, experience and counters, and below these the cards that turn over.
class EndBattleView : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;

    /// A gauge to lie over that of the status bar.
    static Ref<ExpBarController> addExpBar(int oldExp, int oldNextEXP, int oldLV);

    void addSceneBG(Ref<Texture> scene);
    void addEndBattleResultData(const EndBattleData& result);

    /// Adds a bonus to what the panel shows.
    void setEndBattleData(const SpacialFinishBattleData& bonus);

    /// Lays the back of a card on the next free place and turns it over.
    void addCard(Texture* picture, int star, Callback<> onComplete);

    Ref<ButtonLabel> addButton();

private:
    struct Total {
        Ref<TextField> label;
        int value = 0;
        void add(int amount);
    };
    void addAmount(Total& total, Texture* icon, const std::string& caption, double x);
    void addCounter(Total& total, Ref<Image> icon, double iconX, double x);

    const Ref<Container> _background = make<Container>(), _front = make<Container>();
    Total _coins, _exp, _gems, _energyBottles, _lifeBottles, _fragments;
    int _cards = 0; ///< placed so far
};

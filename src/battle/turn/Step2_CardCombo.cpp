#include "battle/turn/Step2_CardCombo.h"

#include "base/Number.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/presentation/BattleConditionManager.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/turn/PlayerCombos.h"
#include "model/GameInitialData.h"
#include "model/GameValue.h"
#include "presentation/GameSoundManager.h"
#include "rules/ComputeUtil.h"

void Step2_CardCombo::start()
{
    const auto& combos = gameModel.playerAttackData.puzzleToCardAttackDatas;
    const int combo = countCombos(combos.size());
    gameModel.duelAllPackageData.combo = static_cast<int>(combos.size());
    GameInitialData::most_combo = std::max(GameInitialData::most_combo, combo);
    gameModel.playerHeroViewController->checkExtraSkill(combo);
    gameModel.playerHeroViewController->updateTurn();

    ComboTotals totals(combos, comboTroop(), combo);
    if (totals.hits()) return countComboCard(std::move(totals));
    gameModel.gameAnimateViewController->removeHoldCombo();
    nextStep();
}

void Step2_CardCombo::countComboCard(ComboTotals totals)
{
    auto& animate = *gameModel.gameAnimateViewController.get();
    auto& troop = *gameModel.playerHeroViewController.get();
    AllDone all({"the cards' totals", this, [this, totals]() mutable { finish(totals); }});

    if (const auto& heart = totals.heartComboData) {
        troop.heal(ComputeUtil::combuteAttackByCombo(toInt(heart->baseAttack), heart->combo));
        const Done counted = all.one("the hearts' total");
        animate.countCardCombo(*heart, {"the hearts' number", this, [this, counted] {
                                            auto& hero = *gameModel.playerHeroViewController.get();
                                            gameModel.gameAnimateViewController->showHealEffect(
                                                hero.getPositionForParticleToAttack());
                                            hero.updateHPStatus();
                                            counted();
                                        }});
    }
    for (const auto& card : totals.cardComboDatas)
        if (card) animate.countCardCombo(*card, all.one("a card's total"));
    GameSoundManager::getInstance().playComboText(1);
}

void Step2_CardCombo::finish(ComboTotals& totals)
{
    gameModel.gameAnimateViewController->removeHoldCombo();
    const int condition = gameModel.isDuel() ? GameValue::CONDITION_NONE : gameModel.battleCondition;
    const bool attacks = totals.applyCondition(condition);
    if (attacks && condition == GameValue::CONDITION_2_COMBO_PER_ELEMENT && gameModel.battleConditionManager)
        gameModel.battleConditionManager->signalActive();
    gameModel.duelAllPackageData.cardComboDatas = totals.cardComboDatas;
    gameModel.duelAllPackageData.heartComboData = totals.heartComboData;
    gameModel.playerAttackData.cardComboDatas = std::move(totals.cardComboDatas);
    gameModel.playerAttackData.heartComboData = std::move(totals.heartComboData);
    nextStep();
}

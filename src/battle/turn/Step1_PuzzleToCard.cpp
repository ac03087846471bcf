#include "battle/turn/Step1_PuzzleToCard.h"

#include "base/Number.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/presentation/BattleConditionManager.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/turn/PlayerCombos.h"
#include "model/Elements.h"
#include "model/GameInitialData.h"
#include "model/GameValue.h"
#include "rules/ComputeUtil.h"

Step1_PuzzleToCard::Step1_PuzzleToCard(Done next) : BaseStep(std::move(next))
{
    _flying.emplace(Done("combos that fly to their cards", this, [this] {
        gameModel.playerAttackData.puzzleToCardAttackDatas = std::move(_puzzleToCardAttackDatas);
        nextStep();
    }));
}

void Step1_PuzzleToCard::combo(const BoomDiamonds& cells, const std::string& element, Point point)
{
    const auto& data = _puzzleToCardAttackDatas.emplace_back(PuzzleToCardAttackData{cells, element});
    gameModel.gameAnimateViewController->comboAnimate(point, countCombos(_puzzleToCardAttackDatas.size()));
    for (const auto& [counted, number] : _matched.add(data)) attackToCard(counted, number, point);
    lightBadge(element, static_cast<int>(cells.size()));
}

void Step1_PuzzleToCard::attackToCard(const std::string& element, int cells, Point point)
{
    auto& animate = *gameModel.gameAnimateViewController.get();
    auto& troop = *gameModel.playerHeroViewController.get();
    const auto grow = [cells](double& total, double value) {
        const int before = toInt(total);
        total += ComputeUtil::computeAttackEachCombo(value, cells);
        return std::pair{before, toInt(total)};
    };
    if (element == Elements::HEART) {
        const auto [from, to] = grow(_heartTotal, troop.baseRCR());
        return animate.heartAttack(from, to, point, troop.getPositionForParticleToAttack(),
                                   _flying->one("hearts that fly to the player"));
    }
    const auto& deck = GameInitialData::battleDeck.cards;
    for (int slot = 0; slot < std::ssize(deck); ++slot) {
        if (!deck[slot] || deck[slot]->cardData()->element != element) continue;
        const auto [from, to] = grow(_cardAttackTotal[slot], troop.getAttackByCardIndex(slot));
        animate.boomAttack(from, to, point, slot, element, _flying->one("gems that fly to a card"));
    }
}

void Step1_PuzzleToCard::lightBadge(const std::string& element, int cells)
{
    const bool counts = gameModel.battleCondition == GameValue::CONDITION_COMBO_6 ||
                        (gameModel.battleCondition == GameValue::CONDITION_BREAK_5_GEM && deckHasElement(element));
    if (counts && gameModel.battleConditionManager) gameModel.battleConditionManager->signalActive(cells);
}

void Step1_PuzzleToCard::endCombo()
{
    _flying.reset();
}

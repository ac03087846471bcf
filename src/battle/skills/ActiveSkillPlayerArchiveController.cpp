#include "battle/skills/ActiveSkillPlayerArchiveController.h"

#include "battle/GameModel.h"
#include "battle/MainGameViewController.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/combatants/BuffController.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/combatants/PlayerCard.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/duel/DuelGameViewController.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/screen/DummyCard.h"
#include "model/ActiveSkillType.h"
#include "presentation/GameSoundManager.h"

using namespace ActiveSkillType;

namespace {
GameModel& battle()
{
    return GameModel::getInstance();
}
PlayerHeroViewController& player()
{
    return *battle().playerHeroViewController.get();
}
}

void ActiveSkillPlayerArchiveController::addBuffActive(ActiveSkillMonsterBuff* buff)
{
    if (mutes(*buff)) player().isMute(true);
    if (slots.hasRoomFor(buff->skillType()))
        player().buffController().addActiveSkill(*buff->activeSkill, buff->aliveActiveRound);
    const bool heals = buff->skillType() == HEAL_9ROUND_XPOWER || buff->skillType() == FULLHP_XROUND;
    if (heals) healMaxFromCard = static_cast<ActiveSkillPlayerBuff*>(buff)->playerCard; // monsters heal only themselves
    addBuffToArchive(buff);
}

void ActiveSkillPlayerArchiveController::removeBuffActive(ActiveSkillMonsterBuff* buff)
{
    player().buffController().removeActiveSkill(*buff->activeSkill);
    if (buff->skillType() == HEAL_9ROUND_XPOWER) healMaxFromCard = {};
    ActiveSkillMonsterArchiveController::removeBuffActive(buff);
}

// To the enemies. The battle is frozen until the last blow has landed; then the beaten leave.

void ActiveSkillPlayerArchiveController::attackEnemy(ActiveSkillPlayerBuff& skill)
{
    battle().freeze();
    GameSoundManager::getInstance().playSoundByElement(skill.element);
    const bool all = skill.attacksAll();
    auto& animate = *battle().gameAnimateViewController.get();
    if (all) animate.showAttackAllEffect(skill.element, {320, 200});
    const auto blows = battle().enemyGroupViewController->attackByActive(skill);
    const int damage = blows.empty() ? 0 : blows.front().attack;
    AllDone landed({"the blows of a skill", this, [this, skill = Ref(&skill), damage] { endCast(*skill, damage); }});
    for (const auto& blow : blows) animate.attackToEnemyWithActive(blow, landed.one("the blow of a skill"), !all);
}

void ActiveSkillPlayerArchiveController::lostLifeEnemy(ActiveSkillPlayerBuff& skill)
{
    battle().freeze();
    IHeroViewController* const aimed = skill.isRequireAimMonster() && !battle().isDuel()
                                           ? battle().monsters()->monsterStageController().aimMonster()
                                           : nullptr;
    const int power = skill.activeSkill->power();
    battle().enemyGroupViewController->lostLife(
        0, power, {"the poison of a skill", this, [this, skill = Ref(&skill), power] { endCast(*skill, power); }},
        aimed);
}

void ActiveSkillPlayerArchiveController::endCast(const ActiveSkillPlayerBuff& skill, int power)
{
    battle().unfreeze();
    if (battle().isDuel()) return battle().stampUsingActiveSkillData(skill, power);
    auto& group = *battle().monsters();
    for (const auto& monster : group.monsters()) {
        if (monster->hp() <= 0) continue;
        monster->checkAlive();
        monster->updateTurn();
    }
    const auto checkKO = [] {
        if (battle().checkPlayerAndMonsterHPKO()) return battle().KO();
        battle().unfreezeCardAndPuzzle();
    };
    if (!group.checkMonsterAlive()) return checkKO();
    battle().freezeCardAndPuzzle();
    group.clearMonster({"beaten monsters that leave", this, checkKO});
}

void ActiveSkillPlayerArchiveController::dispelOffensive()
{
    for (const auto& hero : battle().enemyGroupViewController->heroes())
        hero->activeSkillController()->dispelOffensiveBuffMe();
}

void ActiveSkillPlayerArchiveController::dispelDefence()
{
    for (const auto& hero : battle().enemyGroupViewController->heroes())
        hero->activeSkillController()->dispelDefenceBuffMe();
}

void ActiveSkillPlayerArchiveController::dispelAll()
{
    dispelOffensive();
    dispelDefence();
}

void ActiveSkillPlayerArchiveController::delayEnemies(int rounds)
{
    if (battle().isDuel()) {
        auto& opponent = battle().opponent();
        if (rounds == EVERY_ROUND) // those that are ready begin anew, too
            opponent.updateActiveTurnStatusAllCard({std::vector<int>(6, rounds), std::vector<bool>(6)});
        for (const auto& skill : opponent.activeSkillBuffs)
            if (skill) skill->remainTurn(skill->remainTurn() + rounds);
        return opponent.updateTurn();
    }
    for (const auto& monster : battle().monsters()->monsters()) {
        auto& skill = *monster->activeSkillBuff();
        skill.remainTurn(skill.remainTurn() + rounds);
        monster->updateTurn();
    }
}

// To the player.

void ActiveSkillPlayerArchiveController::healHP(double value)
{
    battle().gameAnimateViewController->showHealEffect(player().getPositionForParticleToAttack());
    player().heal(value);
    player().updateHPStatus();
}

// To the board.

void ActiveSkillPlayerArchiveController::changeElment(std::string_view from, std::string_view to)
{
    battle().puzzleViewController->changeElementToElement(std::string(from), std::string(to),
                                                          {"gems that change", this, [] { battle().saveState(); }});
}

void ActiveSkillPlayerArchiveController::freeMove(Seconds time)
{
    battle().isFreeMoveActive = true;
    battle().freezeCardAndSettingMenu();
    battle().puzzleViewController->removeDragTimeListener();
    battle().mainGameViewController->startModeFixTimeTurn(
        time, {"the end of a free move", this, [] {
                   battle().isFreeMoveActive = false;
                   battle().puzzleViewController->forceStopDragStopTimeMoveAndStartBoom();
                   battle().puzzleViewController->addDragTimeListener();
                   battle().unfreezeCardAndSettingMenu();
               }});
}

// To the other cards.

std::vector<Ref<ActiveSkillPlayerBuff>>
ActiveSkillPlayerArchiveController::otherCards(const ActiveSkillPlayerBuff& caster) const
{
    std::vector<Ref<ActiveSkillPlayerBuff>> others;
    for (const auto& card : player().activeSkillBuffs)
        if (card && card->cardIndex != caster.cardIndex && !card->isReadyToUse()) others.push_back(card);
    return others;
}

void ActiveSkillPlayerArchiveController::decreaseActiveRoundBy(const ActiveSkillPlayerBuff& caster, int rounds)
{
    for (const auto& card : otherCards(caster)) {
        card->remainTurn(card->remainTurn() - rounds);
        card->checkActivate();
    }
}

void ActiveSkillPlayerArchiveController::decreaseActiveRoundByHalf(const ActiveSkillPlayerBuff& caster)
{
    for (const auto& card : otherCards(caster)) {
        card->remainTurn((card->remainTurn() + 1) / 2);
        card->checkActivate();
    }
}

void ActiveSkillPlayerArchiveController::instantTurn(const ActiveSkillPlayerBuff& caster)
{
    for (const auto& card : otherCards(caster)) card->instantTurn();
}

// What the player is asked.

void ActiveSkillPlayerArchiveController::ask(const Ref<Node>& question)
{
    battle().mainGameViewController->view()->addChild(question);
    if (!battle().isDuel()) return;
    battle().duelGameViewController->signalTimeOver.addOnce(question, [question = question.get()] {
        question->touchable(false);
        tween(question, 0.3s).to(prop::alpha, 0).then(question, [question] { question->destroy(); });
    });
}

// Skills of others. The caster stays ready until the copy has worked.

void ActiveSkillPlayerArchiveController::copySkillFromMyCard(ActiveSkillPlayerBuff& caster)
{
    const auto& cards = player().activeSkillBuffs;
    if (std::ranges::count(cards, nullptr) == std::ssize(cards) - 1) return; // nobody to choose from
    const auto chooser = make<DummyCard>();
    chooser->initWithActiveSkillPlayerBuff(cards, caster.cardIndex,
                                           {this, [caster = Ref(&caster)](int slot) {
                                                caster->copyOf(*player().activeSkillBuffs[slot])->clickActiveSkill();
                                            }});
    ask(chooser);
}

void ActiveSkillPlayerArchiveController::copySkillFromEnemyCard(ActiveSkillPlayerBuff& caster)
{
    const auto chooser = make<DummyCard>();
    if (battle().isDuel()) {
        const auto& cards = battle().opponent().activeSkillBuffs;
        chooser->initWithActiveSkillOpponentBuff(
            cards, {this, [caster = Ref(&caster)](int slot) {
                        caster->copyOf(*battle().opponent().activeSkillBuffs[slot])->clickActiveSkill();
                    }});
    }
    else
        chooser->initWithMonsters(battle().monsters()->monsters(),
                                  {this, [caster = Ref(&caster)](MonsterHeroViewController* monster) {
                                       caster->copyOf(*monster->activeSkillBuff())->clickActiveSkill();
                                   }});
    ask(chooser);
}

#include "battle/combatants/MonstersGroupViewController.h"

#include "base/Number.h"
#include "base/Random.h"
#include "battle/GameModel.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "model/ActiveSkillType.h"
#include "model/GameValue.h"
#include "rules/PuzzleSetting.h"

IEnemyGroupViewController::Heroes MonstersGroupViewController::heroes() const
{
    const auto& monsters = _stages->monsters();
    return {monsters.begin(), monsters.end()};
}

bool MonstersGroupViewController::isDeath() const
{
    return std::ranges::all_of(_stages->monsters(), [](const auto& monster) { return monster->isDeath(); });
}

bool MonstersGroupViewController::checkMonsterAlive() const
{
    return std::ranges::any_of(_stages->monsters(), [](const auto& monster) { return monster->isDeath(); });
}

std::vector<AttackOpponentData> MonstersGroupViewController::attackByPuzzle(const AttackOpponentData& blow, bool)
{
    std::vector<AttackOpponentData> blows;
    if (blow.numBoom < PuzzleSetting::NUM_MIN_TO_ATTACK_ALL) {
        if (!_stages->monsters().empty()) blows.push_back(attackEachMonster(blow));
        return blows;
    }
    for (const auto& monster : heroes()) blows.emplace_back(blow).opponentHeroViewController = monster;
    return blows;
}

AttackOpponentData MonstersGroupViewController::attackEachMonster(const AttackOpponentData& blow) const
{
    auto aimed = blow;
    auto targets = monsters();
    if (auto* const aim = _stages->aimMonster(); aim && !aim->isDeath())
        aimed.opponentHeroViewController = aim;
    else {
        if (checkMonsterAlive() && !isDeath())
            std::erase_if(targets, [](const auto& monster) { return monster->isDeath(); });
        if (!targets.empty())
            aimed.opponentHeroViewController = targets[chance::below(static_cast<int>(targets.size()))];
    }
    return aimed;
}

std::vector<AttackOpponentData> MonstersGroupViewController::attackByActive(ActiveSkillPlayerBuff& skill)
{
    using namespace ActiveSkillType;
    auto& player = *GameModel::getInstance().playerHeroViewController.get();
    const int power = skill.activeSkill->power();
    const bool percent = skill.skillType() == ATTACK_XPERCENT_ALL || skill.skillType() == ATTACK_XPERCENT_SINGLE;
    const int attack = percent ? toInt(player.getAttackByCardIndex(skill.cardIndex) * power / 100) : power;
    std::vector<AttackOpponentData> blows;
    for (const auto& monster : monsters()) {
        if (skill.isRequireAimMonster() && monster != _stages->aimMonster()) continue;
        auto& blow =
            blows.emplace_back(AttackOpponentData{skill.cardIndex, skill.element, attack, 0, &player, monster.get()});
        monster->attack(blow);
    }
    return blows;
}

void MonstersGroupViewController::lostLife(double power, double percent, Done onComplete, IHeroViewController* toHero)
{
    AllDone all(std::move(onComplete));
    for (const auto& monster : heroes())
        if (!toHero || monster == toHero) monster->lostLife(power, percent, all.one("a monster's lost life"));
}

void MonstersGroupViewController::clearMonster(Done onComplete)
{
    AllDone all({"the beaten monsters", this, [this, onComplete] {
                     if (GameModel::getInstance().battleCondition == GameValue::CONDITION_TRANSFORM && isDeath())
                         _stages->ChangeToNextForm(onComplete);
                     else
                         onComplete();
                 }});
    for (const auto& monster : monsters()) monster->clearMonster(all.one("a beaten monster"));
}

void MonstersGroupViewController::destroy()
{
    _stages->destroy();
    _group->removeAllMonsters();
    IEnemyGroupViewController::destroy();
}

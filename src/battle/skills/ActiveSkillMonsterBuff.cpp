#include "battle/skills/ActiveSkillMonsterBuff.h"

#include "base/Number.h"
#include "base/Trace.h"
#include "battle/GameModel.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/skills/ActiveSkillPlayerArchiveController.h"
#include "model/ActiveSkillType.h"
#include "model/GameMetaData.h"

using namespace ActiveSkillType;

ActiveSkillMonsterBuff::ActiveSkillMonsterBuff(IHeroViewController* owner,
                                               ActiveSkillMonsterArchiveController* archive) :
    heroOwnerViewController(owner),
    activeSkillOwnerController(archive)
{
}

ActiveSkillMonsterBuff* ActiveSkillMonsterBuff::initWithMonsterData(const MonsterData& monster, int indexMon)
{
    _indexMon = indexMon;
    activeSkill = GameMetaData::getActiveSkillByID(toInt(monster.skillID));
    if (!activeSkill) return this;
    element = monster.element;
    activeSkillRound = toInt(monster.skillTurn);
    resetTurn();
    return this;
}

void ActiveSkillMonsterBuff::restore(const BuffState& state)
{
    _indexMon = state.index;
    activeSkill = GameMetaData::getActiveSkillByID(state.skillID);
    aliveActiveRound = state.aliveActiveRound;
}

void ActiveSkillMonsterBuff::delayFirst(int rounds)
{
    if (activeSkill) startTurn(activeSkillRound + rounds);
}

bool ActiveSkillMonsterBuff::CheckActiveSkill() const
{
    const auto& own = activeSkillOwnerController->slots;
    const auto& players = GameModel::getInstance().playerHeroViewController->buffs().slots;
    // The skill that mutes everybody stays on the player, and so also silences the monsters of later stages.
    if (!activeSkill || remainTurn() > 0 || own.hasMuteSkill() || players.hasMuteSkill()) return false;
    switch (skillType()) {
    case ATTACK_XPERCENT_ALL:
    case ATTACK_XDAMAGE_ALL:
    case LOSTLIFE_XPERCENT_ALL:
    case LOSTLIFE_XPERCENT_SINGLE:
    case DISPEL_ATTACK:
    case DISPEL_DEFENSE:
    case DISPEL_ALL:
    case INCREASE_ACTIVE_XROUND:
    case INCREASE_ACTIVE_FULLROUND:
    case ATTACK_XDAMAGE_SINGLE:
    case ATTACK_XPERCENT_SINGLE: return true;
    case HEAL_XHP: return heroOwnerViewController->hp() < heroOwnerViewController->maxHP();
    case BUFF_ATTACK_XPERCENT_ALL_7ROUNDS:
    case BUFF_ATTACK_XPERCENT_ALL_10ROUNDS: return own.getBuffAttackPercent() == 0;
    case DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND:
    case DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND:
    case DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND: return !own.hasBuffProtectPercent();
    case CURSE_ZERORCR_XROUND: return !players.hasCurseZeroRCR();
    case CURSE_STOP_XROUND: return !players.hasCurseStopRound();
    case HEAL_9ROUND_XPOWER: return own.getHealFor9Turn() == 0;
    case FULLHP_XROUND: return !own.hasHealFullHP();
    default: trace("Monsters can't cast skills of type ", skillType()); return false;
    }
}

void ActiveSkillMonsterBuff::activateIfCan(Object* owner, Cast onComplete)
{
    if (!CheckActiveSkill()) return onComplete(nullptr, false);
    remainTurn(0);
    Callback<const AttackOpponentData*> done(
        owner, [self = Ref(this), onComplete = std::move(onComplete)](const AttackOpponentData* blow) {
            self->resetTurn();
            onComplete(blow, true);
        });
    useActiveSkill([done](const AttackOpponentData* blow) mutable { done.finish(blow); });
}

void ActiveSkillMonsterBuff::last(int rounds, ActiveSkillMonsterArchiveController& on)
{
    aliveActiveRound = rounds;
    on.addBuffActive(this);
}

void ActiveSkillMonsterBuff::useActiveSkill(Completion onComplete)
{
    auto& own = *activeSkillOwnerController.get();
    auto& player = *GameModel::getInstance().playerHeroViewController.get();
    auto& animate = *GameModel::getInstance().gameAnimateViewController.get();
    const int power = activeSkill->power();
    const auto healSign = [&] {
        animate.monserShowHealEffect(heroOwnerViewController->getPositionForParticleToAttack());
    };

    switch (skillType()) {
    case ATTACK_XPERCENT_ALL:
    case ATTACK_XPERCENT_SINGLE:
    case ATTACK_XDAMAGE_ALL:
    case ATTACK_XDAMAGE_SINGLE: return own.attackPlayer(*this, std::move(onComplete));
    case LOSTLIFE_XPERCENT_ALL:
    case LOSTLIFE_XPERCENT_SINGLE:
        player.lostLife(0, power);
        animate.showLostLifeEffect(player.getPositionForParticleToAttack());
        break;
    case HEAL_XHP: return own.healHP(power, {"a monster's heal", this, [onComplete] { onComplete(nullptr); }});

    case BUFF_ATTACK_XPERCENT_ALL_7ROUNDS:
    case BUFF_ATTACK_XPERCENT_ALL_10ROUNDS:
    case DEBUFF_ATTACK_25PERCENT_ALLXGREEN_XROUND:
    case DEBUFF_ATTACK_50PERCENT_ALLXGREEN_XROUND:
    case DEBUFF_ATTACK_100PERCENT_ALLXGREEN_XROUND:
        last(roundsOf(*activeSkill), own);
        own.addActiveSkillEffect(*this);
        break;
    case HEAL_9ROUND_XPOWER:
    case FULLHP_XROUND:
        last(roundsOf(*activeSkill), own);
        healSign();
        break;

    case DISPEL_ATTACK:
        player.buffs().dispelOffensiveBuffMe();
        own.addActiveSkillEffect(*this);
        break;
    case DISPEL_DEFENSE:
        player.buffs().dispelDefenceBuffMe();
        own.addActiveSkillEffect(*this);
        break;
    case DISPEL_ALL:
        player.buffs().dispelAllBuffMe();
        own.addActiveSkillEffect(*this);
        break;
    case CURSE_ZERORCR_XROUND:
        last(power, player.buffs());
        player.updateRCR();
        break;
    case CURSE_STOP_XROUND: last(power, player.buffs()); break;
    case INCREASE_ACTIVE_XROUND:
    case INCREASE_ACTIVE_FULLROUND:
        own.increazeActiveSkillEnemy(skillType() == INCREASE_ACTIVE_XROUND ? power : EVERY_ROUND);
        own.addActiveSkillEffect(*this);
        break;
    }
    onComplete(nullptr);
}

void ActiveSkillMonsterBuff::checkAlive()
{
    if (aliveActiveRound <= 0) removeParentActiveSkillController();
}

void ActiveSkillMonsterBuff::addParentActiveSkillController(ActiveSkillMonsterArchiveController* archive)
{
    _parent = archive;
}

void ActiveSkillMonsterBuff::removeParentActiveSkillController()
{
    const Ref<ActiveSkillMonsterBuff> self = this; // the archive may be the last that holds it
    if (const auto archive = std::exchange(_parent, {})) archive->removeBuffActive(this);
    aliveActiveRound = -1;
}

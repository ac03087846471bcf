#include "battle/combatants/MonsterHeroViewController.h"

#include "base/Number.h"
#include "battle/GameModel.h"
#include "battle/combatants/MonsterHero.h"
#include "battle/combatants/MonsterStageController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/presentation/GameAnimateViewController.h"
#include "battle/skills/ActiveSkillMonsterArchiveController.h"
#include "battle/turn/AttackOpponentData.h"
#include "model/GameInitialData.h"
#include "model/GameValue.h"
#include "model/ResumeManager.h"
#include "presentation/ImageLoader.h"
#include "rules/MonsterDamage.h"
#include "rules/TroopFighter.h"

struct MonsterHeroViewController::Parts {
    Parts(MonsterHeroViewController* hero, MonsterData data, int index) :
        data(std::move(data)), index(index), buffs(make<ActiveSkillMonsterArchiveController>(hero)),
        skill(make<ActiveSkillMonsterBuff>(hero, buffs)),
        view(make<MonsterHero>(this->data.display, this->data.element)), hp(toInt(roundHalfUp(this->data.hp)))
    {
        skill->initWithMonsterData(this->data, index);
    }

    const MonsterData data;
    const int index;
    const Ref<ActiveSkillMonsterArchiveController> buffs;
    const Ref<ActiveSkillMonsterBuff> skill;
    const Ref<MonsterHero> view;
    Masked<52'711> hp;
    Masked<4'409> turn;
    bool isMute = false;
    bool coinOncePerDead = false; ///< paid
    bool cardOncePerDead = false;
    Ref<ImageLoader> loader;
};

namespace {
GameModel& battle()
{
    return GameModel::getInstance();
}
MonsterStageController& stage()
{
    return battle().monsters()->monsterStageController();
}
constexpr double BASE_LINE_MONSTER = 280;
}

MonsterHeroViewController::MonsterHeroViewController(MonsterData monsterData, int indexMonData) :
    _parts(std::make_unique<Parts>(this, std::move(monsterData), indexMonData))
{
    if (!_parts->skill->activeSkill) _parts->view->HideActiveSkill();
    updateTurn();
}

MonsterHeroViewController::~MonsterHeroViewController() = default;

void MonsterHeroViewController::initiWithURL(const std::string& url, double scale, double floats, Done onComplete)
{
    _parts->loader = make<ImageLoader>(url, this, [=, this](Bitmap& picture) {
        _parts->view->initWith(Texture::fromBitmap(std::move(picture)), scale, floats);
        onComplete();
    });
}

// What it is.

MonsterHero& MonsterHeroViewController::monster_Hero() const
{
    return *_parts->view;
}

const MonsterData& MonsterHeroViewController::monsterData() const
{
    return _parts->data;
}

int MonsterHeroViewController::IndexMonData() const
{
    return _parts->index;
}

ActiveSkillMonsterBuff* MonsterHeroViewController::activeSkillBuff() const
{
    return _parts->skill;
}

ActiveSkillMonsterArchiveController* MonsterHeroViewController::activeSkillController() const
{
    return _parts->buffs;
}

Point MonsterHeroViewController::getPositionForParticleToAttack() const
{
    return _parts->view->aim() + Point{0, BASE_LINE_MONSTER};
}

std::string MonsterHeroViewController::element() const
{
    return _parts->data.element;
}

Node* MonsterHeroViewController::view() const
{
    return _parts->view->viewMonster;
}

double MonsterHeroViewController::maxHP() const
{
    return roundHalfUp(_parts->data.hp);
}

double MonsterHeroViewController::hp() const
{
    return _parts->hp();
}

void MonsterHeroViewController::hp(double value)
{
    if (value < hp()) _shake = std::clamp((hp() - value) / maxHP(), 0.2, 1.0); // by the blow, not by the life it finds
    _parts->hp = toInt(roundHalfUp(std::clamp(value, 0.0, maxHP())));
}

bool MonsterHeroViewController::isMute() const
{
    return _parts->isMute;
}

void MonsterHeroViewController::isMute(bool value)
{
    _parts->isMute = value;
    _parts->view->isMute(value);
}

bool MonsterHeroViewController::monsterIsGuarded() const
{
    return stage().HaveMinionShield() && (_parts->data.specialcondition & MonsterStageController::TYPE_GUARD_ME);
}

bool MonsterHeroViewController::monsterIsRevival() const
{
    return battle().BattleConditionHaveRevival() &&
           (_parts->data.specialcondition & MonsterStageController::TYPE_REVIVAL);
}

// Blows and heals.

IHeroViewController::Hit MonsterHeroViewController::attack(AttackOpponentData& blow)
{
    double damage = damageToMonster(blow.attack, blow.myElement, _parts->data, _parts->buffs->slots);
    if (monsterIsGuarded()) damage = 0;
    damage = share(damage);
    hp(hp() - damage);
    blow.attack = toInt(damage);
    return {damage, 0};
}

// Where monsters share their life, each takes its part of every blow and of every heal.
double MonsterHeroViewController::share(double amount)
{
    const auto count = stage().monsters().size();
    if (battle().battleCondition != GameValue::CONDITION_SHARE_LIFE || count <= 1) return amount;
    amount /= double(count);
    signalHPReduce.dispatch(this, amount);
    return amount;
}

void MonsterHeroViewController::TakeDamageFromShareLife(double amount)
{
    if (monsterIsGuarded()) return;
    hp(hp() - amount);
    updateHPStatus();
}

void MonsterHeroViewController::attackNoDeffence(double amount)
{
    if (!monsterIsGuarded()) hp(hp() - share(amount));
}

void MonsterHeroViewController::heal(double amount)
{
    hp(hp() + share(-amount) * -1);
}

void MonsterHeroViewController::lostLife(double power, double percent, Done onComplete)
{
    if (monsterIsGuarded()) return onComplete();
    if (_parts->data.defense >= UNBREAKABLE && (power > 0 || percent > 0)) {
        power = 1;
        percent = 0;
    }
    const double left = lifeAfterLoss(hp(), power, percent);
    if (left == hp()) return onComplete();
    battle().gameAnimateViewController->showLostLifeEffect(getPositionForParticleToAttack());
    hp(left);
    updateHPStatus(std::move(onComplete));
}

void MonsterHeroViewController::updateHPStatus(Done onComplete)
{
    _parts->view->updateHPStatus(maxHP() > 0 ? hp() / maxHP() : 0, std::move(onComplete));
    if (const double force = std::exchange(_shake, 0)) _parts->view->shakeMonster(force);
}

// Turns.

void MonsterHeroViewController::addTurn()
{
    _parts->turn = _parts->turn() + 1;
    _parts->skill->decreaseTurnCountDown();
    _parts->buffs->decreaseTurnAliveToBuffs();
    updateTurn();
}

void MonsterHeroViewController::updateTurn()
{
    const int interval = toInt(_parts->data.attackTurn);
    _parts->view->attackTurn(interval > 0 ? interval - _parts->turn() % interval : 0);
    _parts->view->skillTurn(_parts->skill->remainTurn());
    if (battle().playerHeroViewController->isMute()) isMute(true); // everybody is, also those who came later
}

bool MonsterHeroViewController::isAttackTurn() const
{
    const int interval = toInt(_parts->data.attackTurn);
    return interval > 0 && _parts->turn() % interval == 0;
}

double MonsterHeroViewController::attackValue() const
{
    return (100 + _parts->buffs->slots.getBuffAttackPercent()) * _parts->data.attackValue / 100;
}

void MonsterHeroViewController::useActivateSkillIfCan(Object* owner, Cast onComplete)
{
    if (!_parts->skill->CheckActiveSkill()) return onComplete(nullptr, false);
    const auto cast = [this, owner = Weak(owner), onComplete = std::move(onComplete)] {
        _parts->view->hop();
        _parts->skill->activateIfCan(owner.get(), onComplete);
    };
    if (!GameInitialData::show_monster_skill_animation) return cast();
    battle().gameAnimateViewController->ShowMonsterSkill(_parts->skill->activeSkill->name(),
                                                         {"the name of a monster's skill", this, cast});
}

void MonsterHeroViewController::checkAlive()
{
    _parts->buffs->checkBuffAlive();
}

void MonsterHeroViewController::updateStatusIcon()
{
    std::vector<const ActiveSkill*> running;
    for (const auto& buff : _parts->buffs->allBuffs()) running.push_back(buff->activeSkill);
    _parts->view->showIcons(running);
}

// The end, and what comes after it.

void MonsterHeroViewController::clearMonster(Done onComplete)
{
    if (hp() > 0) return onComplete();
    const bool transforms = battle().battleCondition == GameValue::CONDITION_TRANSFORM && stage().haveTransform();
    const auto leave = [=, this] {
        if (transforms) {
            fall();
            onComplete();
        }
        else
            drop(onComplete);
    };
    if (ResumeManager::core().IsResume) {
        signalRemoveAim.dispatch(this);
        _parts->view->hide();
        return leave();
    }
    after(500ms, this, [=, this] {
        signalRemoveAim.dispatch(this);
        const Done gone("a monster that leaves", this, leave);
        if (!transforms) return _parts->view->animateOut(gone);
        battle().gameAnimateViewController->ShowMonsterSkill(
            "Transmute.", {"\"Transmute.\"", this, [this, gone] { _parts->view->animateTransform(gone); }});
    });
}

void MonsterHeroViewController::fall()
{
    battle().saveDeadMonster(*this);
    signalDeath.dispatch(this);
}

// Each reward is paid once, however often the monster rises.
void MonsterHeroViewController::drop(Done onComplete)
{
    const bool coins = _parts->data.rewardCoin > 0 && !std::exchange(_parts->coinOncePerDead, true);
    const bool card = _parts->data.rewardCardID > 0 && !std::exchange(_parts->cardOncePerDead, true);
    if (coins) battle().addCoin(_parts->data.rewardCoin);
    if (card) battle().addCard(1);
    fall();
    if (coins)
        battle().gameAnimateViewController->coinDrop(getPositionForParticleToAttack().x, 180, onComplete);
    else
        after(250ms, this, onComplete);
}

void MonsterHeroViewController::ReviveMonster(Done onComplete)
{
    hp(maxHP());
    updateHPStatus();
    _parts->turn = 0;
    _parts->skill->resetTurn();
    _parts->buffs->dispelAllBuffMe();
    updateTurn();
    battle().gameAnimateViewController->showReviveEffect(getPositionForParticleToAttack());
    _parts->view->animateRevive({"a monster that rises", this, [this, onComplete] {
                                     if (!_parts->skill->activeSkill) _parts->view->HideActiveSkill();
                                     updateStatusIcon();
                                     onComplete();
                                 }});
}

MonsterState MonsterHeroViewController::state() const
{
    MonsterState state{hp(), _parts->turn(), _parts->skill->remainTurn(), _parts->coinOncePerDead,
                       _parts->cardOncePerDead};
    for (const auto& buff : _parts->buffs->allBuffs()) state.monbufflists.push_back(buff->state());
    return state;
}

void MonsterHeroViewController::restore(const MonsterState& state)
{
    hp(state.hp);
    _shake = 0;
    _parts->turn = state.turn;
    _parts->skill->startTurn(state.remainturn);
    _parts->coinOncePerDead = state.coinonceperdead;
    _parts->cardOncePerDead = state.cardonceperdead;
    updateHPStatus();
    updateTurn();
}

void MonsterHeroViewController::destroy()
{
    for (const Ref<Object>& part :
         std::initializer_list<Ref<Object>>{_parts->loader, _parts->skill, _parts->buffs, _parts->view})
        if (part) part->destroy();
    IHeroViewController::destroy();
}

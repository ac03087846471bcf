#pragma once

#include "battle/GameModel.h"

class MonsterHeroViewController;

/// The monsters' turn: they heal, cast their skills one after another, raise their dead, and strike.
class EnemyStepController : public Object {
public:
    /// A knock-out ends it without calling back.
    void startTurn(Done endTurnMonster);

private:
    using Monsters = std::vector<Ref<MonsterHeroViewController>>;

    Monsters monsters() const;
    bool isStopped(const MonsterHeroViewController& monster) const;

    void heal();
    void count();
    void castSkill(Monsters casting, std::size_t next, bool lastHasCast);
    void attack();
    void launch(std::vector<AttackOpponentData> blows);
    void land(AttackOpponentData& blow, AllDone& all);
    void endAttacks();
    void checkKO();

    GameModel& _gameModel = GameModel::getInstance();
    Done _endTurnMonster;
    bool _attacking = false; ///< until all blows are over or somebody is knocked out
};

#pragma once

#include "battle/combatants/MonsterHeroViewController.h"
#include "display/Container.h"

/// The monsters of a stage side by side.
class MonstersGroup : public Object {
public:
    MonstersGroup();

    const Ref<Container> RootMonster = make<Container>();
    const Ref<Container> RootHUD = make<Container>(); ///< lies above the weather

    /// Spreads the monsters over the screen and lets them appear. The scene moves with the tallest of them.
    using Monsters = std::vector<Ref<MonsterHeroViewController>>;
    void addMonsterList(const Monsters& monsters, double offsetSceneY);
    void removeAllMonsters();

    /// Where a monster stands in the row.
    std::size_t getIndexMonster(const MonsterHeroViewController& monster) const;

private:
    void DistributeMonster();

    const Ref<Container> _shadows = make<Container>();
    const Ref<Container> _texts = make<Container>();
    Monsters _monsters;
};

#include "battle/combatants/MonstersGroup.h"

#include "battle/GameModel.h"
#include "battle/combatants/GameBattleViewController.h"
#include "battle/combatants/MonsterHero.h"

#include <numeric>

namespace {
constexpr double BASE_LINE_MONSTER = 280;
constexpr double WIDTH = 640;
constexpr double BORDER = 5;
}

MonstersGroup::MonstersGroup()
{
    _shadows->touchable(false);
    _texts->touchable(false);
    RootMonster->addChild(_shadows);
    RootMonster->clip(Rect{0, -BASE_LINE_MONSTER, WIDTH, 350});
    RootHUD->addChild(_texts);
    RootHUD->touchable(false);
    for (const auto& layer : {RootMonster, RootHUD}) {
        layer->y(BASE_LINE_MONSTER);
        layer->alpha(0);
    }
}

void MonstersGroup::addMonsterList(const Monsters& monsters, double offsetSceneY)
{
    _monsters = monsters;
    for (const auto& monster : monsters) {
        const auto& view = monster->monster_Hero();
        _shadows->addChild(view.shadow_monster);
        RootMonster->addChild(view.viewMonster);
        _texts->addChild(view.viewTextHUD);
        RootHUD->addChild(view.viewHUD);
    }
    DistributeMonster();
    GameModel::getInstance().gameBattleViewController->moveScene(offsetSceneY);
    for (const auto& monster : monsters) monster->monster_Hero().setupHUD();
    for (const auto& layer : {RootMonster, RootHUD}) {
        layer->alpha(0);
        tween(layer, 1s).to(prop::alpha, 1);
    }
}

// Equal gaps before, between and after them; without room they shrink.
void MonstersGroup::DistributeMonster()
{
    const double total = std::accumulate(_monsters.begin(), _monsters.end(), 0.0, [](double sum, const auto& monster) {
        return sum + monster->monster_Hero().width();
    });
    const double room = WIDTH - 2 * BORDER;
    const double gap = std::max(0.0, (room - total) / double(_monsters.size() + 1));
    double x = BORDER + gap;
    for (const auto& monster : _monsters) {
        auto& view = monster->monster_Hero();
        if (total > room) view.ScaleFitWidth(room / total);
        view.viewMonster->x(x);
        x += view.width() + gap;
    }
    for (const auto& monster : _monsters)
        if (monster->monster_Hero().ScaleIfBoss()) RootMonster->addChildAt(monster->monster_Hero().viewMonster, 1);
}

void MonstersGroup::removeAllMonsters()
{
    for (const auto& monster : std::exchange(_monsters, {})) monster->destroy();
}

std::size_t MonstersGroup::getIndexMonster(const MonsterHeroViewController& monster) const
{
    return std::ranges::find(_monsters, &monster, [](const auto& other) { return other.get(); }) - _monsters.begin();
}

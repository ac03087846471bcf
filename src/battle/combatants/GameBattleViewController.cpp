#include "battle/combatants/GameBattleViewController.h"

#include "battle/GameModel.h"
#include "battle/MainGameViewController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/presentation/BattleConditionManager.h"
#include "battle/presentation/BattleEffectManager.h"
#include "model/GameInitialData.h"
#include "presentation/Bigasset.h"
#include "shell/GoogleAnalyticsManager.h"

void GameBattleViewController::loadView()
{
    auto& battle = GameModel::getInstance();
    GoogleAnalyticsManager::core().TrackView("QZ_Battle_Quest");
    playerHeroViewController = make<PlayerHeroViewController>();
    const auto monsters = make<MonstersGroupViewController>();
    enemyGroupViewController = monsters;

    const auto area = make<UIView>();
    const auto picture = battle.mainGameViewController->assets().queue->texture(
        "scene_" + std::to_string(GameInitialData::levelData->backgroundID));
    _scene = area->addChild(make<Image>(picture ? picture : Bigasset::bg_app));
    if (!picture) _scene->tile(640, 400);
    _scene->touchable(false);
    _scene->blendMode(blend::none);

    // From back to front, with the weather around the monsters.
    auto* const climate = battle.battleEffectManager.get();
    const auto add = [&area](const Ref<Container>& layer) { area->addChild(layer); };
    if (climate) {
        add(climate->Root_effect_back1);
        add(climate->Root_effect_back2);
        _scene->filter(climate->DisplaceFilter);
        monsters->group().RootMonster->filter(climate->DisplaceFilter);
    }
    add(monsters->group().RootMonster);
    if (climate) {
        add(climate->Root_effect_front1);
        add(climate->Root_effect_front2);
        add(climate->Root_effect_front3);
    }
    add(monsters->group().RootHUD);
    if (battle.battleConditionManager) add(battle.battleConditionManager->Root_effect_all);
    area->addChild(playerHeroViewController->view());
    view(area->initWithFrame({640, 400}));
}

void GameBattleViewController::moveScene(double y)
{
    tween(_scene, 1s).to(prop::y, y).ease(ease::quadInOut);
}

void GameBattleViewController::destroy()
{
    if (enemyGroupViewController) enemyGroupViewController->destroy();
    if (playerHeroViewController) playerHeroViewController->destroy();
    UIViewController::destroy();
}

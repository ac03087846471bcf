#include "battle/combatants/GameBattleViewController.h"

#include "battle/GameModel.h"
#include "battle/MainGameViewController.h"
#include "battle/combatants/MonstersGroupViewController.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/presentation/BattleConditionManager.h"
#include "battle/presentation/BattleEffectManager.h"
#include "presentation/Bigasset.h"
#include "shell/GoogleAnalyticsManager.h"

#include <numbers>

void GameBattleViewController::loadView()
{
    playerHeroViewController = make<PlayerHeroViewController>();
    const auto area = make<UIView>();
    const auto picture = GameModel::getInstance().mainGameViewController->sceneTexture();
    _scene = make<Image>(picture ? picture : Bigasset::bg_app);
    if (!picture) _scene->tile(640, 400);
    _scene->touchable(false);
    _scene->blendMode(blend::none);
    GameModel::getInstance().isDuel() ? loadDuel(*area) : loadQuest(*area);
    area->addChild(playerHeroViewController->view());
    view(area->initWithFrame({640, 400}));
}

void GameBattleViewController::loadQuest(UIView& area)
{
    GoogleAnalyticsManager::core().TrackView("QZ_Battle_Quest");
    auto& battle = GameModel::getInstance();
    const auto monsters = make<MonstersGroupViewController>();
    enemyGroupViewController = monsters;
    area.addChild(_scene);

    // From back to front, with the weather around the monsters.
    auto* const climate = battle.battleEffectManager.get();
    const auto add = [&area](const Ref<Container>& layer) { area.addChild(layer); };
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
}

void GameBattleViewController::loadDuel(UIView& area)
{
    GoogleAnalyticsManager::core().TrackView("QZ_Battle_Duel");
    const auto opponent = make<OpponentGroupViewController>();
    enemyGroupViewController = opponent;
    const auto ground = area.addChild(make<Container>());
    ground->clip(Rect{0, 0, 640, 400});
    ground->addChild(_scene)->y(150);

    const auto versus = area.addChild(make<Container>());
    versus->moveTo(320, 250);
    versus->touchable(false);
    for (const double angle : {130, 230}) {
        const auto sword = versus->addChild(make<Image>(Bigasset::bigsword));
        sword->pivot(sword->width() / 2, sword->height() / 2);
        sword->rotation(angle * std::numbers::pi / 180);
        sword->scale(0.32);
        sword->y(-25);
    }
    const auto tag = versus->addChild(make<Image>(Bigasset::tag_vs));
    tag->moveTo(-tag->width() / 2, -20 - tag->height() / 2);
    const auto badge = versus->addChild(make<Image>(Bigasset::miniicon_flag_fire));
    badge->moveTo(-badge->width() / 2, 25 - badge->height() / 2);
    _turn = versus->addChild(make<TextField>(100, 70, "1", "Futura", 22, 0xFFFFFF));
    _turn->moveTo(-50, 20 - 35);
    area.addChild(opponent->view());
}

void GameBattleViewController::addTurn(int value)
{
    if (_turn) _turn->text(std::to_string(value));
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

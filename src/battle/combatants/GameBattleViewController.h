#pragma once

#include "battle/combatants/IEnemyGroupViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "display/Image.h"
#include "kit/UIViewController.h"

/// The upper part of the battle's screen: the scene, the enemies and the player's troop.
class GameBattleViewController : public UIViewController {
public:
    Ref<PlayerHeroViewController> playerHeroViewController;
    Ref<IEnemyGroupViewController> enemyGroupViewController;

    /// The scene slides up for low monsters.
    void moveScene(double y);

    void destroy() override;

protected:
    void loadView() override;

private:
    Ref<Image> _scene;
};

#pragma once

#include "battle/combatants/IEnemyGroupViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "kit/UIViewController.h"

/// The upper part of the battle's screen: the scene, the enemies and the player's troop.
class GameBattleViewController : public UIViewController {
public:
    Ref<PlayerHeroViewController> playerHeroViewController;
    Ref<IEnemyGroupViewController> enemyGroupViewController;

    void deactive();

protected:
    void loadView() override;
};

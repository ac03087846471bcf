#pragma once

#include "battle/combatants/IEnemyGroupViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "display/Image.h"
#include "display/TextField.h"
#include "kit/UIViewController.h"

/// The upper part of the battle's screen: the scene, the enemies and the player's troop.
class GameBattleViewController : public UIViewController {
public:
    Ref<PlayerHeroViewController> playerHeroViewController;
    Ref<IEnemyGroupViewController> enemyGroupViewController;

    /// The scene slides up for low monsters.
    void moveScene(double y);

    /// Tells the number of a duel's turn.
    void addTurn(int value);

    void destroy() override;

protected:
    void loadView() override;

private:
    void loadQuest(UIView& area);
    void loadDuel(UIView& area);

    Ref<Image> _scene;
    Ref<TextField> _turn; ///< in a duel
};

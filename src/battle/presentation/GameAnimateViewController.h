#pragma once

#include "battle/turn/PlayerAttackData.h"
#include "display/Container.h"
#include "rules/PassiveCard.h"

class AnimateImageText;

/// Everything that flies, counts and flashes on the player's side of a battle. The turn goes on when it says so; a
/// card's blow does its damage when it lands.
class GameAnimateViewController : public Object {
public:
    GameAnimateViewController();

    const Ref<Container> view = make<Container>();

    // Matches become numbers. Points of matches are the board's.

    void boomAttack(int fromNumber, int toNumber, Point fromPoint, int cardIndex, const std::string& element,
                    Done onComplete);
    void heartAttack(int fromNumber, int toNumber, Point fromPoint, Point toPoint, Done onComplete);
    void comboAnimate(Point fromPoint, int combo); ///< holds the number of combos at the match
    void removeHoldCombo();
    void countCardCombo(const ElementComboData& combo, Done onComplete);

    // Blows.

    void attackToAllEnemy(std::vector<AttackOpponentData> blows, Done onComplete); ///< one card's, all at once
    void attackToEnemyWithActive(const AttackOpponentData& blow, Done onComplete, bool isShowParticle = true);

    /// One after another, as long as the player lives. Tells of each that lands; is done when none flies any more.
    void monsterAttackToPlayer(std::vector<AttackOpponentData> blows, Object* owner,
                               std::function<void(AttackOpponentData&)> onEach, Done onComplete);
    void playPlayerAttackText(int attack, const std::string& element, Point point);

    /// The player's reflecting cards strike back at the attacker, each with the whole amount.
    void mirrorAttackFromPlayer(int power, const AttackOpponentData& attackerBlow, Done onComplete);

    // Moments.

    void ShowMonsterSkill(const std::string& name, Done callBack);
    void showPassiveEffect(const std::vector<PassiveCard>& passiveCards, Done onComplete);
    void useBuffSkill(std::string_view curseType, std::string_view curseStatus, Done onComplete = {});
    void levelClear(Done onComplete);
    void gameOver(std::string_view type, Callback<bool> useLifeBottle);
    void bossBattle(Done onComplete);
    void coinDrop(double x, double y, Done callback);

    void showHealEffect(Point point);
    void monserShowHealEffect(Point point);
    void showLostLifeEffect(Point point);
    void showReviveEffect(Point point);
};

#pragma once

#include "battle/turn/PlayerAttackData.h"
#include "display/Container.h"
#include "rules/PassiveCard.h"

#include <map>

class AnimateImageText;
class Movie;

/// Everything that flies, counts and flashes on the player's side of a battle. The turn goes on when it says so; a
/// card's blow does its damage when it lands.
class GameAnimateViewController : public Object {
public:
    GameAnimateViewController();
    void destroy() override;

    const Ref<Container> view = make<Container>();

    // Matches become numbers. Points of matches are the board's.

    void boomAttack(int fromNumber, int toNumber, Point fromPoint, int cardIndex, const std::string& element,
                    Done onComplete);
    void heartAttack(int fromNumber, int toNumber, Point fromPoint, Point toPoint, Done onComplete);
    void comboAnimate(Point fromPoint, int combo); ///< holds the number of combos at the match
    void removeHoldCombo();
    void countCardCombo(const ElementComboData& combo, Done onComplete);

    // Blows.

    void attackToAllEnemy(const std::vector<AttackOpponentData>& blows, Done onComplete); ///< one card's, all at once
    void attackToEnemyWithActive(const AttackOpponentData& blow, Done onComplete, bool isShowParticle = true);

    /// One after another, as long as the player lives. Tells of each that lands; is done when none flies any more.
    void monsterAttackToPlayer(std::vector<AttackOpponentData> blows, Object* owner,
                               std::function<void(AttackOpponentData&)> onEach, Done onComplete);
    void playPlayerAttackText(int attack, const std::string& element, Point point);

    /// The player's reflecting cards strike back at the attacker, each with the whole amount.
    void mirrorAttackFromPlayer(int power, const AttackOpponentData& attackerBlow, Done onComplete);

    /// The same in a duel, for a blow that is only shown.
    void mirrorAttackFromPlayerToOpponent(int power);

    // Moments.

    void ShowMonsterSkill(const std::string& name, Done callBack);
    void showPassiveEffect(const std::vector<PassiveCard>& passiveCards, Done onComplete);
    void useBuffSkill(std::string_view curseType, std::string_view curseStatus);
    void levelClear(Done onComplete);
    void gameOver(std::string_view type, Callback<bool> useLifeBottle);
    void bossBattle(Done onComplete);
    void coinDrop(double x, double y, Done callback);

    void showAttackAllEffect(const std::string& element, Point point);
    void showHealEffect(Point point);
    void monserShowHealEffect(Point point);
    void showLostLifeEffect(Point point);
    void showReviveEffect(Point point);

private:
    using OnEach = std::function<void(AttackOpponentData&)>;

    AnimateImageText& number(int card, const std::string& element);
    void hideNumber(int card);
    void fly(const std::string& element, Point from, Point to, Done onArrival);
    void hit(const std::string& element, Point place, int damage);
    void attackToOneEnemy(AttackOpponentData blow, Done onComplete);
    void landOnMonster(AttackOpponentData& blow);
    void landOnOpponent(AttackOpponentData& blow);
    void launch(std::shared_ptr<std::vector<AttackOpponentData>> blows, std::size_t next,
                std::shared_ptr<OnEach> onEach, Done onComplete);
    void playOnce(Ref<Movie> movie, Point place, Done onComplete = {});

    std::map<int, Ref<AnimateImageText>> _numbers; ///< by deck slot, and the hearts' own
    Weak<AnimateImageText> _holdingComboText;
    std::vector<Weak<AnimateImageText>> _losses; ///< what the last blows have taken from the player
    TimerId _recoveryReturns = 0;
    bool _struck = false; ///< a blow has been launched at the player since the last number was shown
};

#include "battle/presentation/GameAnimateViewController.h"

GameAnimateViewController::GameAnimateViewController() {}
void GameAnimateViewController::boomAttack(int fromNumber, int toNumber, Point fromPoint, int cardIndex,
                                           const std::string& element, Done onComplete)
{
}
void GameAnimateViewController::heartAttack(int fromNumber, int toNumber, Point fromPoint, Point toPoint,
                                            Done onComplete)
{
}
void GameAnimateViewController::comboAnimate(Point fromPoint, int combo) {}
void GameAnimateViewController::removeHoldCombo() {}
void GameAnimateViewController::countCardCombo(const ElementComboData& combo, Done onComplete) {}
void GameAnimateViewController::attackToAllEnemy(std::vector<AttackOpponentData> blows, Done onComplete) {}
void GameAnimateViewController::attackToEnemyWithActive(const AttackOpponentData& blow, Done onComplete,
                                                        bool isShowParticle)
{
}
void GameAnimateViewController::monsterAttackToPlayer(std::vector<AttackOpponentData> blows, Object* owner,
                                                      std::function<void(AttackOpponentData&)> onEach, Done onComplete)
{
}
void GameAnimateViewController::playPlayerAttackText(int attack, const std::string& element, Point point) {}
void GameAnimateViewController::mirrorAttackFromPlayer(int power, const AttackOpponentData& attackerBlow,
                                                       Done onComplete)
{
}
void GameAnimateViewController::ShowMonsterSkill(const std::string& name, Done callBack) {}
void GameAnimateViewController::showPassiveEffect(const std::vector<PassiveCard>& passiveCards, Done onComplete) {}
void GameAnimateViewController::levelClear(Done onComplete) {}
void GameAnimateViewController::gameOver(std::string_view type, Callback<bool> useLifeBottle) {}
void GameAnimateViewController::bossBattle(Done onComplete) {}
void GameAnimateViewController::coinDrop(double x, double y, Done callback) {}
void GameAnimateViewController::showHealEffect(Point point) {}
void GameAnimateViewController::monserShowHealEffect(Point point) {}
void GameAnimateViewController::showLostLifeEffect(Point point) {}
void GameAnimateViewController::showReviveEffect(Point point) {}

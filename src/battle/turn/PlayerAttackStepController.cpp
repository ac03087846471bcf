#include "battle/turn/PlayerAttackStepController.h"

void PlayerAttackStepController::startTurn() {}
void PlayerAttackStepController::markMoreOrEqual5() {}
void PlayerAttackStepController::combo(const BoomDiamonds& cells, const std::string& element, Point point) {}
void PlayerAttackStepController::endCombo() {}

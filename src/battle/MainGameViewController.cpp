#include "battle/MainGameViewController.h"

MainGameViewController::MainGameViewController(int gameMode) {}
void MainGameViewController::viewDidAppear(bool animated) {}
void MainGameViewController::destroy() {}
void MainGameViewController::monstersReady() {}
void MainGameViewController::startModeFixTimeTurn(Seconds time, Done onComplete) {}
void MainGameViewController::forceStopFreeMoveSkill() {}
void MainGameViewController::showMenu() {}
void MainGameViewController::loadView() {}

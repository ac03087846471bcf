#include "battle/screen/SettingBarViewController.h"

SettingBarViewController::SettingBarViewController() {}
void SettingBarViewController::addCoin(int value) {}
void SettingBarViewController::addCard(int value) {}

#include "battle/screen/SettingPopupViewController.h"

void SettingPopupViewController::loadView() {}

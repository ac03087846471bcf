#include "menu/popups/DailyLoginPopupViewController.h"

#include "menu/popups/DailyLoginPopupView.h"
#include "model/UserData.h"

void DailyLoginPopupViewController::loadView()
{
    auto* const popup = fillScreen<DailyLoginPopupView>();
    UserData::getInstance()->gift = false;
    popup->touch->clickNext(this, [this] { close(); });
}

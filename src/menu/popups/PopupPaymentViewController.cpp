#include "menu/popups/PopupPaymentViewController.h"

#include "menu/popups/PopupPaymentView.h"

void PopupPaymentViewController::loadView()
{
    auto* const popup = fillScreen<PopupPaymentView>();
    popup->playStoreTouch->clickNext(this, [this] { close(_playStore); });
    popup->tenlioTouch->clickBack(this, [this] { close(_tenlio); });
}

#include "presentation/PopupOkAndCancelViewController.h"

#include "presentation/PopupOkAndCancelView.h"

void PopupOkAndCancelViewController::loadView()
{
    auto* const popup = fillScreen<PopupOkAndCancelView>();
    popup->init(_width, _height, _text);
    popup->okTouch->clickNext(this, [this] { close(_ok); });
    popup->cancelTouch->clickBack(this, [this] { close(_cancel); });
}

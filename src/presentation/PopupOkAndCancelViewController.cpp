#include "presentation/PopupOkAndCancelViewController.h"

#include "kit/UIScreen.h"
#include "presentation/PopupOkAndCancelView.h"

void PopupOkAndCancelViewController::loadView()
{
    const auto popup = make<PopupOkAndCancelView>();
    popup->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    popup->initWithFrame(UIScreen::applicationFrame());
    popup->init(_width, _height, _text);
    popup->okTouch->clickNext(this, [this] { close(_ok); });
    popup->cancelTouch->clickBack(this, [this] { close(_cancel); });
    view(popup);
}

#include "presentation/PopupConfirmWithOKViewController.h"

#include "kit/UIScreen.h"
#include "presentation/PopupConfirmWithOKView.h"

void PopupConfirmWithOKViewController::loadView()
{
    const auto popup = make<PopupConfirmWithOKView>();
    popup->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    popup->initWithFrame(UIScreen::applicationFrame());
    if (_sprite)
        popup->addSprite(_sprite);
    else
        popup->initText(_text);
    popup->okTouch->clickNext(this, [this] {
        close();
        _onComplete.finish();
    });
    view(popup);
}

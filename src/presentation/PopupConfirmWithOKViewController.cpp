#include "presentation/PopupConfirmWithOKViewController.h"

#include "presentation/PopupConfirmWithOKView.h"

void PopupConfirmWithOKViewController::loadView()
{
    auto* const popup = fillScreen<PopupConfirmWithOKView>();
    if (_sprite)
        popup->addSprite(_sprite);
    else
        popup->initText(_text);
    popup->okTouch->clickNext(this, [this] {
        close();
        _onComplete.finish();
    });
}

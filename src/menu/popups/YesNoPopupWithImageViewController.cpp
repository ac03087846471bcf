#include "menu/popups/YesNoPopupWithImageViewController.h"

#include "menu/popups/YesNoPopupWithImageView.h"

void YesNoPopupWithImageViewController::loadView()
{
    auto* const popup = fillScreen<YesNoPopupWithImageView>();
    popup->addSprite(_picture, _text);
    popup->okTouch->clickNext(this, [this] { close(_ok); });
    popup->cancelTouch->clickBack(this, [this] { close(); });
}

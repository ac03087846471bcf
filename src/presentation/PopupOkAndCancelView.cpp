#include "presentation/PopupOkAndCancelView.h"

#include "model/WordDataManager.h"

void PopupOkAndCancelView::init(double, double height, const std::string& text)
{
    const double middle = frame().width;
    addBg(height, middle);
    const auto ok = redButton(WordDataManager::WordCode.ok), cancel = yellowButton(WordDataManager::WordCode.cancel);
    add2Button(ok, cancel, middle);
    add1LineText(text, middle, 370);
    okTouch = make<TouchComposerWithSound>(ok)->initAsAlphaButtonWithSound();
    cancelTouch = make<TouchComposerWithSound>(cancel)->initAsAlphaButtonWithSound();
}

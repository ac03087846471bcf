#include "presentation/PopupConfirmWithOKView.h"

#include "kit/UIViewHelper.h"
#include "model/WordDataManager.h"

UIView* PopupConfirmWithOKView::initWithFrame(CGRect frame)
{
    const auto ok = redButton(WordDataManager::WordCode.ok);
    add1Button(ok, frame.width, 530);
    okTouch = make<TouchComposerWithSound>(ok)->initAsAlphaButtonWithSound();
    UIViewHelper::tapOnEnter(ok);
    return UIView::initWithFrame(frame);
}

void PopupConfirmWithOKView::initText(const std::string& text)
{
    addBg(150, frame().width);
    add1LineText(text, frame().width, 372);
}

#include "presentation/PopupQuestionView.h"

void PopupQuestionView::addButtons(const std::string& ok, const std::string& cancel, double y)
{
    const auto left = redButton(ok), right = yellowButton(cancel);
    add2Button(left, right, frame().width, y);
    okTouch = make<TouchComposerWithSound>(left)->initAsAlphaButtonWithSound();
    cancelTouch = make<TouchComposerWithSound>(right)->initAsAlphaButtonWithSound();
}

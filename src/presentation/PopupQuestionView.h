#pragma once

#include "presentation/PopupBaseView.h"
#include "presentation/TouchComposerWithSound.h"

/// A popup with a red button on the left and a yellow one, usually the way back, on the right.
class PopupQuestionView : public PopupBaseView {
public:
    void addButtons(const std::string& ok, const std::string& cancel, double y = 530);

    Ref<TouchComposerWithSound> okTouch, cancelTouch;
};

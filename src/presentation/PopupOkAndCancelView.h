#pragma once

#include "presentation/PopupBaseView.h"
#include "presentation/TouchComposerWithSound.h"

class PopupOkAndCancelView final : public PopupBaseView {
public:
    /// The width makes no difference: the sheet is as wide as its pictures.
    void init(double width, double height, const std::string& text);

    Ref<TouchComposerWithSound> okTouch, cancelTouch;
};

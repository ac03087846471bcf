#pragma once

#include "presentation/PopupBaseView.h"
#include "presentation/TouchComposerWithSound.h"

class PopupPaymentView final : public PopupBaseView {
public:
    UIView* initWithFrame(CGRect frame) override;

    Ref<TouchComposerWithSound> playStoreTouch, tenlioTouch;
};

#pragma once

#include "presentation/PopupBaseView.h"
#include "presentation/TouchComposerWithSound.h"

class PopupConfirmWithOKView final : public PopupBaseView {
public:
    UIView* initWithFrame(CGRect frame) override;

    void initText(const std::string& text);

    /// Shows this in place of a text; it brings its own sheet.
    void addSprite(Ref<Node> sprite) { addChild(sprite); }

    Ref<TouchComposerWithSound> okTouch;
};

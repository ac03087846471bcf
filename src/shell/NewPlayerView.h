#pragma once

#include "kit/TouchComposer.h"
#include "kit/UIStageText.h"
#include "kit/UIView.h"

/// Greets a new player and asks for a name.
class NewPlayerView final : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;

    Ref<TouchComposer> okTouch;
    Ref<UIStageText> nameField;

private:
    void addText(const std::string& text, double width, double y, double fontSize, std::uint32_t colour);
    void addNameField();
};

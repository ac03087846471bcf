#pragma once

#include "presentation/PopupQuestionView.h"

class YesNoPopupWithImageView final : public PopupQuestionView {
public:
    UIView* initWithFrame(CGRect frame) override;

    /// Both lie where their maker has placed them, above the buttons.
    void addSprite(Ref<Node> sprite, Ref<Node> textSprite);
};

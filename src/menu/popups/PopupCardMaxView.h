#pragma once

#include "presentation/PopupQuestionView.h"

class PopupCardMaxView final : public PopupQuestionView {
public:
    UIView* initWithFrame(CGRect frame) override;
};

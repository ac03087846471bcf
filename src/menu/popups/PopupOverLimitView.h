#pragma once

#include "presentation/PopupQuestionView.h"

class PopupOverLimitView final : public PopupQuestionView {
public:
    UIView* initWithFrame(CGRect frame) override;
};

#pragma once

#include "presentation/PopupQuestionView.h"

class PopupRestoreEnergyView final : public PopupQuestionView {
public:
    UIView* initWithFrame(CGRect frame) override;
};

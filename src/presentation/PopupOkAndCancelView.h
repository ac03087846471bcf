#pragma once

#include "presentation/PopupQuestionView.h"

class PopupOkAndCancelView final : public PopupQuestionView {
public:
    /// The width makes no difference: the sheet is as wide as its pictures.
    void init(double width, double height, const std::string& text);
};

#pragma once

#include "kit/UIStageText.h"

/// A line to type into, in a black box with a carved frame.
class FramedTextField : public Container {
public:
    FramedTextField(double width, double height, double fontSize, std::uint32_t colour = 0xFFFFFF);

    const Ref<UIStageText> field = make<UIStageText>();
};

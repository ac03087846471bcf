#pragma once

#include "kit/AlphaButton.h"

/// Shows a picture in one flat colour; the whole rectangle around the picture takes touches.
class TintableButton : public AlphaButton {
public:
    explicit TintableButton(Ref<Container> source);

    std::uint32_t color() const { return _color; }
    void color(std::uint32_t rgb);

private:
    std::uint32_t _color = 0;
};

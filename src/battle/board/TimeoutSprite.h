#pragma once

#include "display/Container.h"
#include "display/Image.h"

/// The bar above the finger that tells how long a gem may still be moved. It lies where the finger is.
class TimeoutSprite : public Container {
public:
    TimeoutSprite();
    void updatePercent(double left) { _bar->width(_maxBarwidth * left); }

private:
    Ref<Image> _bar;
    double _maxBarwidth;
};

#pragma once

#include "display/Container.h"
#include "display/Image.h"

/// The bar that shows how far a list has scrolled: 10 points wide, with round ends.
class Scruber : public Container {
public:
    Scruber();

    using Container::height;
    double height() const override { return _height; }
    /// Below 10 points it stays a disc.
    void height(double value) override;

private:
    double _height = 0;
    Ref<Quad> _middle;
    Ref<Image> _bottom;
};

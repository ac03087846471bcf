#pragma once

#include "display/Image.h"

/// A flag's picture whose cloth waves in the wind.
class Flag : public Image {
public:
    Flag(Ref<Texture> texture, double cloth);

protected:
    void draw(Renderer& renderer) override;

private:
    double _cloth; ///< the x where it begins to move
    double _time = 0;
};

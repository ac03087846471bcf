#pragma once

#include "display/Container.h"
#include "display/Image.h"

/// A map as the player sees it: its picture, clouds that drift over it, and a ship on the world's seas.
class MapPicture : public Container {
public:
    MapPicture(double width, double height);

    /// Puts a picture on; the old one is freed.
    void show(Bitmap picture, bool world);

private:
    void putOn(const Bitmap& drifting);
    void drift(double seconds);

    const double _width, _height;
    Ref<Image> _picture;
    std::vector<Ref<Image>> _clouds;
    Ref<Container> _sea = make<Container>(); ///< holds the ship
    double _time = 0;
};

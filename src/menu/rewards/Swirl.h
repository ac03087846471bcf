#pragma once

#include "menu/rewards/Celebration.h"

/// Cards that whirl around another one. The page beneath stays in view.
class Swirl : public Celebration {
protected:
    Swirl(Seconds length, double angle, double radius);

    /// A place on the circle, so many degrees further round.
    Point place(double further) const;

    /// Adds a picture to one of the layers, centred on their middle.
    static Image* addTo(Container& layer, Texture* picture);
    static Image* addTo(Container& layer, Texture* picture, double size);

    /// Lets light shine from behind the cards for a time.
    void addGlow(Seconds from, Seconds until);

    /// Adds a square of white light, which is clear at first.
    static Image* addFlash(Container& layer, double size);

    const Ref<Container> _cards;
    const Ref<Container> _clipped; ///< above the cards

    double _angle; ///< in degrees
    double _radius;
};

namespace prop {
/// Edges of a clipped container's window. Moving the left one leaves the right one where it is.
inline constexpr Property clipWidth = property<Container>([](Container& c) { return c.clip()->width; },
                                                          [](Container& c, double v) { c.clip()->width = v; });
inline constexpr Property clipLeft = property<Container>([](Container& c) { return c.clip()->x; },
                                                         [](Container& c, double v) {
                                                             c.clip()->width += c.clip()->x - v;
                                                             c.clip()->x = v;
                                                         });
}

#pragma once

#include "display/Image.h"
#include "gallery/GalleryPage.h"

namespace gallery {
/// A dark and a bright half, 640 by 440 points, to judge effects of light on. Parts may be laid onto it.
inline Ref<Container> ground(Container& page)
{
    const auto ground = page.addChild(make<Container>());
    ground->addChild(make<Quad>(320, 440, 0x241C38));
    ground->addChild(make<Quad>(320, 440, 0xB8C8A8))->x(320);
    return ground;
}
}

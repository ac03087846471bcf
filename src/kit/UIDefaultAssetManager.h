#pragma once

#include "display/Texture.h"

/// Textures that the kit itself draws with. Each is made when it is first asked for.
namespace UIDefaultAssetManager {
Ref<Texture> blankTexture(); ///< nothing to see, 8 x 8

/// The halves of a disc, 10 x 5 each: the ends of a scroll bar.
Ref<Texture> topScrubber();
Ref<Texture> bottomScrubber();
}

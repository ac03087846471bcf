#pragma once

#include "kit/CanvasTextureSet.h"

/// The main atlas: nearly every fixed picture of the game's screens.
///
///     addChild(make<Image>(Bigasset::frame_top));
class Bigasset {
public:
    /// Cuts the loaded picture "spritesheet/bigasset.png" as the list beside it says. A piece that the list lacks is
    /// named in the log and shows nothing. The picture's pixels are then released.
    static bool initWithBitmapData(Bitmap& bitmapData);

    /// The whole picture. After a lost graphics context it loads its file again.
    static Ref<CanvasTextureSet> canvas;

    // A field for each line of art/atlas.tsv.
#define BIGASSET_PIECE(name) static Ref<Texture> name;
#include "BigassetPieces.inc"
#undef BIGASSET_PIECE
};

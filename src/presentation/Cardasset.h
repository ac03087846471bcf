#pragma once

#include "kit/CanvasTextureSet.h"

/// The thumbnails of all cards, 100 by 100 points.
class Cardasset {
public:
    /// Cuts the loaded picture "spritesheet/cardasset.jpg": 20 cards in a row, in the order of their ids. The card
    /// catalogue must stand. The picture's pixels are then released.
    static bool initWithBitmapData(Bitmap& bitmapData);

    /// The thumbnail of a card; null for an id without one.
    static Texture* getTextureByID(int cardid);

    /// The whole picture. After a lost graphics context it loads its file again.
    static Texture* getCardassetTexture() { return canvas ? canvas->canvasTexture.get() : nullptr; }

    /// Whether a picture is a thumbnail. Whoever disposes of one takes them all away.
    static bool isThumbnail(const Texture& picture)
    {
        return canvas && &picture.data() == &canvas->canvasTexture->data();
    }

private:
    static inline Ref<CanvasTextureSet> canvas;
    static inline std::vector<Ref<Texture>> cardsTexture;
};

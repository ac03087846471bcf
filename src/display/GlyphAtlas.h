#pragma once

#include "display/Texture.h"

/// Collects the pictures of letters in a few large textures, so that texts draw together.
///
/// When it has grown too large it starts anew; texts that still show old letters keep their textures alive.
class GlyphAtlas {
public:
    struct Place {
        Ref<Texture> texture;
        Rect part; ///< 0 to 1
    };

    static GlyphAtlas& shared();

    /// Puts a picture into a texture, with an empty pixel around it.
    Place add(const Bitmap& picture);

    /// Changes when the atlas starts anew and what was placed before should be forgotten.
    unsigned generation() const { return _generation; }

private:
    static constexpr int side = 1024;
    static constexpr int mostPages = 8;

    void nextPage();

    Ref<Texture> _page;
    int _pages = 0;
    int _x = 0, _y = 0, _rowHeight = 0;
    unsigned _generation = 0;
};

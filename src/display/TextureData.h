#pragma once

#include "display/Bitmap.h"

#include <functional>
#include <memory>

/// What a texture and all its regions share. The pixels go to the GPU when they are first drawn; a copy stays here
/// for the next graphics context unless somebody else can bring them back.
class TextureData : public std::enable_shared_from_this<TextureData> {
public:
    explicit TextureData(Bitmap bitmap) :
        pixels(std::move(bitmap)), width(pixels.width()), height(pixels.height()), density(pixels.density()),
        changedTo(height)
    {
    }
    TextureData(const TextureData&) = delete;
    ~TextureData() { release(); }

    /// Asks all textures that bring their pixels back themselves to do so, in the order in which they were told how.
    static void restoreAll();

    bool visible() const { return !disposed && width > 0 && height > 0; }

    /// Marks rows for the next drawing.
    void change(int from, int to);

    /// Frees what lies on the GPU.
    void release();

    Bitmap pixels;
    int width;
    int height;
    int density; ///< pixels in a point, along one side
    bool repeat = false;
    int changedFrom = 0; ///< rows of the kept pixels that the GPU doesn't have yet
    int changedTo;
    bool disposed = false;
    std::function<void()> restore;

    unsigned name = 0;    ///< OpenGL's name for the texture
    unsigned context = 0; ///< the graphics context in which that name means something
    bool smooth = true;   ///< whether neighbouring pixels are mixed
};

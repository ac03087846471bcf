#pragma once

#include "base/Object.h"
#include "display/Bitmap.h"

#include <array>
#include <functional>

/// What a texture and all its regions share: the pixels on the GPU.
class TextureData;

/// A picture on the GPU, or a region of one. Regions share the pixels and hold them.
class Texture : public Object {
public:
    /// Makes a texture of a picture. It needs no graphics context: the GPU gets it when it is first drawn. After a
    /// lost context the kept pixels are uploaded again, unless onRestore() says otherwise.
    static Ref<Texture> fromBitmap(Bitmap bitmap);

    /// A part of a texture. It may reach beyond the picture's edge; what lies outside is empty.
    static Ref<Texture> region(Ref<Texture> parent, const Rect& area);

    /// In points: a dense picture has more pixels.
    double width() const;
    double height() const;

    /// Tiles the picture when texture coordinates leave 0 to 1. Only whole pictures tile, not regions.
    void repeat(bool value);
    bool repeat() const;

    /// Puts other pixels into the same GPU texture; regions keep working.
    void upload(const Bitmap& bitmap);

    /// Replaces a part of the picture, as long as its pixels are kept; atlases grow by it.
    void upload(const Bitmap& part, int x, int y);

    /// The whole picture as it was uploaded, for drawing without the GPU. Empty when the pixels are not kept.
    const Bitmap& pixels() const;

    /// Called after a lost context instead of uploading kept pixels, which are then not kept.
    void onRestore(std::function<void()> restore);

    /// Frees the pixels on the GPU, for all regions. May be called twice; the texture then draws nothing.
    void dispose();
    bool disposed() const;

    /// Where the region lies in the whole texture. Its point u, v is there at left + u * across, top + v * down.
    struct Source {
        float left, top, across, down;
        std::array<std::uint16_t, 4> limits; ///< half a pixel inside, so that no neighbour shines through; to 65535
        bool overhangs;                      ///< reaches beyond the texture's edge
    };
    const Source& source() const { return _source; }

    TextureData& data() const { return *_data; }

private:
    friend Ref<Texture> make<Texture>(std::shared_ptr<TextureData>&, const Rect&);
    Texture(std::shared_ptr<TextureData> data, const Rect& area);
    std::shared_ptr<TextureData> _data;
    Rect _area; ///< in pixels
    Source _source;
};

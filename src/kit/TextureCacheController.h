#pragma once

#include "display/Texture.h"

#include <map>
#include <set>
#include <string>

/// Textures that views share by name. Those that nobody refers to are freed when there are too many, the ones let go
/// first before the others.
class TextureCacheController : public Object {
public:
    explicit TextureCacheController(std::size_t maxTextures = 200) : maxTextures(maxTextures) {}

    /// Gives the cache a texture, referred to by somebody. Throws when the name is taken.
    void deposit(Ref<Texture> texture, const std::string& textureName, const Object* referrer);

    /// Refers to a texture; null for an unknown name.
    Texture* withdraw(const std::string& textureName, const Object* referrer);

    /// Refers to it no more.
    void setWeak(const std::string& textureName, const Object* referrer);

    bool hasTexture(const std::string& textureName) const { return _textures.contains(textureName); }

    /// Frees all textures, also those that somebody refers to.
    void destroy() override;
    void dispose() { destroy(); }

    std::size_t maxTextures;

private:
    struct TextureCacheInfo {
        Ref<Texture> texture;
        std::set<const Object*> referrers;
        std::uint64_t released = 0; ///< the order in which the textures lost their last referrer
    };

    void evict();

    std::map<std::string, TextureCacheInfo> _textures;
    std::uint64_t _releases = 0;
};

#include "kit/TextureCacheController.h"

#include <stdexcept>

void TextureCacheController::deposit(Ref<Texture> texture, const std::string& textureName, const Object* referrer)
{
    if (hasTexture(textureName))
        throw std::invalid_argument("TextureCatchController ::: Cannot deposit with the same texturename.");
    _textures[textureName] = {std::move(texture), {referrer}};
    evict();
}

Texture* TextureCacheController::withdraw(const std::string& textureName, const Object* referrer)
{
    const auto found = _textures.find(textureName);
    if (found == _textures.end()) return nullptr;
    found->second.referrers.insert(referrer);
    return found->second.texture;
}

void TextureCacheController::setWeak(const std::string& textureName, const Object* referrer)
{
    const auto found = _textures.find(textureName);
    if (found == _textures.end()) return;
    if (found->second.referrers.erase(referrer) > 0 && found->second.referrers.empty())
        found->second.released = ++_releases;
    evict();
}

void TextureCacheController::evict()
{
    while (_textures.size() > maxTextures) {
        auto oldest = _textures.end();
        for (auto entry = _textures.begin(); entry != _textures.end(); ++entry)
            if (entry->second.referrers.empty() &&
                (oldest == _textures.end() || entry->second.released < oldest->second.released))
                oldest = entry;
        if (oldest == _textures.end()) return;
        oldest->second.texture->dispose();
        _textures.erase(oldest);
    }
}

void TextureCacheController::destroy()
{
    for (const auto& [name, info] : std::exchange(_textures, {})) info.texture->dispose();
    Object::destroy();
}

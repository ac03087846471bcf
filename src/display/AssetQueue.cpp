#include "display/AssetQueue.h"

#include "base/DataError.h"
#include "base/Number.h"
#include "base/Timer.h"
#include "base/Trace.h"
#include "display/PictureLoad.h"

#include <filesystem>

namespace {
std::string extension(const std::string& address)
{
    return std::filesystem::path(address.substr(0, address.find('?'))).extension();
}

std::string assetName(const std::string& address)
{
    return std::filesystem::path(address.substr(0, address.find('?'))).stem();
}

bool isPicture(const std::string& address)
{
    const std::string kind = extension(address);
    return kind == ".png" || kind == ".jpg" || kind == ".jpeg";
}

/// Asks the server up to three times. A page waits for its pictures, so this happens at once, and not when the server
/// keeps silent.
void loadSurely(const std::string& address, Object* owner, std::function<void(LoadedPicture&)> done, int tries = 3)
{
    const auto begin = std::chrono::steady_clock::now();
    loadPicture(address, owner, [=](LoadedPicture& loaded) {
        const bool isSilent = std::chrono::steady_clock::now() - begin > 4s;
        if (loaded.error.empty() || !isWebAddress(address) || tries == 1 || isSilent) return done(loaded);
        loadSurely(address, owner, done, tries - 1);
    });
}
}

void AssetQueue::enqueue(const std::string& address)
{
    if (std::find(_queued.begin(), _queued.end(), address) == _queued.end()) _queued.push_back(address);
}

void AssetQueue::load(Object* owner, std::function<void(double)> progress)
{
    const auto batch = std::make_shared<Batch>();
    batch->progress = {owner, std::move(progress)};
    const auto addresses = std::exchange(_queued, {});
    batch->total = addresses.size();
    if (addresses.empty()) {
        after(0s, _loads, [batch] { batch->progress.finish(1); });
        return;
    }
    for (const auto& address : addresses) take(address, batch);
}

void AssetQueue::take(const std::string& address, const std::shared_ptr<Batch>& batch)
{
    const std::string name = assetName(address);
    if (isPicture(address)) {
        loadSurely(address, _loads, [this, name, batch](LoadedPicture& loaded) {
            if (loaded.error.empty())
                put(name, Texture::fromBitmap(std::move(loaded.bitmap)));
            else
                trace(loaded.error);
            finish(batch);
        });
        return;
    }
    loadData(address, _loads, [this, address, name, batch](LoadedFile& loaded) {
        if (!loaded.error.empty()) {
            trace(loaded.error);
        }
        else if (extension(address) == ".xml") {
            try {
                batch->atlases[name] = parseXml(loaded.data, address);
            }
            catch (const DataError& error) {
                trace(error.what());
            }
        }
        else {
            _bytes[name] = std::move(loaded.data);
        }
        finish(batch);
    });
}

void AssetQueue::finish(const std::shared_ptr<Batch>& batch)
{
    if (++batch->done < batch->total) return batch->progress(double(batch->done) / batch->total);
    for (const auto& [name, regions] : batch->atlases) cutRegions(name, regions);
    batch->progress.finish(1);
}

void AssetQueue::cutRegions(const std::string& name, const XmlNode& regions)
{
    const Ref<Texture> whole = texture(name);
    if (!whole) return;
    for (const auto& region : regions.children("SubTexture")) {
        const auto value = [&](const char* attribute) { return toNumber(region.attribute(attribute)); };
        put(region.attribute("name"),
            Texture::region(whole, {value("x"), value("y"), value("width"), value("height")}));
    }
}

void AssetQueue::put(const std::string& name, Ref<Texture> texture)
{
    if (const auto old = _textures.find(name); old != _textures.end()) old->second->dispose();
    _textures[name] = std::move(texture);
}

Ref<Texture> AssetQueue::texture(const std::string& name) const
{
    const auto found = _textures.find(name);
    return found == _textures.end() ? nullptr : found->second;
}

const std::string& AssetQueue::bytes(const std::string& name) const
{
    static const std::string none;
    const auto found = _bytes.find(name);
    return found == _bytes.end() ? none : found->second;
}

void AssetQueue::remove(const std::string& name)
{
    if (const auto texture = _textures.extract(name)) texture.mapped()->dispose();
    _bytes.erase(name);
}

void AssetQueue::purge()
{
    _loads->destroy();
    _loads = make<Object>();
    _queued.clear();
    for (const auto& [name, texture] : std::exchange(_textures, {})) texture->dispose();
    _bytes.clear();
}

void AssetQueue::destroy()
{
    purge();
    Object::destroy();
}

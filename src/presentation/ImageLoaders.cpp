#include "presentation/ImageLoaders.h"

#include <algorithm>

void ImageLoaders::loadByUrl(const std::string& url, Object* owner, ImageLoader::Function callback)
{
    std::erase_if(queuePath, [](const auto& loader) { return !loader->loading(); });
    const auto handOver = [this, call = Callback<Bitmap&>(owner, std::move(callback)),
                           awaited = true](Bitmap& picture) mutable {
        call(picture);
        const bool waiting = std::ranges::any_of(queuePath, [](const auto& loader) { return !loader->answered(); });
        if (std::exchange(awaited, false) && !waiting) _signalCompleteAll.dispatch();
    };
    queuePath.push_back(make<ImageLoader>(url, this, handOver, 3s));
}

void ImageLoaders::unload()
{
    for (const auto& loader : std::exchange(queuePath, {})) loader->unload();
    _signalCompleteAll.removeAll();
}

void ImageLoaders::destroy()
{
    unload();
    Object::destroy();
}

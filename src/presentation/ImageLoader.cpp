#include "presentation/ImageLoader.h"

#include "base/Trace.h"

namespace {
constexpr int triesBeforeStandIn = 3;

Bitmap standIn()
{
    Bitmap plain(100, 100);
    plain.fill(0xFF4A3A2C);
    return plain;
}
}

ImageLoader::ImageLoader(std::string url, Object* owner, Function onComplete, Seconds delayReload) :
    _url(std::move(url)), _onComplete(owner, std::move(onComplete)), _delayReload(delayReload)
{
    load();
}

void ImageLoader::load()
{
    _load = loadPicture(_url, this, [this](LoadedPicture& loaded) { take(loaded); });
}

void ImageLoader::take(LoadedPicture& loaded)
{
    if (loaded.error.empty()) {
        _answered = true;
        _onComplete.finish(loaded.bitmap);
        return;
    }
    trace("[ImageLoader error] ", loaded.error);
    ++_failCount;
    const bool again = isWebAddress(_url);
    if (!_answered && (!again || _failCount == triesBeforeStandIn)) {
        _answered = true;
        Bitmap plain = standIn();
        again ? _onComplete(plain) : _onComplete.finish(plain);
    }
    if (again && loading()) _retry = after(_delayReload, this, [this] { load(); });
}

void ImageLoader::unload()
{
    _onComplete.cut();
    _load.cut();
    cancelAndClear(_retry);
}

void ImageLoader::destroy()
{
    unload();
    Object::destroy();
}

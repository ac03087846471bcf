#pragma once

#include "base/Signal.h"
#include "presentation/ImageLoader.h"

/// Loads pictures side by side.
///
///     _pictures->loadByUrl("icon/icon48x48.png", this, [this](Bitmap& picture) { showPlayer(picture); });
class ImageLoaders : public Object {
public:
    /// Starts loading at once. What the function may get, and when, is as with an ImageLoader.
    void loadByUrl(const std::string& url, Object* owner, ImageLoader::Function callback);

    /// Stops all loads and forgets who waits for their end. The set can be used again.
    void unload();

    /// Raised when the last picture that was still awaited has been handed over.
    Signal<>& signalCompleteAll() { return _signalCompleteAll; }

    void destroy() override;

private:
    std::vector<Ref<ImageLoader>> queuePath;
    Signal<> _signalCompleteAll;
};

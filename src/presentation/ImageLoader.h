#pragma once

#include "base/Timer.h"
#include "display/Bitmap.h"
#include "display/PictureLoad.h"

/// Loads one picture from a file of the game or from an address.
///
/// Nobody waits for ever: a file that can't be read gives a plain picture instead, and so does an address after three
/// failures. The loader goes on asking the network, and the function gets the real picture if it still comes.
class ImageLoader : public Object {
public:
    using Function = std::function<void(Bitmap&)>;

    /// Starts at once; the function is called on a later frame and may take the picture's pixels.
    ImageLoader(std::string url, Object* owner, Function onComplete, Seconds delayReload = 2s);

    /// Stops everything. May be called twice, and from the function.
    void unload();

    bool answered() const { return _answered; } ///< the function has got a picture
    bool loading() const { return bool(_onComplete); }

    void destroy() override;

private:
    void load();
    void take(LoadedPicture& loaded);

    std::string _url;
    Callback<Bitmap&> _onComplete;
    Callback<LoadedPicture&> _load;
    Seconds _delayReload;
    TimerId _retry = 0;
    int _failCount = 0;
    bool _answered = false;
};

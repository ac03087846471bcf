#pragma once

#include "base/Signal.h"
#include "display/Bitmap.h"

#include <string>

/// A key that was pressed and that no text has used; of one held down, only the press. A listener that uses it says so.
struct KeyPress {
    enum Key { back, menu, search, enter, tab, other };
    Key key;
    bool shift = false; ///< is down, too
    bool handled = false;
};

/// What happens to the program as a whole. The application reports it; tests raise it by hand.
struct Device {
    static Device& instance();

    /// In the foreground again, or gone from it.
    Signal<> activated;
    Signal<> deactivated;
    bool active = true;

    Signal<KeyPress&> keyPressed;

    /// The device is held another way: "default", "rotatedLeft", "rotatedRight" or "upsideDown".
    Signal<const std::string&> orientationChanged;

    /// The graphics context was lost and is there again. Textures that restore themselves have been asked already.
    Signal<> graphicsRestored;

    /// Shows a page in the device's own browser. Returns false where there is none, as without a desktop.
    bool openAddress(const std::string& address);

    /// Never dims the screen, or lets it sleep again.
    void keepAwake(bool value = true);

    /// What the game shows at this moment, without the native stage; empty without a window.
    std::function<Bitmap()> picture = [] { return Bitmap(); };
};

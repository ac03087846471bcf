#pragma once

#include "base/Signal.h"
#include "display/Geometry.h"

#include <string>

/// A web page inside the game's window, above everything that the game draws.
///
/// The browser behind it is a library of its own, which main() installs; without one, or without a desktop, pages are
/// not supported and open() says so.
class WebView : public Object {
public:
    static bool supported();

    /// Opens an empty page at a place in device pixels, or returns null where pages are not supported.
    static Ref<WebView> open(const Rect& place);

    virtual void load(const std::string& address) = 0;
    virtual void place(const Rect& place) = 0;
    virtual Rect place() const = 0;

    /// A hidden page goes on living.
    virtual void visible(bool value) = 0;
    virtual void focus() = 0;

    /// Raised with the full address whenever the page goes to another one.
    Signal<const std::string&>& locationChanged() { return _locationChanged; }

    /// Installed by the browser's library: makes a page, and says whether it can.
    struct Browser {
        bool (*supported)() = nullptr;
        Ref<WebView> (*open)(const Rect& place) = nullptr;
        void (*work)() = nullptr; ///< lets the browser handle its events; called each frame
    };
    static Browser& browser();

private:
    Signal<const std::string&> _locationChanged;
};

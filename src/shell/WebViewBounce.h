#pragma once

#include "display/WebView.h"

/// The one web page that the game may show over its screens. Where pages are not supported, its operations leave a line
/// in the log and do nothing else.
class WebViewBounce : public Object {
public:
    static WebViewBounce& Instance();

    bool isSupported() const;

    /// Opens the page at a place of the screen, in device pixels.
    void Init(double x, double y, double w, double h);
    void LoadURL(const std::string& url);
    void Hide(bool isHide);
    void Reload();
    void Dispose();

    Signal<>& location_change() { return _location_change; }

private:
    WebViewBounce() = default;

    /// The open page; null, with a line in the log, when there is none.
    WebView* page(const char* operation) const;

    Ref<WebView> _page;
    std::string _location;
    Signal<> _location_change;
};

#include "shell/WebViewBounce.h"

#include "base/Trace.h"

WebViewBounce& WebViewBounce::Instance()
{
    static auto& instance = *new WebViewBounce; // outlives everything that may still close it at the end
    return instance;
}

bool WebViewBounce::isSupported() const
{
    if (!WebView::supported()) trace("WebviewBounce is not supported on this platform");
    return WebView::supported();
}

void WebViewBounce::Init(double x, double y, double w, double h)
{
    Dispose();
    _page = WebView::open({x, y, w, h});
    if (!page("Init")) return;
    _page->locationChanged().add(this, [this](const std::string& address) {
        _location = address;
        _location_change.dispatch();
    });
}

void WebViewBounce::LoadURL(const std::string& url)
{
    _location = url;
    if (auto* open = page("LoadURL")) open->load(url);
}

void WebViewBounce::Hide(bool isHide)
{
    if (auto* open = page("Hide")) open->visible(!isHide);
}

void WebViewBounce::Reload()
{
    if (auto* open = page("Reload")) open->load(_location);
}

void WebViewBounce::Dispose()
{
    if (const auto closing = std::exchange(_page, nullptr)) closing->destroy();
}

WebView* WebViewBounce::page(const char* operation) const
{
    if (!_page) trace(operation, " is not supported on this platform");
    return _page;
}

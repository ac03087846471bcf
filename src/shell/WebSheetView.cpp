#include "shell/WebSheetView.h"

void WebSheetView::openPage(const Rect& place)
{
    _web = WebView::open(place);
    if (!_web) return;
    _web->locationChanged().add(this, [this](const std::string& address) { locationChanged(address); });
    _web->load(_page);
    _web->focus();
}

void WebSheetView::movePage(const Rect& place)
{
    if (_web) _web->place(place);
}

void WebSheetView::ShowWebView(bool isShow)
{
    if (!_web) return;
    _web->visible(isShow);
    if (isShow) _web->focus();
}

void WebSheetView::destroy()
{
    if (_web) _web->destroy();
    UIView::destroy();
}

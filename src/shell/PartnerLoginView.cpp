#include "shell/PartnerLoginView.h"

void PartnerLoginView::openPage(const Rect& place)
{
    _web = WebView::open(place);
    if (!_web) return;
    _web->locationChanged().add(this, [this](const std::string& address) {
        if (const auto login = PartnerLogin::read(address, LOGIN_COMPLETE)) loginSignal.dispatch(*login);
    });
    _web->load(_page);
    _web->focus();
}

void PartnerLoginView::ShowWebView(bool isShow)
{
    if (!_web) return;
    _web->visible(isShow);
    if (isShow) _web->focus();
}

void PartnerLoginView::destroy()
{
    if (_web) _web->destroy();
    UIView::destroy();
}

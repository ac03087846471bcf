#include "shell/PartnerLoginView.h"

#include "kit/MainScreen.h"
#include "kit/UIScreen.h"

UIView* PartnerLoginView::initWithFrame(CGRect frame)
{
    const double scale = UIScreen::scale();
    const Rect& game = MainScreen::gameRectangle();
    _web = WebView::open({std::trunc(game.x * scale), std::trunc(game.y * scale), std::trunc(game.width * scale),
                          std::trunc(game.height * scale) - offsetHeight * scale * MainScreen::scale()});
    if (_web) {
        _web->locationChanged().add(this, [this](const std::string& address) {
            if (const auto login = PartnerLogin::read(address, LOGIN_COMPLETE)) loginSignal.dispatch(*login);
        });
        _web->load(_page);
        _web->focus();
    }
    return UIView::initWithFrame(frame);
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

#pragma once

#include "display/WebView.h"
#include "kit/UIView.h"

/// A sheet with a web page on it.
class WebSheetView : public UIView {
public:
    explicit WebSheetView(std::string page) : _page(std::move(page)) {}

    /// Opens the page at a place in device pixels.
    void openPage(const Rect& place);

    /// Moves the open page.
    void movePage(const Rect& place);

    /// The page lies above everything, so it has to go before the game can say anything.
    void ShowWebView(bool isShow);

    void destroy() override;

protected:
    /// Hears of every address to which the page goes.
    virtual void locationChanged(const std::string& /*address*/) {}

private:
    const std::string _page;
    Ref<WebView> _web;
};

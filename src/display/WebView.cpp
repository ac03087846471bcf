#include "display/WebView.h"

bool WebView::supported()
{
    return browser().supported && browser().supported();
}

Ref<WebView> WebView::open(const Rect& place)
{
    return supported() ? browser().open(place) : nullptr;
}

WebView::Browser& WebView::browser()
{
    static Browser installed;
    return installed;
}

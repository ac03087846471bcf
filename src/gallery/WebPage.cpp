#include "display/Stage.h"
#include "display/WebView.h"
#include "gallery/GalleryPage.h"

namespace {
/// Keeps the browser at its place on the page and closes it with the page.
struct Holder : Container {
    Rect place() const { return toStage().around({32, 60, 576, 640}); }
    void open()
    {
        web = WebView::open(place());
        if (web) Stage::game()->resized().add(this, [this] { web->place(place()); });
    }
    void destroy() override
    {
        if (web) web->destroy();
        Container::destroy();
    }
    Ref<WebView> web;
};

void fill(Container& page)
{
    const auto holder = page.addChild(make<Holder>());
    holder->open();
    if (!holder->web) {
        page.addChild(gallery::caption("Web pages need a desktop", 32, 0));
        return;
    }
    page.addChild(gallery::caption("A page of the browser, inside the game's window", 32, 0));
    holder->web->load("data:text/html,<body style='background:%23302050;color:white;font:24px sans-serif'>"
                      "<h1>News</h1><p>The tide is rising.</p><a style='color:gold' href='about:blank'>Leave</a>");
}

const GalleryPage webPage("Web page", fill);
}

#include "shell/WebSheetViewController.h"

#include "display/TextField.h"
#include "kit/MainScreen.h"
#include "kit/UICalloutViewController.h"
#include "presentation/ArdentImageButton.h"
#include "presentation/Bigasset.h"

void WebSheetViewController::loadView()
{
    _sheet = makeSheet();
    _sheet->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    view(_sheet->initWithFrame({640, 910}));
    addCloseButton();

    _sheet->openPage(pagePlace());
    Stage::game()->resized().add(this, [this] { _sheet->movePage(pagePlace()); });
}

// Also while the sheet is still on its way up.
Rect WebSheetViewController::pagePlace()
{
    constexpr double offsetHeight = 60; // room for the close button
    const auto [width, height] = MainScreen::FRAME_FIX;
    return calloutViewController()->view()->toStage().around({0, 0, width, height - offsetHeight});
}

void WebSheetViewController::addCloseButton()
{
    const auto closeBtn = _sheet->addChild(make<ArdentImageButton>());
    closeBtn->initWithTexture(Bigasset::red_tab_2way_arrow);
    closeBtn->moveTo((MainScreen::FRAME_FIX.width - closeBtn->width()) / 2, 910);
    closeBtn->touchResponder()->addEventListener(UITouchEvent::TOUCH_TAB, this, [this] { closeHandler(); });

    const auto label = _sheet->addChild(
        make<TextField>(closeBtn->width(), closeBtn->height(), "Close", "FuturaX", 32, 0xFFFFFF, true));
    label->moveTo(closeBtn->x(), closeBtn->y());
    label->touchable(false);
}

void WebSheetViewController::slideOff()
{
    _sheet->ShowWebView(false);
    calloutViewController()->slideOff(this);
}

#include "shell/PartnerLoginViewController.h"

#include "display/TextField.h"
#include "kit/MainScreen.h"
#include "kit/UICalloutViewController.h"
#include "model/ApplicationCommands.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentImageButton.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

void PartnerLoginViewController::loadView()
{
    _sheet = makeView();
    _sheet->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    _sheet->loginSignal.addOnce(this, [this](const PartnerLogin& login) { completeLogin(login); });
    view(_sheet->initWithFrame({640, 910}));
    addCloseButton();

    // The page stands at its place while the sheet is still on its way up.
    constexpr double offsetHeight = 60; // room for the close button
    const auto [width, height] = MainScreen::FRAME_FIX;
    _sheet->openPage(calloutViewController()->view()->toStage().around({0, 0, width, height - offsetHeight}));
}

void PartnerLoginViewController::addCloseButton()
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

void PartnerLoginViewController::completeLogin(const PartnerLogin& login)
{
    _sheet->ShowWebView(false);
    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    const auto request =
        make<TenlioLoginAPI>(login.game, login.sid, login.id, login.website, login.time, login.key, serverVersion);
    request->onComplete(this, [this, request = request.get()] { parseAPI(request->ud); });
    request->onError(this, [this](const APIErrorEvent& error) { errorHandle(error); });
    request->load();
}

void PartnerLoginViewController::parseAPI(Ref<UserData> player)
{
    ArdentideUtil::hideSpinner();
    calloutViewController()->slideOff(this);
    make<LoginCompletedCommand>(std::move(player))->exec();
}

void PartnerLoginViewController::errorHandle(const APIErrorEvent& error)
{
    ArdentideUtil::hideSpinner();
    ArdentideUtil::alert(error.errorMessage);
    onComplete();
}

void PartnerLoginViewController::closeHandler()
{
    _sheet->ShowWebView(false);
    calloutViewController()->slideOff(this);
    onComplete();
}

#include "menu/popups/PopupBuyBottleViewController.h"

#include "api/ShopAPI.h"
#include "base/Text.h"
#include "menu/popups/PopupBuyBottleView.h"
#include "model/WordDataManager.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "shell/GoogleAnalyticsManager.h"

void PopupBuyBottleViewController::loadView()
{
    auto* const popup = fillScreen<PopupBuyBottleView>();
    _isLife ? popup->addLifeBottleText() : popup->addEnergyBottleText();
    popup->okTouch->clickNext(this, [this] { buy(); });
    popup->cancelTouch->clickBack(this, [this] { close(); });
}

void PopupBuyBottleViewController::buy()
{
    const auto& words = WordDataManager::WordCode;
    if (UserData::getInstance()->gems() < 1) return answer(words.notenounggem);

    GoogleAnalyticsManager::core().TrackEvent("buy", "bottle", _isLife ? "life" : "energy", true);
    const std::string thanks = str(words.yougot, " 1 ", _isLife ? words.lifebottle : words.energybottle, "!");
    const auto request = make<ShopAPI>(_isLife ? "life_bottle" : "energy_bottle");
    request->onComplete(this, [this, thanks] {
        _onComplete.finish();
        answer(thanks);
    });
    request->load();
}

void PopupBuyBottleViewController::answer(const std::string& text)
{
    calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(text));
    close();
}

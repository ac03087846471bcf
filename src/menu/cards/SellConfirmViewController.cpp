#include "menu/cards/SellConfirmViewController.h"

#include "api/SellCardAPI.h"
#include "menu/cards/SellConfirmView.h"
#include "model/UserData.h"
#include "presentation/ArdentideUtil.h"
#include "shell/GoogleAnalyticsManager.h"

void SellConfirmViewController::loadView()
{
    auto* const popup = fillScreen<SellConfirmView>();
    popup->addBg(_selectedCard, _gold);
    popup->confirmTouch->clickNext(this, [this] { connectSellCardAPI(); });
    popup->cancelTouch->clickBack(this, [this] { close(); });
}

void SellConfirmViewController::connectSellCardAPI()
{
    GoogleAnalyticsManager::core().TrackEvent("card", "sell", "confirm", true);
    std::vector<int> ids;
    for (const auto& card : _selectedCard) ids.push_back(card->userCardID);
    const auto request = make<SellCardAPI>(ids);
    request->onComplete(this, [this] {
        for (const auto& card : _selectedCard) UserData::getInstance()->removeCard(card->userCardID);
        close(_selectFunction);
    });
    request->onError(this, [](const APIErrorEvent& error) { ArdentideUtil::alert(error.errorMessage); });
    request->load();
}

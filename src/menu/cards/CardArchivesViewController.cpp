#include "menu/cards/CardArchivesViewController.h"

#include "api/PlayerCardArcivesAPI.h"
#include "menu/cards/CardDetailViewController.h"
#include "model/GameMetaData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

#include <set>

void CardArchivesViewController::loadView()
{
    _cardArchivesView = make<CardArchivesView>();
    showGrid(_cardArchivesView, 175);
}

void CardArchivesViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    showNavigationBar(WordDataManager::WordCode.cardgallery, true, {this, [this] { popView(); }});
    BaseCardViewController::transitionIn(std::move(completed), viewDidJustAdded);
}

void CardArchivesViewController::viewDidAppear(bool animated)
{
    if (!std::exchange(_dataLoaded, true)) loadArchive();
    BaseCardViewController::viewDidAppear(animated);
}

void CardArchivesViewController::loadArchive()
{
    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    const auto request = make<PlayerCardArcivesAPI>();
    request->onComplete(this, [this, request = request.get()] {
        ArdentideUtil::hideSpinner();
        showCards(request->playerCards);
    });
    request->onError(this, [this](const APIErrorEvent& error) {
        ArdentideUtil::hideSpinner();
        ArdentideUtil::alert(error.errorMessage, {this, [this] { popView(); }});
    });
    request->load();
}

void CardArchivesViewController::showCards(const std::vector<int>& owned)
{
    _cardArchivesView->cancelDelay();
    const std::set<int> known(owned.begin(), owned.end());
    for (const CardData& card : GameMetaData::cardDataByID()) {
        const int id = card.cardDataID;
        const std::string number = str("No. ", id);
        if (!known.contains(id)) {
            _cardArchivesView->addImageCardWithText(make<ImageIcon>(Bigasset::icon_normol_bg, number));
            continue;
        }
        const auto icon = cardIcon(id, number);
        icon->touch->clickNext(this, [this, id] { showDetail(id); });
        _cardArchivesView->addImageCardWithText(icon);
    }
}

void CardArchivesViewController::showDetail(int cardDataID)
{
    CardDetailViewController::showOver(this, UserCard::fresh(cardDataID));
}

#include "menu/social/AddCardViewController.h"

#include "api/AddCardAPI.h"
#include "kit/UICalloutViewController.h"
#include "menu/cards/CardDetailViewController.h"
#include "menu/cards/LongPress.h"
#include "model/GameMetaData.h"
#include "presentation/PopupConfirmWithOKViewController.h"

void AddCardViewController::loadView()
{
    const auto grid = make<ImageIconListView>();
    showGrid(grid);
    for (const CardData& data : GameMetaData::cardDataByID()) {
        const int id = data.cardDataID;
        const auto icon = cardIcon(id, str("No. ", id));
        icon->touch->click(this, [this, id] { add(id); });
        make<LongPress>(icon->touch, 300ms, 0)->held(this, [this, id] {
            CardDetailViewController::showOver(this, UserCard::fresh(id));
        });
        grid->addImageCardWithText(icon);
    }
}

void AddCardViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    showNavigationBar("Add Card", true, {this, [this] { popView(); }});
    BaseCardViewController::transitionIn(std::move(completed), viewDidJustAdded);
}

void AddCardViewController::add(int cardDataID)
{
    const auto request = make<AddCardAPI>(std::vector(3, cardDataID), 2);
    request->onComplete(this, [this] {
        calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>("Card add completed"));
    });
    request->load();
}

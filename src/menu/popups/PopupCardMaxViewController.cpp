#include "menu/popups/PopupCardMaxViewController.h"

#include "api/ShopAPI.h"
#include "menu/pages/PageModel.h"
#include "menu/popups/PopupCardMaxView.h"
#include "model/Goods.h"
#include "model/WordDataManager.h"
#include "presentation/PopupConfirmWithOKViewController.h"

void PopupCardMaxViewController::loadView()
{
    auto* const popup = fillScreen<PopupCardMaxView>();
    popup->add1LineText(_str2.empty() ? _str1 : _str1 + "\n" + _str2, popup->frame().width, 377);
    popup->okTouch->clickNext(this, [this] { okTouchFunction(); });
    popup->cancelTouch->clickBack(this, [this] { cancelTouchFunction(); });
}

void PopupCardMaxViewController::okTouchFunction()
{
    const UserData& player = *UserData::getInstance();
    if (player.gems() <= 0) return refuse(WordDataManager::WordCode.notenounggem);
    if (player.bagslot() >= goods::largestBag) return refuse(WordDataManager::WordCode.yourbagslotlimit);
    buySlots();
}

void PopupCardMaxViewController::refuse(const std::string& reason)
{
    calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(reason));
    close();
    _ok.finish();
}

void PopupCardMaxViewController::buySlots()
{
    const auto goOn = [this] {
        _ok.finish();
        close();
    };
    const auto request = make<ShopAPI>("bag_slot");
    request->onComplete(this, [this, goOn] {
        calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(
            WordDataManager::WordCode.yourbagslotincrease + "!!", nullptr, Callback<>(this, goOn)));
    });
    request->load();
}

void PopupCardMaxViewController::cancelTouchFunction()
{
    close();
    if (_cancel)
        _cancel.finish();
    else
        PageModel::getInstance().changePage(PageModel::PAGE_INVENTORY);
}

#include "menu/popups/PopupExpandBagSlotsViewController.h"

#include "api/ShopAPI.h"
#include "menu/popups/PopupExpandBagSlotsView.h"
#include "model/Goods.h"
#include "model/WordDataManager.h"
#include "presentation/PopupConfirmWithOKViewController.h"

Ref<UIViewController> PopupExpandBagSlotsViewController::offer(Callback<> onCompleteFunction)
{
    if (UserData::getInstance()->bagslot() >= goods::largestBag)
        return make<PopupConfirmWithOKViewController>(WordDataManager::WordCode.yourbagslotlimit);
    return make<PopupExpandBagSlotsViewController>(std::move(onCompleteFunction));
}

void PopupExpandBagSlotsViewController::loadView()
{
    auto* const popup = fillScreen<PopupExpandBagSlotsView>();
    popup->okTouch->clickNext(this, [this] { buy(); });
    popup->cancelTouch->clickBack(this, [this] { close(); });
}

void PopupExpandBagSlotsViewController::buy()
{
    const auto& words = WordDataManager::WordCode;
    const UserData& player = *UserData::getInstance();
    const auto tell = [presenter = Weak(calloutViewController())](const std::string& text) {
        if (presenter) presenter->slideUp(make<PopupConfirmWithOKViewController>(text));
    };
    if (player.gems() <= 0)
        tell(words.notenounggem);
    else {
        const auto request = make<ShopAPI>("bag_slot");
        request->onComplete(nullptr, [tell, onComplete = _onComplete]() mutable {
            tell(WordDataManager::WordCode.yourbagslotincrease + "!");
            onComplete.finish();
        });
        request->load();
    }
    close();
}

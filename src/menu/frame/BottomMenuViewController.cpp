#include "menu/frame/BottomMenuViewController.h"

#include "menu/pages/PageMeasures.h"
#include "menu/pages/PageModel.h"
#include "model/ArdentGameNotification.h"
#include "model/UserData.h"

void BottomMenuViewController::loadView()
{
    const auto menu = make<BottomMenuView>();
    menu->initWithFrame({PageMeasures::PAGE_RECT.width, PageMeasures::BOTTOM_HEIGHT});
    view(menu);

    const auto leadTo = [this](TouchComposerWithSound* button, std::string_view pageID) {
        button->clickNext(this, [pageID] { PageModel::getInstance().changePage(pageID); });
    };
    leadTo(menu->myPageTouch, PageModel::PAGE_MY_PAGE);
    leadTo(menu->troopTouch, PageModel::PAGE_MANAGE_TROOP);
    leadTo(menu->manageTouch, PageModel::PAGE_INVENTORY);
    leadTo(menu->worldTouch, PageModel::PAGE_WORLD);
    leadTo(menu->shopTouch, PageModel::PAGE_SHOP);
    leadTo(menu->socialTouch, PageModel::PAGE_SOCIAL);
    leadTo(menu->menuTouch, PageModel::PAGE_MENU);
}

void BottomMenuViewController::updateNumberOnSocialByAPI(int chat, int gift, int friendRequest)
{
    menuView()->updateNumberOnSocial(chat + gift + friendRequest);
}

void BottomMenuViewController::updateNumberOnSocialByData()
{
    if (const auto* player = UserData::getInstance())
        updateNumberOnSocialByAPI(ArdentGameNotification::getInstance().chatNotic, player->gifts_number,
                                  player->friendsRequest);
}

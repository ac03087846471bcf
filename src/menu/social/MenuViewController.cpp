#include "menu/social/MenuViewController.h"

#include "api/AddCoinAPI.h"
#include "api/AddEnergyBottle.h"
#include "api/AddGems.h"
#include "api/AddLifeBottle.h"
#include "api/ChangeEnergyAPI.h"
#include "api/ResetPlayerAPI.h"
#include "menu/cards/CardArchivesViewController.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/pages/ListPageView.h"
#include "menu/social/AddCardViewController.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentideSetting.h"
#include "model/UserData.h"
#include "model/UserStatus.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/SettingOptionViewController.h"

void MenuViewController::loadView()
{
    const auto list = make<ListPageView>();
    showBelowTitle(list);
    if (UserData::getInstance()->status == UserStatus::GM) addGameMasterRows(*list);
    addRows(*list);
}

void MenuViewController::addGameMasterRows(ListPageView& list)
{
    const auto add = [&](const char* label, auto action, const Ref<Texture>& icon = Bigasset::icon_helmet) {
        list.addButton(icon, label)->click(this, action);
    };
    add("GM : Add Energy +2", [] { make<ChangeEnergyAPI>(2)->load(); });
    add("GM : Use Energy -2", [] { make<ChangeEnergyAPI>(-2)->load(); });
    add("GM : Add Card", opens<AddCardViewController>());
    add("GM : Add 2000 Coin", [] { make<AddCoinAPI>(2000)->load(); });
    add("GM : Add 10 Gems", [] { make<AddGems>(10)->load(); });
    add("GM : Add 2 Energy Bottles", [] { make<AddEnergyBottle>(2)->load(); });
    add("GM : Add 2 Life Bottles", [] { make<AddLifeBottle>(2)->load(); });
    add(
        "GM : Reset Game !!", [] { make<ResetPlayerAPI>()->load(); }, Bigasset::icon_reset);
}

void MenuViewController::addRows(ListPageView& list)
{
    const auto& words = WordDataManager::WordCode;
    const auto add = [&](const Ref<Texture>& icon, const std::string& label, auto action) {
        list.addButton(icon, label, MenuItemView::BG_LIST_TYPE_B)->clickNext(this, action);
    };
    add(Bigasset::icon_guidance, words.gameguide, [] {
        const auto& language = WordDataManager::core().language();
        ArdentideUtil::openAddress(ArdentideSetting::baseURL + "page/guide?lang=" + language);
    });
    add(Bigasset::icon_gallery, words.cardgallery, opens<CardArchivesViewController>());
    add(Bigasset::icon_settings, words.gamesetting, [this] {
        calloutViewController()->slideUp(
            make<SettingOptionViewController>(true, Callback<>(), Callback<>(this, [this] { completeSetting(); })));
    });
    add(Bigasset::icon_logout, words.logout, [this] { make<LogoutCommand>(this, "User logout")->exec(); });
}

// All texts are in another language now.
void MenuViewController::completeSetting()
{
    navigation->uiController()->bottomMenuViewController->loadTexture();
    replaceWith(make<MenuViewController>());
}

std::string MenuViewController::title() const
{
    return WordDataManager::WordCode.option;
}

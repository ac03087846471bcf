#include "menu/Menu.h"

#include "base/Settings.h"
#include "menu/cards/CardDetailViewController.h"
#include "menu/cards/InventoryPageViewControll.h"
#include "menu/cards/ManageTroopViewController.h"
#include "menu/cards/SellCardViewController.h"
#include "menu/duel/DualRankingViewController.h"
#include "menu/hub/MainSettingViewController.h"
#include "menu/pages/MenuPages.h"
#include "menu/pages/PageModel.h"
#include "menu/quests/EndBattleViewController.h"
#include "menu/quests/QuestLevelListViewController.h"
#include "menu/shop/ShopViewController.h"
#include "menu/shop/TestStore.h"
#include "menu/social/MenuViewController.h"
#include "menu/social/MyPageViewController.h"
#include "menu/social/NEWSPageViewController.h"
#include "menu/social/SocialPageViewController.h"
#include "model/Module.h"
#include "presentation/SingleCardIconHold.h"
#include "shell/MainAppViewController.h"

void addMenu()
{
    MainAppViewController::addModule(
        Module::MODULE_SETTING, [](const Value& pageID) { return make<MainSettingViewController>(pageID.toText()); });
    constexpr PageRule cards{.showsCards = true};
    MenuPages::add<InventoryPageViewControll>(PageModel::PAGE_INVENTORY, cards);
    MenuPages::add<SellCardViewController>(PageModel::PAGE_SELL_CARDS, cards);
    MenuPages::add<ManageTroopViewController>(PageModel::PAGE_MANAGE_TROOP, cards);

    MenuPages::add<ShopViewController>(PageModel::PAGE_SHOP);
    // Until the game comes to a device with a store.
    if (settings::text("teststore") != "missing") StoreBilling::installed() = make<TestStore>();

    MenuPages::add<MyPageViewController>(PageModel::PAGE_MY_PAGE, cards);
    MenuPages::add<SocialPageViewController>(PageModel::PAGE_SOCIAL);
    MenuPages::add<NEWSPageViewController>(PageModel::PAGE_NEWS);
    MenuPages::add<MenuViewController>(PageModel::PAGE_MENU);

    MenuPages::add<DualRankingViewController>(PageModel::PAGE_DUEL);

    constexpr PageRule quest{.waitsForStoneBar = false, .leadsToQuest = true, .showsCards = true};
    MenuPages::add<QuestLevelListViewController>(PageModel::PAGE_QUEST, quest, [](const Value& seriesID) {
        return make<QuestLevelListViewController>(seriesID.toInt());
    });
    MenuPages::add<QuestEventListViewController>(PageModel::PAGE_GOD_LEGACY, quest);
    MenuPages::add<EndBattleViewController>(PageModel::PAGE_END_BATTLE, {.waitsForStoneBar = false, .animated = false});

    SingleCardIconHold::makeCardDetail = [](Ref<UserCard> card, Callback<> onClose) {
        return make<CardDetailViewController>(std::move(card), std::move(onClose));
    };
}

#include "gallery/GalleryPage.h"
#include "menu/pages/ExpBarController.h"
#include "menu/pages/ExpVBarController.h"
#include "menu/pages/ListPageView.h"
#include "menu/pages/NavigationBar.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

namespace {
/// What the menu's pages are made of: a title, rows that slide in, experience that grows.
void fill(Container& page)
{
    const auto& words = WordDataManager::WordCode;
    const auto title = page.addChild(make<NavigationBar>(true, true));
    title->changeLabelByString(words.battleresult);
    title->y(20);

    const auto gauge = page.addChild(make<ExpBarController>(true));
    gauge->moveTo(40, 110);
    gauge->initExpBar(40, 100, 5);
    gauge->setExpRecive(80, 100, 7, {});
    const auto card = page.addChild(make<ExpVBarController>(440));
    card->moveTo(110, 150);
    card->initExpBar(40, 100, 5);
    card->setExpRecive(70, 100, 7, 50);

    const auto list = page.addChild(make<ListPageView>());
    list->initWithFrame({640, 560});
    list->clipsToBounds(true);
    list->y(250);
    using Atlas = Bigasset;
    list->addButton(Atlas::icon_friend, words.invitefriend, MenuItemView::BG_LIST_TYPE_A, make<Image>(Atlas::tag_new));
    list->addButton(Atlas::icon_gift_gold, words.dailyloginreward, MenuItemView::BG_LIST_TYPE_B);
    for (int i = 0; i < 3; ++i) list->addButton(Atlas::icon_energybottle, words.energybottle);
    list->addButton({}, words.inventory);
}

const GalleryPage bars("Menu bars", fill);
}

#include "menu/cards/InventoryPageView.h"

#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

Ref<TouchComposerWithSound> InventoryPageView::addSellButton()
{
    const auto button = make<Container>();
    button->name("sell");
    const auto background = button->addChild(make<Image>(Bigasset::btn_to_left));
    const double width = background->width(), height = background->height();
    const auto coin = button->addChild(make<Image>(Bigasset::battle_iconstatus_coin));
    coin->moveTo(25, (height - coin->height()) / 2);
    const auto label = button->addChild(
        make<TextField>(90, 50, WordDataManager::WordCode.sell, WordDataManager::CorrectFont("Kozuka"), 22, 0xFFFFFF));
    label->autoScale(true);
    label->moveTo(width / 2 + 20 - 45, height / 2 - 3 - 25);
    button->moveTo(frame().width - width, 550);
    addChild(button);
    return make<TouchComposerWithSound>(button)->initAsAlphaButtonWithSound();
}

#include "menu/popups/PopupGoodsView.h"

#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

void PopupGoodsView::addBuyButtons()
{
    addButtons(WordDataManager::WordCode.buy, WordDataManager::WordCode.cancel, 550);
}

void PopupGoodsView::addGoods(const Goods& goods)
{
    const auto sheet = make<BG9Slide>(250, make<Image>(goods.icon), BG9Slide::WITH_JEWEL_DOWN);
    sheet->initWithQuad(230, 10);
    bg = addChild(sheet);
    bg->moveTo((frame().width - bg->bg_width()) / 2, 280);

    const auto picture = addChild(make<Image>(goods.picture));
    picture->moveTo(90, 320);
    const auto price = addChild(make<Image>(Bigasset::white_bar));
    price->moveTo(picture->x() + (picture->width() - price->width()) / 2,
                  picture->y() + picture->height() - 10 - price->height() / 2);
    addChild(make<Image>(Bigasset::miniicon_gem))->moveTo(price->x(), price->y());
    addChild(make<TextField>(price->width(), price->height(), "1 Gem", "Kozuka", 22, darkBrown))
        ->moveTo(price->x(), price->y());

    const std::string font = WordDataManager::CorrectFont("Kozuka");
    addChild(make<TextField>(300, 50, goods.name, font, 28, darkBrown, true))->moveTo(420 - 150, 310);
    const auto description = addChild(make<TextField>(310, 130, "  " + goods.description, font, 22, darkBrown));
    description->hAlign(HAlign::left);
    description->moveTo(270, goods.descriptionY);
}

/*
 * Lays out one promotion as a scrolling page: its picture, a block of text and a grid of the cards
 * it names. The text and cards are placed at once, without waiting for the picture, which the
 * loader's handler adds. A long press on a card opens its details.
 */
#include "menu/social/NewsInfoPageViewController.h"

#include "base/Number.h"
#include "base/Text.h"
#include "display/TextField.h"
#include "menu/cards/LongPress.h"
#include "menu/social/NEWSPageViewController.h"
#include "model/WordDataManager.h"
#include "presentation/Cardasset.h"
#include "presentation/SingleCardIconHold.h"

namespace {
constexpr double pageWidth = 640, cell = 110;
constexpr int inRow = 5;
}

void NewsInfoPageViewController::loadView()
{
    const auto& words = WordDataManager::WordCode;
    const auto page = make<UIScrollView>();
    showBelowTitle(page);

    _picture = make<ImageLoader>(_promotion.image, this, [page = page.get()](Bitmap& picture) {
        const auto image = page->addContent(make<Image>(Texture::fromBitmap(picture)));
        // A width of 600 leaves a margin of 20 on both sides of the page.
        image->scale(600 / image->width());
        image->moveTo(20, 20);
    });
    const auto text =
        page->addContent(make<TextField>(pageWidth - 80, 100,
                                         str(words.topic, " : ", _promotion.name, "\n\n", words.date, " : ",
                                             _promotion.date, "\n\n", words.description, " : \n", _promotion.info),
                                         WordDataManager::CorrectFont("Kozuka"), 22, 0xFFFFFF));
    text->autoSize(AutoSize::height);
    text->hAlign(HAlign::left);
    text->vAlign(VAlign::top);
    text->touchable(false);
    // A fixed position, so the text does not depend on the height of the picture.
    text->moveTo(40, 320);
    // The height is read after the automatic sizing was set and the text given, so the cards begin
    // 40 below the text however long it is.
    addCards(*page, text->y() + text->height() + 40);
}

void NewsInfoPageViewController::addCards(UIScrollView& page, double y)
{
    int place = 0;
    for (const auto& entry : split(_promotion.cardinfo, ',')) {
        const auto card = UserCard::fresh(toInt(entry));
        if (!card->cardData()) continue; // no card of this version

        const auto picture = page.addContent(make<Image>(Cardasset::getTextureByID(card->cardDataID())));
        // Five cells of 110 take 550 of 640, which leaves 45 at the left. Place 7 is column 2 of
        // row 1: x is 45 + 220 = 265, and y is one cell lower. The division must stay one of
        // integers to give whole rows.
        picture->moveTo((pageWidth - inRow * cell) / 2 + place % inRow * cell, y + place / inRow * cell);
        // Counted only for cards that are shown, so a skipped id leaves no gap in the grid.
        ++place;
        const auto detail = make<SingleCardIconHold>(card, nullptr, &page, this);
        const auto touch = make<TouchComposerWithSound>(picture)->initAsAlphaButtonWithSound();
        make<LongPress>(touch, 300ms)->held(this, [detail] { detail->callCardDetailFunction(); });
    }
}

void NewsInfoPageViewController::destroy()
{
    if (_picture) _picture->destroy();
    TitledPageViewController::destroy();
}

std::string NewsInfoPageViewController::title() const
{
    return WordDataManager::WordCode.detail;
}

// The news may have changed meanwhile.
void NewsInfoPageViewController::back()
{
    // Goes to a new page instead of popping, because an existing news page makes its request only
    // once.
    goTo(make<NEWSPageViewController>());
}

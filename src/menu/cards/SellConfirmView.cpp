#include "menu/cards/SellConfirmView.h"

#include "base/Text.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

#include <algorithm>

namespace {
constexpr int columns = 5;
}

void SellConfirmView::addBg(const SortCard::Cards& cards, int gold)
{
    const auto& words = WordDataManager::WordCode;
    const bool isHigh = cards.size() > columns;
    const double width = frame().width, top = 282;
    const auto offer = addChild(make<Container>());
    const auto sheet = offer->addChild(
        make<BG9Slide>(isHigh ? 428 : 320, make<Image>(Bigasset::icon_gift_gold), BG9Slide::WITH_JEWEL_DOWN));
    sheet->initWithQuad(isHigh ? 400 : 290, 0);
    sheet->moveTo((width - sheet->bg_width()) / 2, top);
    const bool isEnglish = WordDataManager::core().language() == WordDataManager::ENGLISH;
    const std::string question = ArdentideUtil::addCommaOnText(
        str(words.areyousuretosellthosecard, " ", gold, " ", words.gold, isEnglish ? "s?" : "?"));
    const auto text =
        offer->addChild(make<TextField>(520, 100, question, WordDataManager::CorrectFont("Kozuka"), 24, darkBrown));
    text->autoScale(true);
    text->moveTo((width - 520) / 2, top + 42);
    offer->flatten();
    addCards(cards);

    const auto confirm = redButton(words.confirm), cancel = yellowButton(words.cancel);
    add2Button(confirm, cancel, width, isHigh ? 660 : 550);
    confirm->name("confirm");
    confirmTouch = make<TouchComposerWithSound>(confirm)->initAsAlphaButtonWithSound();
    cancelTouch = make<TouchComposerWithSound>(cancel)->initAsAlphaButtonWithSound();
}

void SellConfirmView::addCards(const SortCard::Cards& cards)
{
    constexpr double across = 105, down = 110, size = 100, top = 435;
    const int count = int(cards.size());
    for (int i = 0; i < count; ++i) {
        const int row = i / columns, inRow = std::min(columns, count - row * columns);
        const double left = (frame().width - (inRow - 1) * across - size) / 2;
        const auto picture = addChild(make<Image>(Cardasset::getTextureByID(cards[i]->cardDataID())));
        picture->moveTo(left + across * (i % columns), top + down * row);
    }
}

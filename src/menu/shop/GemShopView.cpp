#include "menu/shop/GemShopView.h"

#include "model/ArdentideSetting.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/PopupBaseView.h"
#include "presentation/StyledLabel.h"

namespace {
constexpr std::uint32_t darkBrown = 0x544627;
constexpr double sheetY = 150, packsY = 340, cellWidth = 172, cellHeight = 184;

Ref<TextField> addField(Container& to, const std::string& text, const std::string& font, double size, const Rect& place)
{
    const auto field = to.addChild(make<TextField>(place.width, place.height, text, font, size, darkBrown));
    field->autoScale(true);
    field->moveTo(place.x, place.y);
    return field;
}

// The price's place in the question, on its bar.
constexpr Rect question{40, 280, 560, 250}, picturePlace{90, 320, 159, 171};
constexpr Rect barPlace{picturePlace.x + 5, picturePlace.y + 146, 150, 30};
}

UIView* GemShopView::initWithFrame(CGRect frame)
{
    const auto sheet =
        make<BG9Slide>(590, make<Image>(Bigasset::icon_buy1gems), BG9Slide::WITH_JEWEL_DOWN)->initWithQuad(400, 170);
    const double middle = frame.width / 2;
    addChild(Ref(sheet))->moveTo(middle - sheet->bg_width() / 2, sheetY);

    const auto title = addChild(make<StyledLabel>("GEM", 1, StyledLabel::STYLE_TRAJANPRO_BROWN));
    title->setAlignToCenter();
    title->moveTo(middle, sheetY + 40);
    const std::string font = WordDataManager::CorrectFont("Kozuka");
    addField(*this, WordDataManager::WordCode.gemdiscription, font, 20, {middle - 250, sheetY + 84, 500, 80});

    const auto cancel = PopupBaseView::yellowButton(WordDataManager::WordCode.cancel);
    addChild(cancel)->moveTo(middle - cancel->width() / 2, 772);
    cancleTouch = make<TouchComposerWithSound>(cancel)->initAsAlphaButtonWithSound();
    return UIView::initWithFrame(frame);
}

Ref<TouchComposerWithSound> GemShopView::addButtonWithIcon(const std::string& name)
{
    const std::array pictures{Bigasset::buy_gem_1,  Bigasset::buy_gem_5,  Bigasset::buy_gem_10,
                              Bigasset::buy_gem_20, Bigasset::buy_gem_50, Bigasset::buy_gem_100};
    const int column = _packCount % 3, row = _packCount / 3;
    const auto& pack = goods::packs(ArdentideSetting::SERVER_ZONE)[_packCount];

    const auto button = addChild(make<Container>());
    button->name(str("pack", _packCount + 1));
    const auto picture = button->addChild(make<Image>(pictures[_packCount]));
    picture->moveTo((cellWidth - picture->width()) / 2, 28);
    const auto bar = button->addChild(make<Image>(Bigasset::white_bar));
    bar->moveTo((cellWidth - bar->width()) / 2, 142);
    button->addChild(make<Image>(Bigasset::text_dollar))->moveTo(bar->x() + 28, bar->y());
    addField(*button, pack.price, "FuturaX", 22, {bar->x() + 50, bar->y(), 76, bar->height()});
    addField(*button, name, "FuturaX", 24, {0, 0, cellWidth, 28});
    button->flatten();

    ++_packCount;
    button->moveTo(320 + (column - 1.5) * cellWidth, packsY + row * cellHeight);
    return make<TouchComposerWithSound>(button)->initAsAlphaButtonWithSound();
}

Ref<Node> GemShopView::addSprite(Texture* textureHead, Texture* textureImg, Texture* textureInBar)
{
    const auto all = make<Container>();
    const auto sheet = make<BG9Slide>(question.height, make<Image>(textureHead), BG9Slide::WITH_JEWEL_DOWN);
    sheet->initWithQuad(230, 10);
    all->addChild(sheet)->moveTo(question.x, question.y);
    all->addChild(make<Image>(textureImg))->moveTo(picturePlace.x, picturePlace.y);
    all->addChild(make<Image>(Bigasset::white_bar))->moveTo(barPlace.x, barPlace.y);
    all->addChild(make<Image>(textureInBar))->moveTo(barPlace.x + 28, barPlace.y);
    return all;
}

Ref<Node> GemShopView::addText(const std::string& barStr, const std::string& headStr, const std::string& bodyStr)
{
    const auto all = make<Container>();
    addField(*all, barStr, WordDataManager::CorrectFont("FuturaX"), 22,
             {barPlace.x + 50, barPlace.y, 76, barPlace.height});
    const auto head = all->addChild(make<StyledLabel>(headStr, 0.9, StyledLabel::STYLE_TRAJANPRO_BROWN));
    head->setAlignToCenter();
    head->moveTo(420, 330);
    addField(*all, bodyStr, WordDataManager::CorrectFont("Kozuka"), 24, {270, 390, 310, 80});
    return all;
}

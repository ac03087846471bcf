#include "menu/shop/ShopView.h"

#include "menu/pages/PageMeasures.h"
#include "model/Goods.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"

#include <algorithm>

namespace {
constexpr double top = PageMeasures::HEAD_WITH_NAV_HEIGHT;
constexpr double goodsY = top + 10, ownedY = top + 203, summonsY = top + 246, chancesY = top + 578;
constexpr double middle = PageMeasures::PAGE_RECT.width / 2;
constexpr std::uint32_t white = 0xFFFFFF, darkBrown = 0x544627;

Ref<ButtonLabel> makeTag(const Ref<Texture>& picture, const std::string& word, double size)
{
    return make<ButtonLabel>(make<Image>(picture), WordDataManager::word(word),
                             WordDataManager::CorrectFont("KozukaBold"), size);
}

/// Places something on a picture, above its foot or head, in the middle.
void hang(Node& thing, const Node& on, double y)
{
    thing.moveTo(on.x() + (on.width() - thing.width()) / 2, y);
}

std::string owned(int value)
{
    return str(WordDataManager::WordCode.own, " ", ArdentideUtil::addCommaOnText(str(value)));
}
}

UIView* ShopView::initWithFrame(CGRect frame)
{
    const auto wood = addChild(make<Image>(Bigasset::bg_wood));
    wood->y(top);
    wood->width(frame.width);
    wood->height(frame.height);
    addStatusTexts();
    addChild(root_slide)->y(summonsY);
    return UIView::initWithFrame(frame);
}

void ShopView::addStatusTexts()
{
    // The ledge below the sockets.
    const auto bar = addChild(make<Image>(Texture::region(Bigasset::bg_status_bar, {0, 108, 640, 36})));
    bar->y(ownedY);
    int column = 0;
    for (auto* text : {&gemText, &lifebottleText, &energybottleText, &bagText})
        *text = addText("", 20, {double(column++) * 160 + 6, ownedY, 148, 28}, white);
    updateGem();
    updateLifeBottle();
    updateEnergyBottle();
    updateBag();
}

Ref<TextField> ShopView::addText(const std::string& text, double size, const Rect& place, std::uint32_t colour)
{
    const auto field = addChild(
        make<TextField>(place.width, place.height, text, WordDataManager::CorrectFont("Kozuka"), size, colour));
    field->autoScale(true);
    field->moveTo(place.x, place.y);
    return field;
}

void ShopView::updateGem()
{
    gemText->text(owned(UserData::getInstance()->gems()));
}

void ShopView::updateLifeBottle()
{
    lifebottleText->text(owned(UserData::getInstance()->lifeBottle()));
}

void ShopView::updateEnergyBottle()
{
    energybottleText->text(owned(UserData::getInstance()->energyBottle()));
}

void ShopView::updateBag()
{
    const UserData& player = *UserData::getInstance();
    bagText->text(str(player.cards().size(), "/", player.bagslot()));
}

Ref<TouchComposerWithSound> ShopView::addButtonWithIcon(Texture* icon, const std::string& name)
{
    const auto button = addChild(make<Container>());
    const auto picture = button->addChild(make<Image>(icon));
    const auto bar = button->addChild(make<Image>(Bigasset::white_bar));
    hang(*bar, *picture, 0);
    const auto label = button->addChild(
        make<TextField>(bar->width() - 16, bar->height(), name, WordDataManager::CorrectFont("Kozuka"), 20, darkBrown));
    label->autoScale(true);
    hang(*label, *picture, 0);
    const auto tag = button->addChild(makeTag(Bigasset::tag_buy, "shop-buy", 24));
    hang(*tag, *picture, picture->height() - tag->height() / 2 - 8);
    button->name(str("goods", _buttonCount));
    button->moveTo(160 * _buttonCount++, goodsY);
    return make<TouchComposerWithSound>(button)->initAsAlphaButtonWithSound();
}

Ref<TouchComposerWithSound> ShopView::addSlideButton(const Bitmap& picture, const std::string& title, int summonID)
{
    auto& button = summonBTNList[summonID];
    if (button) button->destroy(); // the real picture takes a stand-in's place
    button = root_slide->addChild(make<UIImageButton>());
    button->initWithTexture(Texture::fromBitmap(picture), {}, true);
    button->name(str("summon", summonID));
    const double width = button->width(), height = button->height();
    button->x(middle - width / 2 + summonID * summonGap);
    button->touched().add(this, [this, summonID](const Touch& touch) { slide(touch, summonID); });

    const auto tag = makeTag(Bigasset::tag_summon, "shop-summon", 28);
    tag->moveTo((width - tag->width()) / 2, height - tag->height() / 2);
    const auto bar = button->addChild(make<Image>(Bigasset::bar_red_mid));
    bar->moveTo((width - bar->width()) / 2, tag->y() - 50);
    const auto text = button->addChild(make<TextField>(bar->width(), bar->height(), title, "Kozuka", 24, white, true));
    text->moveTo(bar->x(), bar->y());
    button->addChild(tag)->name(str("draw", summonID));
    if (summonID == currentSummonID) showChances();
    return make<TouchComposerWithSound>(tag)->initAsAlphaButtonWithSound();
}

void ShopView::slide(const Touch& touch, int summonID)
{
    constexpr double furthestUpOrDown = 300;
    const Point finger = touch.position(*this);
    if (touch.phase == Touch::began && summonID == currentSummonID) {
        stopTweens(root_slide);
        _grip = finger;
        _heldAt = root_slide->x();
    }
    if (!_grip) return;
    if (touch.phase == Touch::moved) root_slide->x(_heldAt + finger.x - _grip->x);
    if (touch.phase == Touch::ended || std::abs(finger.y - _grip->y) > furthestUpOrDown) settle();
}

void ShopView::settle()
{
    constexpr double farEnough = 100;
    _grip.reset();
    const double moved = root_slide->x() + currentSummonID * summonGap;
    const int step = moved < -farEnough ? 1 : moved > farEnough ? -1 : 0;
    const int next = std::clamp(currentSummonID + step, 0, MAX_TYPE_SUMMON - 1);
    if (std::exchange(currentSummonID, next) != next) showChances();
    tween(root_slide, 0.5s).to(prop::x, -currentSummonID * summonGap);
}

/// Tells how likely cards of each rarity are, a line for those that are drawn alike.
void ShopView::showChances()
{
    if (_chances) _chances->destroy();
    _chances = addChild(make<Container>());
    _chances->touchable(false);
    const auto ground = _chances->addChild(make<Quad>(frame().width, 38, 0x000000));
    ground->y(-2);
    ground->alpha(0.6);
    const auto& draws = goods::summons()[currentSummonID].draws;
    constexpr double lineHeight = 17, cell = 88;
    std::size_t columns = 0;
    for (const auto& draw : draws) columns = std::max(columns, draw.chances.size());
    double y = draws.size() == 1 ? lineHeight / 2 : 0;
    for (const auto& [cards, chances] : draws) {
        const auto add = [&](const std::string& text, double x, double width) {
            const auto field = _chances->addChild(make<TextField>(width, lineHeight, text, "FuturaX", 17, white));
            field->hAlign(HAlign::left);
            field->moveTo(x, y);
        };
        double x = middle - (36 + cell * double(columns)) / 2;
        add(str(cards, " ×"), x, 36);
        x += 36;
        for (const auto& [star, percent] : chances) {
            add(str(star), x, 20);
            const auto icon = _chances->addChild(make<Image>(Bigasset::white_star));
            icon->scale(0.75);
            icon->moveTo(x + (star < 10 ? 10 : 19), y + 1);
            add(str(percent, "%"), x + (star < 10 ? 27 : 36), 44);
            x += cell;
        }
        y += lineHeight;
    }
    _chances->y(chancesY);
    _chances->alpha(0);
    tween(_chances, 0.5s).to(prop::alpha, 1);
}

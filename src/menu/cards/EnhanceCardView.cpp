#include "menu/cards/EnhanceCardView.h"

#include "base/Text.h"
#include "model/GameCalculations.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
// Where the celebration begins with them, too.
constexpr Rect mainCardPlace{246, 365, 148, 148};
constexpr Point slotPlaces[]{{98, 414}, {140, 304}, {280, 257}, {415, 304}, {454, 414}};
constexpr double slotSize = 82;

constexpr double tabsY = 214, figuresY = 522, barY = 628, barWidth = 380, barX = 130;

bool isGrown(const UserCard& card)
{
    return card.level >= card.cardData()->maxLevel();
}

std::string withCommas(int value)
{
    return ArdentideUtil::addCommaOnText(str(value));
}
}

EnhanceCardView::EnhanceCardView() : FusionView(WordDataManager::WordCode.enhance)
{
    addTabs();
    const auto addFigures = [this](const char* name, double x) {
        const auto figures = _panels->addChild(make<CardFigures>(name, true));
        figures->moveTo(x, figuresY);
        return figures;
    };
    _present = addFigures("present", 24);
    _preview = addFigures("preview", 344);
    _panels->addChild(make<Image>(Bigasset::arrow_right))->moveTo(300, figuresY + 4);
    _expBar = _panels->addChild(make<ExpVBarController>(barWidth));
    _expBar->moveTo(barX, barY);
    _expBar->signalLvUP.add(this, [this](int level) { animateParametor(level); });
    _accumulated = addText("", 22, HAlign::left, {barX, barY + 36, 210, 28});
    _inLevel = addText("", 22, HAlign::right, {barX + 210, barY + 36, barWidth - 210, 28});

    _skip = _panels->addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_yellow), WordDataManager::WordCode.skip,
                                                WordDataManager::CorrectFont("Kozuka"), 40));
    _skip->scale(0.5);
    _skip->moveTo(536, barY - 8);
    skipTouch = make<TouchComposerWithSound>(_skip)->initAsAlphaButtonWithSound();
    _skip->visible(false);
    addSlots();
}

void EnhanceCardView::addTabs()
{
    const auto add = [this](double x) {
        _panels->addChild(make<Image>(Bigasset::level_name_bar))->moveTo(x, tabsY);
        return addText("", 26, HAlign::right, {x + 60, tabsY, 126, 40});
    };
    constexpr double left = 20, right = 420;
    _expTab = add(left);
    addText("EXP", 22, HAlign::left, {left + 14, tabsY, 50, 40});
    _coinTab = add(right);
    _coinTab->name("cost");
    _panels->addChild(make<Image>(Bigasset::battle_iconstatus_coin))->moveTo(right + 12, tabsY + 4);
}

void EnhanceCardView::addSlots()
{
    for (int slot = 0; slot < int(imageTouch.size()); ++slot) {
        const auto area = _panels->addChild(make<Quad>(slotSize, slotSize, 0x000000));
        area->name(str("material", slot));
        area->moveTo(slotPlaces[slot].x, slotPlaces[slot].y);
        area->alpha(0.1);
        imageTouch[slot] = make<TouchComposerWithSound>(area);
        imageTouch[slot]->initAsButtonWithBehaviorWithSound(
            this, [](Node& pressed) { pressed.alpha(0.5); }, [](Node& released) { released.alpha(0.1); });
        updateEnchancerCard(nullptr, slot);
    }
}

void EnhanceCardView::addMainCardInfo(const UserCard& card, Ref<Texture> picture)
{
    mainCardImage = _cards->addChild(make<Image>(std::move(picture)));
    mainCardImage->width(mainCardPlace.width);
    mainCardImage->height(mainCardPlace.height);
    mainCardImage->moveTo(mainCardPlace.x, mainCardPlace.y);
    updateCurrentParameter(card);
}

void EnhanceCardView::updateEnchancerCard(UserCard* card, int slot)
{
    if (_materials[slot]) _materials[slot]->destroy();
    const auto picture =
        make<Image>(card ? Cardasset::getTextureByID(card->cardDataID()) : Bigasset::icon_plus_bg.get());
    picture->width(slotSize);
    picture->height(slotSize);
    picture->moveTo(slotPlaces[slot].x, slotPlaces[slot].y);
    _materials[slot] = _cards->addChild(picture);
}

void EnhanceCardView::updateChangeParameter(const UserCard& card, const UserCard& present)
{
    _preview->showBeside(card, present);
    _preview->alpha(1);
    updateExpTexts(card, CardFigures::green);
    _expBar->previewExpRecive(card.exp, card.nextLevelEXP(), card.level);
}

void EnhanceCardView::updateCurrentParameter(const UserCard& card)
{
    _present->show(card);
    updateExpTab(0, 0);
    clearPreview(card);
}

void EnhanceCardView::clearPreview(const UserCard& card)
{
    _preview->clear();
    _preview->alpha(0.4);
    updateExpTexts(card, white);
    _expBar->initExpBar(isGrown(card) ? card.nextLevelEXP() : card.exp, card.nextLevelEXP(), card.level);
}

void EnhanceCardView::updateExpTexts(const UserCard& card, std::uint32_t colour)
{
    const int gathered = GameCalculations::getAccomExp(card.level) + (isGrown(card) ? 0 : card.exp);
    _accumulated->text(str(WordDataManager::WordCode.accomexp, " ", withCommas(gathered)));
    _inLevel->text(str(withCommas(card.exp), "/", withCommas(card.nextLevelEXP())));
    for (TextField* field : {_accumulated.get(), _inLevel.get()}) field->colour(colour);
}

void EnhanceCardView::updateExpTab(int gold, int enhancerExp)
{
    _expTab->text(str("+ ", withCommas(enhancerExp)));
    _coinTab->text(withCommas(gold));
}

void EnhanceCardView::playExpBar(const UserCard& card, Callback<> onComplete)
{
    _growing = make<UserCard>();
    _growing->cardDataID(card.cardDataID());
    _growing->skillLevel = card.skillLevel;
    _skip->visible(true);
    _expBar->setExpRecive(card.exp, card.nextLevelEXP(), card.level, card.cardData()->maxLevel(),
                          {this, [this, onComplete] {
                               _skip->visible(false);
                               onComplete();
                           }});
}

void EnhanceCardView::forceStopExpAnimation()
{
    _expBar->forceStopPlayAnimation();
}

void EnhanceCardView::animateParametor(int level)
{
    _growing->level = level;
    _growing->exp = _growing->nextLevelEXP();
    _present->show(*_growing);
    _accumulated->text(str(WordDataManager::WordCode.accomexp, " ", withCommas(GameCalculations::getAccomExp(level))));
    _inLevel->text(str(withCommas(_growing->exp), "/", withCommas(_growing->exp)));
    _present->pop();
}

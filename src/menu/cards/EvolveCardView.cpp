#include "menu/cards/EvolveCardView.h"

#include "base/Text.h"
#include "menu/pages/PageMeasures.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
// Where the celebration begins with them, too.
constexpr double cardSize = 200, cardY = 220, baseX = 40, resultX = 400;
constexpr double slotX = 50, slotDistance = 110, slotY = 535, slotSize = 100;
constexpr double costY = 676;
}

EvolveCardView::EvolveCardView() : FusionView(WordDataManager::WordCode.evolve)
{
    const auto arrow = _panels->addChild(make<Image>(Bigasset::arrow_right));
    arrow->moveTo((baseX + cardSize + resultX - arrow->width()) / 2, cardY + (cardSize - arrow->height()) / 2);
}

Ref<Image> EvolveCardView::addPicture(Ref<Texture> picture, double x)
{
    const auto image = _cards->addChild(make<Image>(std::move(picture)));
    image->width(cardSize);
    image->height(cardSize);
    image->moveTo(x, cardY);
    return image;
}

Ref<CardFigures> EvolveCardView::addFigures(const char* name, double x)
{
    const auto figures = _panels->addChild(make<CardFigures>(name, false));
    figures->moveTo(x + (cardSize - CardFigures::panelWidth) / 2, cardY + cardSize + 8);
    return figures;
}

void EvolveCardView::addSelectCardInfo(const UserCard& card, Ref<Texture> picture, int evolveCost)
{
    baseCardImage = addPicture(std::move(picture), baseX);
    addFigures("present", baseX + 2)->show(card);
    constexpr double middle = PageMeasures::PAGE_RECT.width / 2;
    _panels->addChild(make<Image>(Bigasset::battle_iconstatus_coin))->moveTo(middle - 70, costY);
    addText(ArdentideUtil::addCommaOnText(str(evolveCost)), 28, HAlign::left, {middle - 32, costY, 140, 32})
        ->name("cost");
}

void EvolveCardView::addResultCard(const UserCard& result, Ref<Texture> picture, const UserCard& card, bool isReady)
{
    resultCardImage = addPicture(std::move(picture), resultX);
    addFigures("preview", resultX - 2)->showBeside(result, card);
    if (!isReady) addDim(resultX, cardY, cardSize);
}

void EvolveCardView::addDim(double x, double y, double size)
{
    const auto dim = _cards->addChild(make<Quad>(size, size, 0x000000));
    dim->moveTo(x, y);
    dim->alpha(0.5);
    dim->touchable(false);
}

Node* EvolveCardView::addRequestCard(int cardDataID, int owned, int slot, bool isEnough)
{
    const double x = slotX + slotDistance * slot;
    const auto picture = _cards->addChild(make<Image>(Cardasset::getTextureByID(cardDataID)));
    picture->moveTo(x, slotY);
    if (!isEnough) addDim(x, slotY, slotSize);

    const auto count = addText(str(WordDataManager::WordCode.own, ": ", owned), 20, HAlign::center,
                               {x - 4, slotY + slotSize + 2, slotSize + 8, 28});
    count->bold(true);
    count->font(WordDataManager::CorrectFont("Kozuka"));
    if (!isEnough) count->colour(CardFigures::red);
    return picture;
}

void EvolveCardView::addEmptySlot(int slot)
{
    const auto place = _cards->addChild(make<Image>(Bigasset::icon_x_bg));
    place->moveTo(slotX + slotDistance * slot, slotY);
    place->alpha(0.5); // nothing is missing there
}

void EvolveCardView::whirl()
{
    auto& emitter = bgParticel->emitter;
    tween(bgParticel, 3s).to(emitter.speed.value, 50);
    tween(bgParticel, 4s).to(emitter.tangentialAcceleration.value, 400).then(this, [this, &emitter] {
        emitter.lifespan.value = 2;
        tween(bgParticel, 2s).delay(5s).to(emitter.speed.value, 0).to(emitter.tangentialAcceleration.value, 0);
    });
}

#include "shell/SelectElementView.h"

#include "kit/MainScreen.h"
#include "model/Elements.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"

namespace {
constexpr double centre = MainScreen::FRAME_FIX.width / 2;
constexpr std::array elements{Elements::FIRE, Elements::WATER, Elements::FOREST};

/// A container that grows about the middle of its picture.
Ref<Container> centred(Ref<Texture> texture)
{
    const auto container = make<Container>();
    const auto picture = container->addChild(make<Image>(std::move(texture)));
    container->pivot(picture->width() / 2, picture->height() / 2);
    return container;
}
}

UIView* SelectElementView::initWithFrame(CGRect frame)
{
    const auto& words = WordDataManager::WordCode;
    title =
        addChild(make<TextField>(350, 100, words.selectelement, WordDataManager::CorrectFont("Kozuka"), 36, 0xFFFFFF));
    title->autoScale(true);
    title->moveTo(centre - 175, 50);
    okTouch = addButton(Bigasset::btn_red_withborder, words.ok, centre - Bigasset::btn_red_withborder->width() - 10);
    cancelTouch = addButton(Bigasset::btn_yellow, words.cancel, centre + 10);
    showButtons(false);
    return UIView::initWithFrame(frame);
}

Ref<TouchComposer> SelectElementView::addButton(Texture* picture, const std::string& text, double x)
{
    const auto button =
        addChild(make<ButtonLabel>(make<Image>(picture), text, WordDataManager::CorrectFont("Kozuka"), 24));
    button->moveTo(x, MainScreen::FRAME_FIX.height - 10 - picture->height());
    return make<TouchComposer>(button)->initAsAlphaButton();
}

void SelectElementView::showButtons(bool shown)
{
    for (const auto& touch : {okTouch, cancelTouch}) {
        touch->touchObject()->visible(shown);
        touch->touchObject()->touchable(shown);
    }
}

TouchComposer* SelectElementView::addTouchComposer(Ref<Texture> picture, int tribe)
{
    const double width = picture->width();
    tribes[tribe].profile = centred(std::move(picture));
    tribes[tribe].profile->name(std::string(elements[tribe]));
    tribes[tribe].profile->moveTo(centre + width * (tribe - 1), 470);
    return make<TouchComposer>(tribes[tribe].profile).get(); // which the picture keeps
}

void SelectElementView::addElementImage(Ref<Texture> picture, int tribe)
{
    const auto god = centred(std::move(picture));
    god->moveTo(god->pivotX(), god->pivotY());
    god->alpha(0);
    god->scale(1.5);
    god->touchable(false);
    addChildAt(god, 0);
    tribes[tribe].god = god;
}

void SelectElementView::addTextTexture(Ref<Texture> picture, int tribe, bool ofGoddess)
{
    const auto text = make<Image>(std::move(picture));
    text->moveTo(ofGoddess ? 39 : 0, ofGoddess ? 561 : 418);
    (ofGoddess ? tribes[tribe].godText : tribes[tribe].profileText) = text;
}

void SelectElementView::addElementProfile()
{
    for (const Tribe& tribe : tribes) {
        tribe.profile->addChild(tribe.profileText);
        tribe.god->addChild(tribe.godText);
        addChild(tribe.profile);
    }
}

void SelectElementView::selectedElement(int tribe)
{
    title->visible(false);
    currentElement = tribe;
    for (int i = 0; i < int(tribes.size()); ++i)
        tween(tribes[i].profile, 0.8s).to(prop::alpha, 0).to(prop::scale, i == tribe ? 2 : 0.5);
    tween(tribes[tribe].god, 0.8s).delay(0.2s).to(prop::alpha, 1).to(prop::scale, 1).then(this, [this] {
        showButtons(true);
    });
}

void SelectElementView::goBack(Callback<> completeFunction)
{
    showButtons(false);
    for (const Tribe& tribe : tribes) tween(tribe.profile, 0.8s).to(prop::alpha, 1).to(prop::scale, 1);
    Container* god = tribes[currentElement].god;
    tween(god, 0.5s).to(prop::alpha, 0).to(prop::scale, 0.5).then(this, [this, god, completeFunction] {
        god->scale(1.5);
        title->visible(true);
        completeFunction();
    });
}

std::string SelectElementView::elementNow() const
{
    return currentElement < 0 ? std::string() : std::string(elements[currentElement]);
}

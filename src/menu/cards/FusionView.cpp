#include "menu/cards/FusionView.h"

#include "kit/InputHold.h"
#include "menu/pages/PageMeasures.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

FusionView::FusionView(const std::string& confirmWord)
{
    _all->alpha(0);
    bgParticel->moveTo(PageMeasures::PAGE_RECT.width / 2, 550);
    bgParticel->touchable(false);
    addedToStage().add(this, [this] { bgParticel->showAndHold(); }); // it stops whenever it leaves the stage

    const auto addButton = [&](Texture* picture) {
        const auto button = _panels->addChild(
            make<ButtonLabel>(make<Image>(picture), confirmWord, WordDataManager::CorrectFont("Kozuka"), 24));
        button->moveTo((PageMeasures::PAGE_RECT.width - button->width()) / 2, 716);
        return button;
    };
    _notReady = addButton(Bigasset::btn_gray_withbolder);
    _confirm = addButton(Bigasset::btn_red_withborder);
    _confirm->name("confirm");
    confirmTouch = make<TouchComposerWithSound>(_confirm)->initAsAlphaButtonWithSound();
    ready(false);
}

void FusionView::showView(Ref<Texture> sky)
{
    const auto picture = make<Image>(std::move(sky));
    picture->blendMode(blend::none);
    picture->y(32);
    _all->addChildAt(picture, 0);
    tween(_all, 0.5s).to(prop::alpha, 1).ease(ease::quintOut);
}

void FusionView::ready(bool value)
{
    _confirm->visible(value);
    _notReady->visible(!value);
}

Ref<TextField> FusionView::addText(const std::string& text, double size, HAlign align, const Rect& place)
{
    const auto field = _panels->addChild(make<TextField>(place.width, place.height, text, "Futura", size, white));
    field->hAlign(align);
    field->autoScale(true);
    field->moveTo(place.x, place.y);
    return field;
}

void FusionView::slidePanels(double y, double alpha, Callback<> onComplete)
{
    tween(_panels, 0.5s)
        .to(prop::y, y)
        .to(prop::alpha, alpha)
        .ease(ease::quintOut)
        .then(this, InputHold::until(std::move(onComplete)));
}

void FusionView::hideParametor(Callback<> onComplete)
{
    touchable(false);
    slidePanels(frame().height, 0, {this, [this, onComplete] {
                                        _cards->visible(false);
                                        onComplete();
                                    }});
}

void FusionView::showParametor(Callback<> onComplete)
{
    touchable(true);
    _cards->visible(true);
    slidePanels(0, 1, std::move(onComplete));
}

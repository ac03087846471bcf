#pragma once

#include "kit/UIView.h"
#include "presentation/ButtonLabel.h"
#include "presentation/TouchComposerWithSound.h"
#include "presentation/UiParticle.h"

/// What the pages share on which cards are melted into another one: a starry sky with a slow ring of light, the cards
/// above it, and panels that make way for the celebration.
class FusionView : public UIView {
public:
    /// The word stands on the page's button.
    explicit FusionView(const std::string& confirmWord);

    /// Fades in what the page has put together, before a sky.
    void showView(Ref<Texture> sky);

    /// The button is grey and dead until everything is there that it takes.
    void ready(bool value);

    /// Let the panels sink away, and bring them back. Nothing takes touches while they slide, nor the view in between.
    void hideParametor(Callback<> onComplete);
    void showParametor(Callback<> onComplete = {});

    Ref<TouchComposerWithSound> confirmTouch;

protected:
    static constexpr std::uint32_t white = 0xFFFFFF;

    /// Adds a text to the panels.
    Ref<TextField> addText(const std::string& text, double size, HAlign align, const Rect& place);

    const Ref<Container> _all = addChild(make<Container>());
    const Ref<UiParticle> bgParticel = _all->addChild(make<UiParticle>("bigcircle"));
    const Ref<Container> _cards = _all->addChild(make<Container>());
    const Ref<Container> _panels = _all->addChild(make<Container>());

private:
    void slidePanels(double y, double alpha, Callback<> onComplete);

    Ref<ButtonLabel> _confirm, _notReady;
};

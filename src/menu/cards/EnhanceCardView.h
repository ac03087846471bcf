#pragma once

#include "menu/cards/CardFigures.h"
#include "menu/cards/FusionView.h"
#include "menu/pages/ExpVBarController.h"

/// A card among the materials that are fed to it, and what will become of it.
class EnhanceCardView final : public FusionView {
public:
    EnhanceCardView();

    void addMainCardInfo(const UserCard& card, Ref<Texture> picture);

    /// Puts a material into its place, or a plus for none.
    void updateEnchancerCard(UserCard* card, int slot);

    /// Shows what the card will be.
    void updateChangeParameter(const UserCard& card, const UserCard& present);

    /// Shows only what it is now.
    void updateCurrentParameter(const UserCard& card);

    /// Takes back what the card will be, but leaves the tabs as they are.
    void clearPreview(const UserCard& card);

    /// The experience that the materials bring, and what it costs.
    void updateExpTab(int gold, int enhancerExp);

    /// Fills the bar up to where the card stands now, with a fanfare for each level.
    void playExpBar(const UserCard& card, Callback<> onComplete);
    void forceStopExpAnimation();

    std::array<Ref<TouchComposerWithSound>, 5> imageTouch;
    Ref<TouchComposerWithSound> skipTouch;
    Ref<Image> mainCardImage;

private:
    void addSlots();
    void addTabs();
    void updateExpTexts(const UserCard& card, std::uint32_t colour);
    void animateParametor(int level);

    std::array<Ref<Node>, 5> _materials;
    Ref<CardFigures> _present, _preview;
    Ref<ExpVBarController> _expBar;
    Ref<TextField> _expTab, _coinTab, _accumulated, _inLevel;
    Ref<ButtonLabel> _skip;
    Ref<UserCard> _growing; ///< what the bar is filled for
};

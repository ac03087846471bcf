#pragma once

#include "api/EnhancedCardAPI.h"
#include "menu/cards/EnhanceCardView.h"
#include "menu/cards/FusionPageViewController.h"
#include "menu/cards/LongPress.h"

/// Feeds up to five of the player's cards to another one. It shows what that brings before it is done.
class EnhanceCardViewController final : public FusionPageViewController {
public:
    explicit EnhanceCardViewController(Ref<UserCard> baseCard) : FusionPageViewController(std::move(baseCard)) {}

    using Materials = std::array<Ref<UserCard>, 5>; ///< filled from the first place on

protected:
    void loadView() override;
    Lesson lesson() const override { return Lesson::enhance; }
    const std::string& title() const override;
    std::vector<const CardData*> shownCards() const override { return {_card->cardData()}; }
    void fill() override;
    FusionView* fusionView() const override { return _enhance; }

private:
    void addSlot(int slot);
    void chooseMaterials();
    void getEnhancer(const Materials& materials, int exp, int gold);
    void showMaterials(const Materials& materials);
    void skip();
    void connectEnhanceCardAPI();
    void completeEnhance(const EnhancedCardData& result);
    void enhanceCompleteFunction(const EnhancedCardData& result);
    void updateAndAnimateBaseCardCurrentParameter();

    Ref<EnhanceCardView> _enhance;
    Materials _enhancerCard;
    std::array<Ref<LongPress>, 5> _holds;
    Ref<UserCard> _shown; ///< the card as the page shows it; the player's own is ahead of it while the page celebrates
};

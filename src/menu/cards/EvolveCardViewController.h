#pragma once

#include "api/EvolveCardAPI.h"
#include "menu/cards/CardImageLargeViewController.h"
#include "menu/cards/EvolveCardView.h"
#include "menu/cards/FusionPageViewController.h"

/// Turns one of the player's cards into the next of its line.
class EvolveCardViewController final : public FusionPageViewController {
public:
    explicit EvolveCardViewController(Ref<UserCard> selectedCard);

protected:
    void loadView() override;
    Lesson lesson() const override { return Lesson::evolve; }
    const std::string& title() const override;
    std::vector<const CardData*> shownCards() const override;
    void fill() override;
    FusionView* fusionView() const override { return _evolve; }

private:
    /// Lines up the materials, as far as the player owns them. Returns whether all are there.
    bool addRequests();
    void addRequest(int cardid, int owned, int slot, bool isEnough);
    void evolveClickFunction();
    void startAnimation(const CardData& from);
    void goBackFunction();

    Ref<EvolveCardView> _evolve;
    const Ref<UserCard> _resultCard = make<UserCard>();
    EvolveCardAPI::Materials _requestCard;
    std::vector<Ref<Texture>> _slaveCardTexture;
    Ref<CardImageLargeViewController> _largePicture;
};

#pragma once

#include "display/AssetQueue.h"
#include "menu/cards/FusionView.h"
#include "menu/pages/SettingPageViewController.h"
#include "model/TutorialProgressStore.h"
#include "model/UserCard.h"

/// A page on which cards are melted into another one. It gets its pictures, teaches its lesson the first time, and
/// leads back to the inventory.
class FusionPageViewController : public SettingPageViewController {
public:
    void transitionIn(Completion completed, bool viewDidJustAdded) override;
    void viewDidAppear(bool animated) override;
    void destroy() override;

protected:
    void viewDidLoad() override;

    /// The card that others are melted into.
    explicit FusionPageViewController(Ref<UserCard> card) : _card(std::move(card)) {}

    virtual Lesson lesson() const = 0;
    virtual const std::string& title() const = 0;

    /// The cards whose pictures the page shows.
    virtual std::vector<const CardData*> shownCards() const = 0;

    /// Fills the view; the pictures are there.
    virtual void fill() = 0;

    virtual FusionView* fusionView() const = 0;

    Ref<Texture> picture(const CardData& card) const;

    /// Opens a card's detail when its picture is held.
    void showDetailOnHold(Node* picture, Ref<UserCard> card, Seconds delay = 500ms);

    /// While the page shows what has come out, there is no way back.
    void freeze(bool value);
    void tell(const std::string& message);
    void popViewAndReload();

    const Ref<UserCard> _card;

private:
    void loaded();
    void teach();

    const Ref<AssetQueue> _pictures = make<AssetQueue>();
    bool _isLoad = false; ///< the pictures are there, and the view is filled
    bool _isHere = false; ///< the page has come in
};

#pragma once

#include "kit/UIViewController.h"
#include "model/UserCard.h"
#include "presentation/SingleCardIconLoader.h"

/// A card's large picture over the whole screen. It slides up; a tap sends it away. Nothing takes touches while it
/// slides.
///
/// It belongs to whoever has added it to the popup presenter.
class CardImageLargeViewController final : public UIViewController {
public:
    /// Without a picture it loads the card's own. The function is called with the tap and moves the view away; without
    /// one the view slides off by itself.
    explicit CardImageLargeViewController(Ref<UserCard> selectedCard, Ref<Image> cardImage = {},
                                          Callback<> gobackFunction = {}) :
        _selectedCard(std::move(selectedCard)),
        _cardImage(std::move(cardImage)), _gobackFunction(std::move(gobackFunction))
    {
    }

    /// Asks for the card's own picture, so that it is there when the view comes.
    void load();

    /// Shows a view again that has slid off.
    void playCardSlideUp();

    /// Slides the view off, then calls the function.
    void playCardSlideDown(Callback<> then = {});

protected:
    void loadView() override;

private:
    void playTweenPage(Node* picture);
    void slideIn(Node* node, Seconds time);
    void goBack();

    const Ref<UserCard> _selectedCard;
    const Ref<Image> _cardImage;
    Ref<SingleCardIconLoader> _ownPicture;
    Callback<> _gobackFunction;
    const bool _isAwaited = bool(_gobackFunction); ///< somebody waits for the tap, as long as they live
};

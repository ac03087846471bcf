#pragma once

#include "menu/cards/CardDetailView.h"
#include "menu/cards/CardImageLargeViewController.h"
#include "presentation/ImageLoaders.h"

/// Everything about one card. The popup presenter shows it as a plain child; it fades in and out and ends by itself.
///
/// The caller makes its own views untouchable first. The function gives them back when the player closes the detail,
/// and may show the next one at once.
class CardDetailViewController final : public UIViewController {
public:
    CardDetailViewController(Ref<UserCard> selectedCard, Callback<> selectedFunctionCallback) :
        _selectedCard(std::move(selectedCard)), _selectedFunctionCallback(std::move(selectedFunctionCallback))
    {
    }

    /// Shows a card's detail over a page, which takes no touches until the player closes it.
    static void showOver(UIViewController* page, Ref<UserCard> card);

    void destroy() override;

protected:
    void loadView() override;
    void viewDidLoad() override;

private:
    void fadedIn();
    void loadLargePicture();
    void showLargePicture(Bitmap& picture);
    void goToCardImageLarge();
    void gobackFunction();
    void close();
    Ref<Texture> keep(Bitmap& picture);

    const Ref<UserCard> _selectedCard;
    Callback<> _selectedFunctionCallback;
    const Ref<ImageLoaders> loader = make<ImageLoaders>();
    std::vector<Ref<Texture>> _textures; ///< from the server
    Ref<CardDetailView> _detail;
    Ref<Image> largeCardImage;
    Ref<CardImageLargeViewController> cardImageLargeViewController;
};

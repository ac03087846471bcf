#pragma once

#include "display/Image.h"
#include "presentation/ImageLoaders.h"
#include "presentation/SingleCardIconHold.h"

/// A card's picture: the thumbnail at once, or a larger one from the game server.
///
///     auto icon = make<SingleCardIconLoader>(card);
///     icon->onHoldTouch(view(), this); // holding a finger on it opens the card's detail
///     icon->loadSmallImage();
class SingleCardIconLoader : public Container {
public:
    explicit SingleCardIconLoader(Ref<UserCard> card, bool isThisCardCanHold = true);

    /// The views that take no touches while the detail is open, and the controller that shows it. Comes before the
    /// picture is asked for.
    void onHoldTouch(UIView* view, UIViewController* controller, UIView* view2 = nullptr);

    void loadSmallImage();

    /// A size of 0 is the picture's own. An icon that is taken off the screen before its picture comes never shows it.
    void loadMediumImage(double imageHeight = 0, double imageWidth = 0, Callback<> onComplete = {});
    void loadLargeImage(Callback<> onComplete = {});

    Image* image() const { return cardImage; }

    /// The overlay that darkens the picture, for showing that it is pressed or can't be used.
    Quad* quad() const { return dim; }

    /// Raised when a picture from the server is shown.
    Signal<>& complete() { return _complete; }

    /// The picture's size, without the overlay's.
    double width() const override { return cardImage ? cardImage->width() : 0; }
    double height() const override { return cardImage ? cardImage->height() : 0; }
    void width(double value) override;
    void height(double value) override;

    void destroy() override;

private:
    void load(const std::string& uri, double imageHeight, double imageWidth, Callback<> onComplete);
    void show(Ref<Texture> texture);
    void freeTexture();

    Ref<UserCard> card;
    bool isHoldAble;
    Weak<UIView> view, parantView;
    Weak<UIViewController> controller;
    Ref<ImageLoaders> loader;
    Ref<SingleCardIconHold> onhold;
    Ref<Image> cardImage;
    Ref<Texture> cardTexture; ///< from the server; a thumbnail belongs to the atlas
    Ref<Quad> dim;
    Callback<> onComplete;
    Signal<> _complete;
};

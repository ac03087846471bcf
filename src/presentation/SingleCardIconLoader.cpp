#include "presentation/SingleCardIconLoader.h"

#include "model/ArdentideSetting.h"
#include "presentation/Cardasset.h"

SingleCardIconLoader::SingleCardIconLoader(Ref<UserCard> card, bool isThisCardCanHold) :
    card(std::move(card)), isHoldAble(isThisCardCanHold)
{
    removedFromStage().add(this, [this] {
        if (loader) loader->unload();
    });
}

void SingleCardIconLoader::onHoldTouch(UIView* view, UIViewController* controller, UIView* view2)
{
    this->view = view;
    this->controller = controller;
    parantView = view2;
}

void SingleCardIconLoader::loadSmallImage()
{
    show(Cardasset::getTextureByID(card->cardDataID()));
    onComplete();
}

void SingleCardIconLoader::loadMediumImage(double imageHeight, double imageWidth, Callback<> onComplete)
{
    load(card->cardData()->imageMediumURI(), imageHeight, imageWidth, std::move(onComplete));
}

void SingleCardIconLoader::loadLargeImage(Callback<> onComplete)
{
    load(card->cardData()->imageLargeURI(), 0, 0, std::move(onComplete));
}

void SingleCardIconLoader::load(const std::string& uri, double imageHeight, double imageWidth, Callback<> onComplete)
{
    this->onComplete = std::move(onComplete);
    if (loader) loader->unload();
    loader = make<ImageLoaders>();
    loader->loadByUrl(ArdentideSetting::pictureURL + uri, this, [=, this, awaited = true](Bitmap& picture) mutable {
        freeTexture();
        cardTexture = Texture::fromBitmap(std::move(picture));
        show(cardTexture);
        if (imageHeight != 0) height(imageHeight);
        if (imageWidth != 0) width(imageWidth);
        if (!std::exchange(awaited, false)) return; // the real picture has taken a stand-in's place
        this->onComplete();
        _complete.dispatch();
    });
}

void SingleCardIconLoader::show(Ref<Texture> texture)
{
    if (!texture) return;
    if (onhold) onhold->destroy();
    if (cardImage) cardImage->destroy();
    cardImage = make<Image>(texture);
    addChildAt(cardImage, 0);
    if (!dim) {
        dim = addChild(make<Quad>(1, 1, 0x000000));
        dim->alpha(0.5);
        dim->visible(false);
        dim->touchable(false);
    }
    dim->width(cardImage->width());
    dim->height(cardImage->height());
    if (isHoldAble) onhold = make<SingleCardIconHold>(card, cardImage, view.get(), controller.get(), parantView.get());
}

void SingleCardIconLoader::width(double value)
{
    if (cardImage) cardImage->width(value), dim->width(value);
}

void SingleCardIconLoader::height(double value)
{
    if (cardImage) cardImage->height(value), dim->height(value);
}

void SingleCardIconLoader::freeTexture()
{
    if (cardTexture) cardTexture->dispose();
    cardTexture = nullptr;
}

void SingleCardIconLoader::destroy()
{
    if (ended()) return;
    if (loader) loader->destroy();
    if (onhold) onhold->destroy();
    freeTexture();
    Container::destroy();
}

#include "menu/cards/CardDetailViewController.h"

#include "kit/MainScreen.h"
#include "kit/UICalloutViewController.h"
#include "kit/UIScreen.h"
#include "menu/pages/FreezButtonCommand.h"
#include "model/ArdentideSetting.h"
#include "presentation/ArdentideUtil.h"
#include "shell/GoogleAnalyticsManager.h"

void CardDetailViewController::showOver(UIViewController* page, Ref<UserCard> card)
{
    page->view()->touchable(false);
    page->calloutViewController()->addChildViewController(
        make<CardDetailViewController>(std::move(card), Callback<>(page, [page] { page->view()->touchable(true); })));
}

void CardDetailViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_CardDetail");
    _detail = make<CardDetailView>();
    _detail->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    _detail->initWithFrame(UIScreen::applicationFrame());
    _detail->addCardInfo(*_selectedCard);
    view(_detail);
}

void CardDetailViewController::viewDidLoad()
{
    make<FreezButtonCommand>(true)->exec();
    _detail->alpha(0);
    tween(_detail, 0.7s).to(prop::alpha, 1).ease(ease::expoInOut).then(this, [this] { fadedIn(); });
}

void CardDetailViewController::fadedIn()
{
    ArdentideUtil::hideSpinner(); // whoever opened the detail may have left one up
    _detail->goBackTouch->clickBack(this, [this] { close(); });
    const std::string address = ArdentideSetting::pictureURL + _selectedCard->cardData()->imageMediumURI();
    loader->loadByUrl(address, this, [this](Bitmap& picture) {
        _detail->playAnimate(keep(picture), {this, [this] { loadLargePicture(); }});
    });
}

Ref<Texture> CardDetailViewController::keep(Bitmap& picture)
{
    return _textures.emplace_back(Texture::fromBitmap(std::move(picture)));
}

void CardDetailViewController::loadLargePicture()
{
    const std::string address = ArdentideSetting::pictureURL + _selectedCard->cardData()->imageLargeURI();
    loader->loadByUrl(address, this, [this](Bitmap& picture) { showLargePicture(picture); });
}

void CardDetailViewController::showLargePicture(Bitmap& picture)
{
    const auto texture = keep(picture);
    _detail->addBgLargeCard(texture);
    if (largeCardImage) return largeCardImage->texture(texture); // the real picture takes a stand-in's place
    largeCardImage = make<Image>(texture);
    largeCardImage->width(MainScreen::FRAME_FIX.width);
    largeCardImage->height(MainScreen::FRAME_FIX.height);
    _detail->imageTouch->clickNext(this, [this] { goToCardImageLarge(); });
}

void CardDetailViewController::goToCardImageLarge()
{
    _detail->dim(true);
    if (cardImageLargeViewController) return cardImageLargeViewController->playCardSlideUp();
    cardImageLargeViewController = make<CardImageLargeViewController>(_selectedCard, largeCardImage,
                                                                      Callback<>(this, [this] { gobackFunction(); }));
    parentViewController()->addChildViewController(cardImageLargeViewController);
}

void CardDetailViewController::gobackFunction()
{
    _detail->dim(false);
    cardImageLargeViewController->playCardSlideDown();
}

void CardDetailViewController::close()
{
    _detail->goBackTouch->stop();
    if (_detail->imageTouch) _detail->imageTouch->stop();
    make<FreezButtonCommand>(false)->exec();
    tween(_detail, 0.4s).to(prop::alpha, 0).then(this, [this] {
        removeFromParentViewController();
        destroy();
    });
    _selectedFunctionCallback.finish();
}

void CardDetailViewController::destroy()
{
    if (ended()) return;
    loader->destroy();
    if (cardImageLargeViewController) {
        cardImageLargeViewController->removeFromParentViewController();
        cardImageLargeViewController->destroy();
    }
    for (const auto& texture : _textures) texture->dispose();
    UIViewController::destroy();
}

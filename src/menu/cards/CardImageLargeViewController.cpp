#include "menu/cards/CardImageLargeViewController.h"

#include "kit/InputHold.h"
#include "kit/UIScreen.h"
#include "presentation/TouchComposerWithSound.h"

void CardImageLargeViewController::loadView()
{
    const auto page = make<UIView>();
    page->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    page->background(make<UIColor>()->initWithColor(0x000000));
    page->background()->alpha(0); // nothing to see, but all of the screen takes the tap
    page->initWithFrame(UIScreen::applicationFrame());
    make<TouchComposerWithSound>(page)->clickBack(this, [this] { goBack(); });
    page->touchable(false);
    view(page);

    if (_cardImage) {
        _cardImage->blendMode(blend::none);
        return playTweenPage(page->addChild(_cardImage).get());
    }
    if (!_ownPicture) load();
    page->addChild(_ownPicture);
    _ownPicture->y(page->frame().height);
    if (_ownPicture->image()) return playTweenPage(_ownPicture);
    _ownPicture->complete().add(this, [this] { playTweenPage(_ownPicture); });
}

void CardImageLargeViewController::load()
{
    _ownPicture = make<SingleCardIconLoader>(_selectedCard, false);
    _ownPicture->loadLargeImage();
}

void CardImageLargeViewController::playTweenPage(Node* picture)
{
    picture->y(view()->frame().height);
    slideIn(picture, 0.7s);
}

void CardImageLargeViewController::slideIn(Node* node, Seconds time)
{
    const auto takeTaps = [this] { view()->touchable(true); };
    tween(node, time).to(prop::y, 0).ease(ease::quintOut).then(this, InputHold::until(takeTaps));
}

void CardImageLargeViewController::goBack()
{
    view()->touchable(false);
    if (_gobackFunction) return _gobackFunction();
    Callback<> gone;
    if (_isAwaited) // by a page that has ended meanwhile, so nobody else takes the view away
        gone = {this, [this] {
                    removeFromParentViewController();
                    destroy();
                }};
    playCardSlideDown(gone);
}

void CardImageLargeViewController::playCardSlideUp()
{
    view()->visible(true);
    slideIn(view(), 1s);
}

void CardImageLargeViewController::playCardSlideDown(Callback<> then)
{
    const auto gone = [this, then] {
        view()->visible(false);
        then();
    };
    tween(view(), 0.5s).to(prop::y, view()->height()).ease(ease::quintInOut).then(this, InputHold::until(gone));
}

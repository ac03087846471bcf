#include "menu/quests/MapButton.h"

#include "kit/UIViewHelper.h"
#include "menu/quests/Flag.h"
#include "presentation/Bigasset.h"

void MapButton::initWithImage(Ref<Image> fillImage, Ref<Image> touchImage)
{
    ArdentImageButton::initWithImage(fillImage, touchImage);
    for (const Ref<Node>& node : std::initializer_list<Ref<Node>>{fillImage, touchImage, addChild(caption)})
        node->touchable(false);
}

void MapButton::raiseFlag(const Ref<Texture>& texture, double cloth)
{
    initWithImage(make<Flag>(texture, cloth), make<Flag>(texture, cloth));
}

void MapButton::addNewTag(double x, double y, Seconds pulse)
{
    readyImg = addChild(make<Image>(Bigasset::tag_new));
    readyImg->scale(0.75);
    readyImg->moveTo(x, y);
    readyImg->touchable(false);
    tween(AnimationClock::calm(), readyImg, pulse).to(prop::alpha, 0.5).ease(ease::linear).repeat(true);
}

void MapButton::addTouchArea(double x)
{
    const double top = readyImg ? -readyImg->height() - 5 : 0;
    touchQuad = addChild(make<Quad>(width(), contentBounds().bottom() - top));
    touchQuad->alpha(0);
    touchQuad->moveTo(x, top);
}

void MapButton::touchHandle(const Touch& touch)
{
    UIViewHelper::processTouch(*touchQuad, *touchResponder(), touch);
}

void MapButton::touchBeganHandler()
{
    ArdentImageButton::touchBeganHandler();
    caption->alpha(0.7);
}

void MapButton::touchEndHandler()
{
    ArdentImageButton::touchEndHandler();
    caption->alpha(1);
}

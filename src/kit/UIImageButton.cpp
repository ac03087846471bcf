#include "kit/UIImageButton.h"

#include "kit/UIDefaultAssetManager.h"
#include "kit/UIViewHelper.h"

UIImageButton::UIImageButton()
{
    UIImageButton::touchable(true);
}

UIImageButton* UIImageButton::initWithTexture(Ref<Texture> fillTexture, Ref<Texture> touchTexture, bool ownTexture)
{
    this->ownTexture = ownTexture;
    initWithImage(make<Image>(fillTexture), make<Image>(touchTexture ? touchTexture : fillTexture));
    return this;
}

UIImageButton* UIImageButton::initAsBlankButton(Ref<Texture> touchTexture, std::optional<CGRect> overrideSize)
{
    const auto blank = UIDefaultAssetManager::blankTexture();
    const CGRect size = overrideSize ? *overrideSize : CGRect{touchTexture->width(), touchTexture->height()};
    const auto stretched = [size](Ref<Texture> texture) {
        auto image = make<Image>(texture);
        image->width(size.width);
        image->height(size.height);
        return image;
    };
    initWithImage(stretched(blank), stretched(touchTexture ? touchTexture : blank));
    return this;
}

void UIImageButton::initWithImage(Ref<Image> fillImage, Ref<Image> touchImage)
{
    this->fillImage = addChild(fillImage);
    this->touchImage = addChild(touchImage);
    showPressed(false);
    _touchResponder->addEventListener(UITouchEvent::TOUCH_BEGAN, this, [this] { touchBeganHandler(); });
    _touchResponder->addEventListener(UITouchEvent::TOUCH_END, this, [this] { touchEndHandler(); });
}

void UIImageButton::showPressed(bool pressed)
{
    if (fillImage) fillImage->visible(!pressed);
    if (touchImage) touchImage->visible(pressed);
}

void UIImageButton::touchable(bool value)
{
    if (value && !_touches) _touches = touched().add(this, [this](const Touch& touch) { touchHandle(touch); });
    if (!value) {
        _touches.cut();
        if (_touchResponder->touchesBegin) touchEndHandler(); // the end of the touch doesn't reach it any more
        _touchResponder->touchesBegin = false;
    }
    _touchResponder->dispatchEvent({value ? UITouchEvent::READY : UITouchEvent::CANCEL});
    Container::touchable(value);
}

void UIImageButton::touchHandle(const Touch& touch)
{
    UIViewHelper::processTouch(*this, *_touchResponder, touch);
}

void UIImageButton::destroy()
{
    if (ended()) return;
    _touchResponder->destroy();
    if (ownTexture)
        for (const auto& image : {fillImage, touchImage})
            if (image) image->texture()->dispose();
    Container::destroy();
}

#pragma once

#include "display/Container.h"
#include "display/Image.h"
#include "kit/CGRect.h"
#include "kit/UITouchResponder.h"

/// A button of one or two pictures: one at rest, one while pressed.
///
///     auto close = make<UIImageButton>();
///     close->initWithTexture(atlas.btn_cross);
///     close->touchResponder()->addEventListener(UITouchEvent::TOUCH_TAB, this, [this] { slideOff(); });
class UIImageButton : public Container {
public:
    UIImageButton();

    /// Without a pressed picture the button looks the same. A button that owns its textures frees them with itself.
    UIImageButton* initWithTexture(Ref<Texture> fillTexture, Ref<Texture> touchTexture = {}, bool ownTexture = false);

    /// An invisible button, of this size or else of the size of the picture that it shows while pressed.
    UIImageButton* initAsBlankButton(Ref<Texture> touchTexture, std::optional<CGRect> overrideSize = {});
    UIImageButton* initAsBlankButton(CGRect size) { return initAsBlankButton(nullptr, size); }

    UITouchResponder* touchResponder() const { return _touchResponder; }

    using Container::touchable;
    void touchable(bool value) override;

    void destroy() override;

protected:
    /// Takes the two pictures and listens for touches.
    virtual void initWithImage(Ref<Image> fillImage, Ref<Image> touchImage);
    virtual void touchHandle(const Touch& touch);
    virtual void touchBeganHandler() { showPressed(true); }
    virtual void touchEndHandler() { showPressed(false); }

    Ref<Image> fillImage;
    Ref<Image> touchImage;
    bool ownTexture = false;

private:
    void showPressed(bool pressed);

    Ref<UITouchResponder> _touchResponder = make<UITouchResponder>();
    Callback<const Touch&> _touches;
};

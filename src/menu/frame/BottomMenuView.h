#pragma once

#include "kit/UIView.h"
#include "presentation/ImageLoader.h"
#include "presentation/TouchComposerWithSound.h"
#include "presentation/UiParticle.h"

/// A picture of seven buttons, in the player's language, with a touch area over each.
class BottomMenuView : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;

    Ref<TouchComposerWithSound> myPageTouch, troopTouch, manageTouch, worldTouch, shopTouch, socialTouch, menuTouch;

    void buttonsTouchable(bool value);

    /// Shows a number on the social button, and sparks around it; nothing for 0.
    void updateNumberOnSocial(int count);
    void addParticleNotice();
    void removeParticleNotice();

    /// Loads the picture in the present language. The old one stays until it is there.
    void loadTexture();

private:
    Ref<TouchComposerWithSound> button(const char* name, double x, double y, double size);
    void show(const Bitmap& picture);

    std::vector<Ref<Image>> _buttons;
    Ref<Image> _menu;
    Ref<ImageLoader> _loader;
    Ref<Container> _badge;
    Ref<Node> _count;
    Ref<UiParticle> _notice;
};

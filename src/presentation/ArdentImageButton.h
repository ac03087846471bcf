#pragma once

#include "kit/UIImageButton.h"

/// A picture button that looks fainter while it is pressed, if it has no other picture for that.
class ArdentImageButton : public UIImageButton {
public:
    /// Shows other pictures in the present size.
    virtual void changeImageButtonTexture(Ref<Texture> fillTexture, Ref<Texture> touchTexture = {});

    virtual void changeImageButtonWidth(double w);

protected:
    void initWithImage(Ref<Image> fillImage, Ref<Image> touchImage) override;
};

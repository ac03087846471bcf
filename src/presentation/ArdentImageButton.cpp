#include "presentation/ArdentImageButton.h"

void ArdentImageButton::initWithImage(Ref<Image> fillImage, Ref<Image> touchImage)
{
    if (fillImage->texture() == touchImage->texture()) touchImage->alpha(0.7);
    UIImageButton::initWithImage(fillImage, touchImage);
}

void ArdentImageButton::changeImageButtonTexture(Ref<Texture> fillTexture, Ref<Texture> touchTexture)
{
    if (!fillImage) return;
    fillImage->texture(fillTexture);
    touchImage->texture(touchTexture ? touchTexture : fillTexture);
}

void ArdentImageButton::changeImageButtonWidth(double w)
{
    if (!fillImage) return;
    fillImage->width(w);
    touchImage->width(w);
}

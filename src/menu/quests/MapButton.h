#pragma once

#include "presentation/ArdentImageButton.h"

/// A place on the map that can be tapped. It stands where its pivot is, the foot of its flag.
class MapButton : public ArdentImageButton {
protected:
    void initWithImage(Ref<Image> fillImage, Ref<Image> touchImage) override;

    /// Makes a button of a flag whose cloth begins at the given x.
    void raiseFlag(const Ref<Texture>& texture, double cloth);

    /// Marks the place as new.
    void addNewTag(double x, double y, Seconds pulse);

    /// Lays the touch area over all that the button holds by now: its last child.
    void addTouchArea(double x);

    void touchHandle(const Touch& touch) override;
    void touchBeganHandler() override;
    void touchEndHandler() override;

    const Ref<Container> caption =
        make<Container>(); ///< looks fainter while the button is pressed, as its picture does
    Ref<Image> readyImg;   ///< the new tag, or none
    Ref<Quad> touchQuad;
};

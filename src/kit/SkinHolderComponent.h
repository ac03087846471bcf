#pragma once

#include "display/Container.h"

/// Holds a picture that was drawn elsewhere, in its place.
class SkinHolderComponent : public Container {
public:
    explicit SkinHolderComponent(Ref<Container> skin);

    Container* skin() const { return _skin; }

protected:
    /// Steps at joining and at leaving the stage.
    virtual void construct() {}
    virtual void dispose() {}

private:
    Ref<Container> _skin;
};

#pragma once

#include "display/Container.h"

/// A component of the game's stage that brings itself up to date just before it is drawn.
class UIBaseComponent : public Container {
public:
    /// Marks an update as due.
    virtual void invalid() { _invalid = true; }

    /// Runs an update that is due at once.
    void updateIfInvalid()
    {
        if (_invalid) update();
    }

protected:
    /// Derived components put their work here and call the base, which clears the mark.
    virtual void update() { _invalid = false; }

    void draw(Renderer& renderer) override
    {
        updateIfInvalid();
        Container::draw(renderer);
    }

    bool _invalid = false;
};

#pragma once

/// A button of the native stage: the mouse becomes a hand over it while it is enabled.
class Clickable {
public:
    virtual ~Clickable() = default;
    virtual bool enabled() const = 0;
};

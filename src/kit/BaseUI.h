#pragma once

#include "display/FilteredContainer.h"
#include "display/Stage.h"

/// A widget of the native stage. It lays itself out lazily: a change only marks it, and the stage's next render event
/// lays out every widget, those of a higher priority first.
class BaseUI : public FilteredContainer {
public:
    explicit BaseUI(bool disposeOnRemoved = true, int priority = 0);

    /// Marks the widget, which then lays itself out before the next frame is drawn.
    void invalid();

    /// Lays a marked widget out at once.
    void updateIfInvalid();

    /// The layout. An override calls the base, which clears the mark.
    virtual void update() { _invalid = false; }

    /// Releases what the widget holds.
    virtual void dispose() {}

    bool disposeOnRemoved; ///< leaving the stage calls dispose()

protected:
    /// Steps at joining and at leaving the stage.
    virtual void initStage();
    virtual void removeFromStage();

    /// Measures depend on the layout, so reading them lays a marked widget out.
    void settle() const { const_cast<BaseUI*>(this)->updateIfInvalid(); }

private:
    int _priority;
    bool _invalid = false;
    Callback<> _renderEvent;
};

#include "kit/BaseUI.h"

BaseUI::BaseUI(bool disposeOnRemoved, int priority) : disposeOnRemoved(disposeOnRemoved), _priority(priority)
{
    addedToStage().add(this, [this] { initStage(); });
    removedFromStage().add(this, [this] { removeFromStage(); });
}

void BaseUI::invalid()
{
    _invalid = true;
    if (Stage* const stage = this->stage()) stage->invalidate();
}

void BaseUI::updateIfInvalid()
{
    if (_invalid) update();
}

void BaseUI::initStage()
{
    _renderEvent = stage()->renderEvent(_priority).add(this, [this] { update(); });
    updateIfInvalid();
}

void BaseUI::removeFromStage()
{
    _renderEvent.cut();
    if (disposeOnRemoved) dispose();
}

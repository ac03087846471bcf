#include "kit/SkinHolderComponent.h"

SkinHolderComponent::SkinHolderComponent(Ref<Container> skin) : _skin(std::move(skin))
{
    addedToStage().add(this, [this] { construct(); });
    removedFromStage().add(this, [this] { dispose(); });
    moveTo(_skin->x(), _skin->y());
    addChild(_skin);
    _skin->moveTo(0, 0);
}

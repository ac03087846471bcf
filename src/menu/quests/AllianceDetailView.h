#pragma once

#include "kit/UIViewController.h"
#include "model/UserCard.h"
#include "presentation/TouchComposerWithSound.h"

/// The troop side by side with its companion, over the scene of the level.
class AllianceDetailView : public UIView {
public:
    AllianceDetailView(Ref<Texture> scene, Ref<UserCard> companion, UIViewController& page);

    Ref<TouchComposerWithSound> questStartTouch;

private:
    void addCard(Container& row, UserCard* card, int slot, UIViewController& page);
};

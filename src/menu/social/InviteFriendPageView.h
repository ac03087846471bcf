#pragma once

#include "kit/UIScrollView.h"
#include "kit/UIViewController.h"

/// What friends bring whom the player has invited: 50 steps, five in a row.
class InviteFriendPageView final : public UIScrollView {
public:
    /// Adds the picture above the ladder, with the player's id, and the ladder itself.
    void addBG(Ref<Texture> picture, UIViewController& page);

    /// Marks the first steps as reached. The marks go on below the ladder when there are more.
    void addChecker(int value);

private:
    void addReward(int step);
    void addGems(Container& cell, int amount);
};

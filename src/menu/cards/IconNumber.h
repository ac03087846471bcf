#pragma once

#include "display/Container.h"

/// Whose skills a box of the SkillDetailBox explains: a badge on a little place of its own.
class IconNumber : public Container {
public:
    static constexpr int ELEMENT = -1;  ///< the spell of the player's element
    static constexpr int COMPANION = 5; ///< all others are slots of the troop

    explicit IconNumber(int position);

    enum Status {
        LEADER_SELECTED,   ///< its box is on show
        FOLLOWER_SELECTED, ///< it has a box
        NONE,              ///< it has no skill to explain
    };
    void updateIconImage(Status status);

private:
    Ref<Node> _background;
    const Ref<Node> _badge;
};

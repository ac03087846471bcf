#pragma once

#include "menu/cards/SkillDetailBoxChild.h"

/// Explains the skills that act for the player's troop, one card after the other: the finger swipes from box to box.
///
/// It shows the troop as it is when the box is made.
class SkillDetailBox : public Container {
public:
    /// A companion's skills come last.
    explicit SkillDetailBox(const UserCard* partnerCard = nullptr, int arrowY = 70);
};

#pragma once

#include "menu/cards/IconNumber.h"
#include "menu/cards/SkillDetailItem.h"
#include "model/UserCard.h"

/// The boxes of a SkillDetailBox in a row, of which one is in view, and above them their icons.
class SkillDetailBoxChild : public Container {
public:
    /// The arrows show where more boxes are.
    SkillDetailBoxChild(const UserCard* partnerCard, Node* leftArrow, Node* rightArrow);

private:
    Ref<IconNumber> addIcon(int position, double x);
    void addBox(Ref<SkillDetailItem> item, Ref<IconNumber> icon);
    void addCard(const UserCard* card, int position, double x);
    void addSlideBox();
    void slide(const Touch& touch);
    void release(double distance);
    void updateCurrentSkillBox(int index);
    void moveBox(int index, double x);

    struct Box {
        Ref<SkillDetailItem> item;
        Ref<IconNumber> icon;
    };
    std::vector<Box> _skillBox;
    int _current = 0;
    double _startPointX = 0;
    const Weak<Node> _leftArrow, _rightArrow;
};

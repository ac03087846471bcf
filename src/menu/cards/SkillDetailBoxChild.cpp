#include "menu/cards/SkillDetailBoxChild.h"

#include "display/Image.h"
#include "model/UserData.h"

namespace {
constexpr double currentBoxPointX = 60, nextBoxPointX = 1320, prevBoxPointX = -1200;
constexpr double iconDistance = 62;
}

SkillDetailBoxChild::SkillDetailBoxChild(const UserCard* partnerCard, Node* leftArrow, Node* rightArrow) :
    _leftArrow(leftArrow), _rightArrow(rightArrow)
{
    const UserData& player = *UserData::getInstance();
    double x = partnerCard ? 110 : 140;
    const auto spell = make<SkillDetailItem>();
    spell->addElementEffect(player.element);
    addBox(spell, addIcon(IconNumber::ELEMENT, x));
    int slot = 0;
    for (const auto& card : player.troop()) addCard(card, slot++, x += iconDistance);
    if (partnerCard) addCard(partnerCard, IconNumber::COMPANION, x + iconDistance);

    addSlideBox();
    clip(Rect{40, -100, 560, 400});
    _skillBox.front().item->x(currentBoxPointX);
    updateCurrentSkillBox(0);
}

Ref<IconNumber> SkillDetailBoxChild::addIcon(int position, double x)
{
    const auto icon = addChild(make<IconNumber>(position));
    icon->moveTo(x, -50);
    return icon;
}

void SkillDetailBoxChild::addBox(Ref<SkillDetailItem> item, Ref<IconNumber> icon)
{
    item->moveTo(nextBoxPointX, 20);
    _skillBox.push_back({addChild(item), std::move(icon)});
}

void SkillDetailBoxChild::addCard(const UserCard* card, int position, double x)
{
    const CardData* const data = card ? card->cardData() : nullptr;
    const bool leads = position == 0 || position == IconNumber::COMPANION;
    const PassiveSkill* const leaderSkill = data && leads ? data->leaderPassiveSkill : nullptr;
    const PassiveSkill* const passiveSkill = data ? data->passiveSkill : nullptr;
    const auto icon = addIcon(position, x);
    if (!leaderSkill && !passiveSkill) return icon->updateIconImage(IconNumber::NONE);

    const auto item = make<SkillDetailItem>();
    if (leaderSkill) item->addFollwerSkillText(*leaderSkill, true);
    if (passiveSkill) item->addFollwerSkillText(*passiveSkill, false);
    addBox(item, icon);
}

void SkillDetailBoxChild::addSlideBox()
{
    const auto area = addChild(make<Quad>(620, 290));
    area->x(10);
    area->alpha(0); // takes touches all the same
    area->touched().add(this, [this](const Touch& touch) { slide(touch); });
}

void SkillDetailBoxChild::slide(const Touch& touch)
{
    constexpr double followed = 0.2;
    const double x = touch.position(*this).x;
    if (touch.phase == Touch::began) _startPointX = x;
    const double distance = x - _startPointX;
    if (touch.phase == Touch::moved) _skillBox[_current].item->x(currentBoxPointX + distance * followed);
    if (touch.phase == Touch::ended) release(distance);
}

void SkillDetailBoxChild::release(double distance)
{
    constexpr double farEnough = 200;
    int shown = _current;
    if (distance < -farEnough && _current + 1 < int(_skillBox.size())) ++shown;
    if (distance > farEnough && _current > 0) --shown;
    for (int index = std::max(0, _current - 1); index <= _current + 1 && index < int(_skillBox.size()); ++index)
        moveBox(index, index < shown ? prevBoxPointX : index > shown ? nextBoxPointX : currentBoxPointX);
    updateCurrentSkillBox(shown);
}

void SkillDetailBoxChild::moveBox(int index, double x)
{
    tween(_skillBox[index].item, 0.2s).to(prop::x, x);
}

void SkillDetailBoxChild::updateCurrentSkillBox(int index)
{
    _current = index;
    if (_leftArrow) _leftArrow->visible(index > 0);
    if (_rightArrow) _rightArrow->visible(index + 1 < int(_skillBox.size()));
    for (int box = 0; box < int(_skillBox.size()); ++box)
        _skillBox[box].icon->updateIconImage(box == index ? IconNumber::LEADER_SELECTED
                                                          : IconNumber::FOLLOWER_SELECTED);
}

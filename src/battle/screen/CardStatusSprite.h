#pragma once

#include "display/TextField.h"
#include "presentation/BG9Slide.h"

class ActiveSkillPlayerBuff;
class BuffIcon;

/// What the battle tells of a card, or of what lies behind a buff icon, while a finger rests on it.
class CardStatusSprite : public Container {
public:
    CardStatusSprite();

    void updateUserCard(const ActiveSkillPlayerBuff& skill, double attack);
    void updateSkillInfo(const BuffIcon& icon);
    void hide();

private:
    void tell(const std::vector<std::string>& blocks, double y, double width, double gap);

    const Ref<BG9Slide> _panel = make<BG9Slide>(500, nullptr, BG9Slide::DOWN);
    const Ref<Container> _texts = make<Container>();
};

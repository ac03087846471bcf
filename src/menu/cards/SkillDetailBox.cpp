#include "menu/cards/SkillDetailBox.h"

#include "display/Image.h"
#include "kit/MainScreen.h"
#include "presentation/Bigasset.h"
#include "presentation/BlinkObject.h"

SkillDetailBox::SkillDetailBox(const UserCard* partnerCard, int arrowY)
{
    constexpr double margin = 5;
    const auto addArrow = [&](double x) {
        const auto arrow = addChild(make<BlinkObject>(make<Image>(Bigasset::skillbox_arrow), 1s, 100ms, 0.5));
        arrow->moveTo(x, arrowY);
        return arrow;
    };
    const auto left = addArrow(margin), right = addArrow(MainScreen::FRAME_FIX.width - margin);
    right->scaleX(-1);
    addChild(make<SkillDetailBoxChild>(partnerCard, left, right));
}

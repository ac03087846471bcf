#include "menu/quests/MapEventButton.h"

#include "presentation/Bigasset.h"
#include "presentation/StyledLabel.h"

MapEventButton* MapEventButton::Init(bool isGodlegacy)
{
    if (isGodlegacy)
        initAsBlankButton({36, 62});
    else
        initWithTexture(Bigasset::duel_flag);
    const double pole = isGodlegacy ? 18 : 23, foot = fillImage->height();
    pivot(pole, foot);

    constexpr std::uint32_t red = 0xB74125;
    const auto outlined = caption->addChild(make<FilteredContainer>());
    outlined->filters({DropShadow{0, 0, 0xFFF4DC, 1, 5, 5, 6}});
    const auto name = outlined->addChild(
        make<StyledLabel>(isGodlegacy ? "God Legacy" : "Colosseum", 1, StyledLabel::STYLE_KOZUKA_BROWN, 2, 2, 0, red));
    name->setAlignToCenter();
    name->moveTo(pole, foot + 10);
    addTouchArea(pole - width() / 2);
    return this;
}

#include "battle/board/PuzzleUtil.h"

#include "battle/GameTimePossitionEnum.h"
#include "display/Movie.h"
#include "model/Elements.h"
#include "presentation/Bigasset.h"

Cell PuzzleUtil::getCellByPoint(Point point)
{
    using namespace PuzzleSetting;
    return {std::clamp(static_cast<int>(std::floor(point.x / ITEM_WIDTH)), 0, NUM_COLUMN - 1),
            std::clamp(NUM_ROW - static_cast<int>(std::ceil(point.y / ITEM_HEIGHT)), 0, NUM_ROW - 1)};
}

double PuzzleUtil::getCenterXCardOf(int slot)
{
    return (slot + 0.5) * GameTimePossitionEnum::SLOT_CARD_WIDTH + 6;
}

Ref<Node> PuzzleUtil::getDiamondImage(std::string_view element)
{
    using A = Bigasset;
    const auto glittering = [](const std::vector<Ref<Texture>>& frames) {
        const auto movie = flipBook(frames);
        movie->joinClock();
        return movie;
    };
    if (element == Elements::FIRE) return make<Image>(A::diamond_fire);
    if (element == Elements::WATER) return make<Image>(A::diamond_water);
    if (element == Elements::FOREST) return make<Image>(A::diamond_forest);
    if (element == Elements::DARK) return make<Image>(A::diamond_dark);
    if (element == Elements::LIGHT) return make<Image>(A::diamond_light);
    if (element == Elements::HEART) return make<Image>(A::diamond_heart);
    if (element == Elements::SPECIAL_ROW)
        return glittering({A::specialDiamond_H_1, A::specialDiamond_H_2, A::specialDiamond_H_3});
    if (element == Elements::SPECIAL_COLUMN)
        return glittering({A::specialDiamond_V_1, A::specialDiamond_V_2, A::specialDiamond_V_3});
    if (element == Elements::SPECIAL_PLUS)
        return glittering({A::specialDiamond_Cir_1, A::specialDiamond_Cir_2, A::specialDiamond_Cir_3});
    return {};
}

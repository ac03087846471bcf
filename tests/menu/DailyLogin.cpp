#include "menu/MenuTest.h"
#include "menu/popups/DailyLoginPopupViewController.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
int stamps(const Container& in, bool settled)
{
    int count = 0;
    for (const auto& child : in.children()) {
        if (const auto* image = dynamic_cast<const Image*>(child.get()))
            count += image->texture() == Bigasset::checker && (image->alpha() == 1) == settled;
        if (const auto* container = dynamic_cast<const Container*>(child.get())) count += stamps(*container, settled);
    }
    return count;
}

TEST_F(MenuTest, TheDayJustReachedIsStampedBeforeThePlayersEyes)
{
    Bitmap cards(2000, 2000);
    Cardasset::initWithBitmapData(cards);
    const struct {
        int day, there, falling;
    } cases[]{{0, 0, 0}, {1, 0, 1}, {15, 14, 1}, {16, 15, 0}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.day);
        player->day = each.day;
        player->gift = true;
        presenter->slideUp(make<DailyLoginPopupViewController>());
        EXPECT_FALSE(player->gift);
        stepFrames(0.7s);
        EXPECT_EQ(stamps(*game, true), each.there);
        EXPECT_EQ(stamps(*game, false), each.falling);
        stepFrames(0.7s);
        EXPECT_EQ(stamps(*game, true), each.there + each.falling);
        tapText(*game, "OK");
        stepFrames(0.7s);
    }
}
}

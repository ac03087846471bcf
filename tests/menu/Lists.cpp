#include "base/WallClock.h"
#include "menu/MenuTest.h"
#include "menu/pages/ListPageView.h"
#include "menu/quests/PartnerList.h"
#include "presentation/Bigasset.h"

namespace {
struct Lists : MenuTest {
    Lists()
    {
        list->initWithFrame({640, 613});
        game->addChild(list);
    }

    Ref<ListPageView> list = make<ListPageView>();
};

TEST_F(Lists, RowsSlideInOneAfterAnother)
{
    for (int i = 0; i < 3; ++i) list->addButton(Bigasset::icon_friend, "Friends");
    const auto row = [this](int index) -> Node& { return *list->getContentAt(index); };
    EXPECT_EQ(row(0).y(), 50);
    EXPECT_EQ(row(1).y(), 60 + row(1).height());

    stepFrames(225ms);
    EXPECT_LT(row(0).x(), 640);
    EXPECT_EQ(row(1).x(), 640);
    stepFrames(1s);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(row(i).x(), 5);
}

TEST_F(Lists, ATagStandsInTheCornerAndARowIsAButton)
{
    const auto tag = make<Quad>(95, 26);
    list->addButton(Bigasset::icon_friend, "Friends", MenuItemView::BG_LIST_TYPE_B, tag)
        ->clickNext(listener, hear("friends"));
    stepFrames(1s);
    frame();
    const Rect row = list->getContentAt(0)->bounds(nullptr), corner = tag->bounds(nullptr);
    EXPECT_EQ(corner.right(), row.right());
    EXPECT_EQ(corner.y, 50 + 8);
    tap(300, 90);
    EXPECT_THAT(heard, testing::ElementsAre("friends"));
}

TEST_F(Lists, AFriendWhoFoughtAlongRestsForTwoHours)
{
    const std::vector partners{
        FightingPartnerData{.card = UserCard::fresh(7), .playerID = "12", .isFriend = true},
    };
    const auto offered = [&] { return !PartnerList::rested(partners).empty(); };
    wallClock::freeze(1'400'000'000'000);
    PartnerList::battleBegun(partners[0]);
    wallClock::advance(7'199'999);
    EXPECT_FALSE(offered());
    wallClock::advance(1);
    EXPECT_TRUE(offered());

    PartnerList::battleBegun(partners[0]);
    wallClock::advance(-1000);
    EXPECT_TRUE(offered()) << "nobody knows how long it is since then";
    wallClock::release();

    PartnerList::keep(partners);
    EXPECT_TRUE(PartnerList::kept());
    player->id("12");
    EXPECT_FALSE(PartnerList::kept()) << "it is another player's, and she would be on it herself";
}
}

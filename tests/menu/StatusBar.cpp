#include "menu/MenuTest.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/pages/FreezButtonCommand.h"

namespace {
struct StatusBar : MenuTest {
    StatusBar()
    {
        player->name("Mira");
        player->coin(900);
        player->tuneEnergy(7, 26, 479);
        show(frame);
        bar = frame->userStatusViewController->statusView();
    }

    Ref<SettingFrameViewController> frame = make<SettingFrameViewController>();
    UserStatusView* bar;
};

TEST_F(StatusBar, FollowsThePlayer)
{
    EXPECT_TRUE(shows("900")) << "no counting up at the start";
    EXPECT_TRUE(shows("07:59"));

    struct Case {
        const char* text;
        std::function<void(UserData&)> change;
    };
    for (const Case& each : {Case{"1,234,567", [](UserData& player) { player.coin(1234567); }},
                             {"88", [](UserData& player) { player.gems(88); }},
                             {"13", [](UserData& player) { player.level(13); }},
                             {"Nox", [](UserData& player) { player.name("Nox"); }},
                             {"/27", [](UserData& player) { player.tuneEnergy(6, 27, 100); }},
                             {"01:39", [](UserData& player) { player.tuneEnergy(6, 27, 99); }}})
    {
        EXPECT_FALSE(shows(each.text));
        each.change(*player);
        for (int i = 0; i < 60; ++i) {
            native->tick(1.0 / 60);
            frame->view()->stage()->tick(1.0 / 60);
        }
        EXPECT_TRUE(shows(each.text)) << each.text;
    }
}

TEST_F(StatusBar, HidesTheEnergyClockWhenThereIsNothingToWaitFor)
{
    player->tuneEnergy(26, 26, 0);
    ASSERT_TRUE(shows("00:00"));
    EXPECT_FALSE(find(*game, "00:00")->visible());
    player->tuneEnergy(25, 26, 60);
    EXPECT_TRUE(find(*game, "01:00")->visible());
}

TEST_F(StatusBar, ShowsOneDuelNoticeAtATime)
{
    bar->addDuelNotice(false);
    auto* const notice = static_cast<Image*>(named(*bar, "duel notice"));
    ASSERT_TRUE(notice);
    const auto picture = notice->texture();
    bar->addDuelNotice(true);
    EXPECT_EQ(notice->texture(), picture);
    bar->removeDuelNotice();
    bar->removeDuelNotice();
    EXPECT_FALSE(named(*bar, "duel notice"));
    bar->addDuelNotice(true);
    EXPECT_NE(notice->texture(), picture);
}

TEST_F(StatusBar, ThawsWithOneCommandHoweverOftenItWasFrozen)
{
    const Node& energy = *named(*bar, "energy");
    const Node& world = *named(*frame->bottomMenuViewController->view()->parent(), "world");
    for (const bool freeze : {true, true, false}) {
        make<FreezButtonCommand>(freeze)->exec();
        EXPECT_EQ(energy.touchable(), !freeze);
        EXPECT_EQ(world.touchable(), !freeze);
    }
}

TEST_F(StatusBar, TheEnergyIconComesToRestWhereItWas)
{
    const Node& energy = *named(*bar, "energy");
    bar->shackEnergyJewel();
    stepFrames(100ms);
    bar->shackEnergyJewel();
    stepFrames(1s);
    EXPECT_EQ(energy.x(), 0);
    EXPECT_EQ(energy.y(), 0);
}

TEST_F(StatusBar, TheSocialButtonCountsWhatWaits)
{
    auto& menu = *frame->bottomMenuViewController;
    menu.updateNumberOnSocialByAPI(2, 1, 0);
    EXPECT_TRUE(shows("3"));
    menu.updateNumberOnSocialByAPI(0, 0, 0);
    EXPECT_FALSE(shows("3"));
}
}

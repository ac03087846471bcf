#include "api/EnergyNotice.h"
#include "api/RequestHost.h"
#include "presentation/PresentationTest.h"
#include "shell/ArdentideAppDelegate.h"
#include "shell/PushService.h"

namespace {
struct Starting : PresentationTest {
    Starting() { AppDelegate::initCG<ArdentideAppDelegate>(640, 960); }
    ~Starting() override
    {
        game->childAt(game->childCount() - 1)->destroy();
        requestHost = {};
    }
};

TEST_F(Starting, TriesAgainWhenItsPicturesCouldntBeRead)
{
    const auto asks = [this] { return find(*native, "Try Again") != nullptr; };
    ASSERT_TRUE(settle(asks));
    EXPECT_TRUE(std::ranges::any_of(log, [](const auto& line) { return line.find("bigasset.png") != line.npos; }));
    tapText(*native, "Try Again");
    EXPECT_FALSE(asks());
    ASSERT_TRUE(settle(asks)) << "they are still missing";

    cutAtlas();
    for (const char* atlas : {"spritesheet/bigasset.png", "spritesheet/cardasset.jpg"}) writePicture(atlas);
    tapText(*native, "Try Again");
    EXPECT_TRUE(settle([] { return AppDelegate::window()->rootViewController() != nullptr; }));
}

TEST_F(Starting, LetsTheDeviceTellWhenTheEnergyIsBack)
{
    static std::string told;
    struct Fake : PushService {
        void registerDevice(std::string_view, Callback<const std::string&>) override {}
        void notifyLater(const std::string&, const std::string& message, std::int64_t) override { told = message; }
    };
    const auto player = make<UserData>();
    announceFullEnergy(*player, 3); // to a device that can't
    PushService::instance = std::make_unique<Fake>();
    announceFullEnergy(*player, 3);
    PushService::instance = nullptr;
    EXPECT_EQ(told, "Your energy has been restored.");
}
}

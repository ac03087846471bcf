#include "model/ArdentideSetting.h"
#include "model/WordDataManager.h"
#include "presentation/GameSoundController.h"
#include "presentation/PresentationTest.h"
#include "presentation/SelectLanguagePopupViewController.h"
#include "presentation/SettingCalloutViewController.h"
#include "presentation/SettingOptionViewController.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct SettingOptions : PresentationTest {
    SettingOptions()
    {
        cutAtlas();
        WordDataManager::core().language(WordDataManager::ENGLISH);
        WordDataManager::WordCode.ok = "OK";
        game->addChild(presenter->view());
    }
    ~SettingOptions() override { presenter->destroy(); }

    void open(Ref<UIViewController> popup)
    {
        presenter->slideUp(popup);
        stepFrames(0.8s);
    }

    Ref<SettingCalloutViewController> presenter = make<SettingCalloutViewController>();
    GameSoundController& sound = GameSoundController::getInstance();
};

TEST_F(SettingOptions, SwitchTheSoundsAtOnceButLetTheLastClickBeHeard)
{
    sound.bgmEnable(false);
    sound.sfxEnable(true);
    open(make<SettingOptionViewController>(false));
    constexpr Point music{340, 395}, effects{340, 475};
    tap(music.x, music.y);
    EXPECT_TRUE(sound.bgmEnable());

    tap(effects.x, effects.y);
    EXPECT_TRUE(sound.sfxEnable());
    stepFrames(300ms);
    EXPECT_FALSE(sound.sfxEnable());
    tap(effects.x, effects.y);
    EXPECT_TRUE(sound.sfxEnable());

    tap(effects.x, effects.y);
    tap(effects.x, effects.y);
    stepFrames(300ms);
    EXPECT_TRUE(sound.sfxEnable()) << "off and on again";
}

TEST_F(SettingOptions, TellOfANewLanguageWhenItsTextsAreThere)
{
    WordDataManager::WordCode.language = "Language";
    write("worddata/th/wordcode.xml", "<words><ok>ตกลง</ok></words>");
    const auto refresh = [this] { heard.push_back(WordDataManager::WordCode.ok); };
    open(make<SettingOptionViewController>(true, Callback<>(), Callback<>(listener, refresh)));
    tapText(*game, "Language - EN");
    stepFrames(0.8s);
    tapText(*game, "ไทย");
    EXPECT_FALSE(game->gate().open());
    stepFrames(0.6s);
    tapText(*game, "OK");
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_TRUE(settle([&] { return !heard.empty(); }));
    stepFrames(1s);
    EXPECT_THAT(heard, ElementsAre("ตกลง"));
    EXPECT_TRUE(presenter->childViewControllers().empty());
    EXPECT_TRUE(game->gate().open());
    WordDataManager::core().language(WordDataManager::ENGLISH);
}

TEST_F(SettingOptions, AreTakenAwayByTheScreenThatHoldsThem)
{
    const auto screen = make<UIViewController>();
    screen->view(make<UIView>()->initWithFrame({640, 960}));
    game->addChild(screen->view());
    const auto options = make<SettingOptionViewController>(false, hearing("closed"));
    screen->addChildViewController(options);
    EXPECT_EQ(options->view()->y(), 960);
    stepFrames(0.6s);
    EXPECT_EQ(options->view()->y(), 0);
    tapText(*game, "OK");
    EXPECT_THAT(heard, IsEmpty());
    stepFrames(0.6s);
    EXPECT_THAT(heard, ElementsAre("closed"));
    EXPECT_EQ(options->parentViewController(), screen);
    screen->destroy();
}

TEST_F(SettingOptions, OfferTheLanguagesOfTheEdition)
{
    for (const auto& [zone, thai] :
         {std::pair{ArdentideSetting::SERVER_ZONE_CAMBODIA, false}, {ArdentideSetting::SERVER_ZONE_ASIA, true}})
    {
        ArdentideSetting::SERVER_ZONE = zone;
        open(make<SelectLanguagePopupViewController>());
        EXPECT_TRUE(find(*game, "English"));
        EXPECT_EQ(find(*game, "ไทย") != nullptr, thai) << zone;
        tapText(*game, "OK");
        stepFrames(0.8s);
    }
    ArdentideSetting::SERVER_ZONE.clear();
}
}

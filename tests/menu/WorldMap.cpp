#include "menu/MenuTest.h"
#include "menu/hub/MainSettingViewController.h"
#include "menu/pages/MenuPages.h"
#include "menu/pages/PageMeasures.h"
#include "menu/pages/PageModel.h"
#include "menu/pages/WorldMapCommands.h"
#include "menu/quests/WorldMapViewController.h"
#include "model/GameInitialData.h"
#include "model/LevelFlags.h"
#include "model/QuestBitFlag.h"
#include "model/WorldMapData.h"
#include "presentation/Bigasset.h"

using testing::ElementsAre;

namespace {
constexpr Point firstLand{106, 380}, secondLand{127, 730}, firstSeries{145, 340}, worldButton{80, 215};
constexpr int firstSeriesID = 15;

struct Shop : UIViewController {
    void loadView() override { view(make<UIView>()->initWithFrame(PageMeasures::PAGE_RECT)); }
};

/// The world's picture is 10 pixels wide, that of the first land 11, and so on.
struct WorldMap : MenuTest {
    WorldMap()
    {
        writePicture("map/map_era1.png", 10);
        for (int id = 1; id <= 5; ++id) writePicture(str("map/map_episode", id, ".png"), 10 + id);
        GameInitialData::reset();
        clear([](int) { return false; });
    }

    /// Sets which levels of the campaign the player has cleared.
    static void clear(const std::function<bool(int levelID)>& cleared)
    {
        WorldMapData::Init();
        LevelFlags flags(std::string(400, '0'));
        for (const auto& level : WorldMapData::LevelData) flags.set(level.questID, cleared(level.questID));
        QuestBitFlag::Init(flags.text());
    }
    static bool inSeries(int levelID, int seriesID)
    {
        return std::ranges::count(WorldMapData::SeriesData.find(seriesID)->list, levelID);
    }
    static bool inEpisode(int levelID, int episodeID)
    {
        return std::ranges::any_of(WorldMapData::EpisodeData.find(episodeID)->list,
                                   [=](int seriesID) { return inSeries(levelID, seriesID); });
    }

    /// The map alone, without pages around it.
    void openMap()
    {
        map = make<WorldMapViewController>();
        show(map);
        make<ShowWorldMapCommand>(true)->exec();
        PageModel::getInstance().addChangePageCallback(
            root, [this](std::string_view page, bool, const Value& param) { pages += str(page, ' ', param.toText()); });
    }
    void openMenu()
    {
        player->cost(20);
        MenuPages::add<Shop>(PageModel::PAGE_SHOP);
        show(make<MainSettingViewController>());
    }

    void play(Seconds time)
    {
        for (; time > 0.001s; time -= 1.0s / 60) {
            settleBackground(1s);
            stepFrame(1.0s / 60);
        }
    }
    void touch(Point point) { tap(point.x, point.y); }

    /// Which picture the map shows; 0 for none.
    int picture() const { return findPicture(*game); }
    static int findPicture(const Container& in)
    {
        for (const auto& child : in.children()) {
            const auto* image = dynamic_cast<const Image*>(child.get());
            if (image && image->width() == 640 && image->texture()->width() <= 100)
                return int(image->texture()->width());
            const auto* container = dynamic_cast<const Container*>(child.get());
            if (const int found = container ? findPicture(*container) : 0) return found;
        }
        return 0;
    }

    /// The names on the flags of a kind, with a star for what is new.
    template <class Flag>
    std::vector<std::string> flags()
    {
        std::vector<std::string> names;
        collect<Flag>(*game, names);
        return names;
    }
    template <class Flag>
    static void collect(const Container& in, std::vector<std::string>& names)
    {
        for (const auto& child : in.children()) {
            const auto* container = dynamic_cast<const Container*>(child.get());
            if (!container) continue;
            if (dynamic_cast<const Flag*>(container))
                names.push_back(describe(*container));
            else
                collect<Flag>(*container, names);
        }
    }
    static std::string describe(const Container& flag)
    {
        std::string name, star;
        for (const auto& child : flag.children()) {
            if (const auto* caption = dynamic_cast<const Container*>(child.get()))
                for (const auto& label : caption->children())
                    if (label->text().size() > 1) name = label->text();
            const auto* image = dynamic_cast<const Image*>(child.get());
            if (image && image->texture() == Bigasset::tag_new) star = "*";
        }
        return name + star;
    }

    Ref<WorldMapViewController> map;
    std::string pages;
};

TEST_F(WorldMap, ShowsAllUpToTheFirstNewPlace)
{
    struct Case {
        std::function<bool(int)> cleared;
        std::vector<std::string> lands, series; ///< the first land's series
    };
    const std::vector<std::string> firstSeries{"Mystic Mountain", "Illusion Forest", "Abandon Field",
                                               "Underworld",      "Sea of Furious ", "Variant Land"};
    std::vector<std::string> allLands;
    for (const auto& land : WorldMapData::EpisodeData) allLands.push_back(land.name);
    const Case cases[] = {
        {[](int) { return false; }, {"EP1 : First Impact*"}, {"Mystic Mountain*"}},
        {[](int level) { return inSeries(level, firstSeriesID) || level == 51; },
         {"EP1 : First Impact*"},
         {"Mystic Mountain", "Illusion Forest*"}},
        {[](int level) { return inEpisode(level, 1); }, {"EP1 : First Impact", "EP2 : The Invictus*"}, firstSeries},
        {[](int) { return true; }, allLands, firstSeries},
    };
    for (const Case& each : cases) {
        clear(each.cleared);
        openMap();
        play(1.1s);
        EXPECT_EQ(flags<EpisodeButton>(), each.lands);
        touch(firstLand);
        EXPECT_EQ(flags<SeriesButton>(), each.series);
        map->removeFromParentViewController();
        map->destroy();
        GameInitialData::reset();
    }
}

TEST_F(WorldMap, ZoomsIntoALandAndBackBehindAWhiteCover)
{
    openMap();
    play(1.1s);
    EXPECT_EQ(picture(), 10);
    auto& view = static_cast<WorldMapView&>(*map->view());

    touch(firstLand);
    play(1.25s);
    EXPECT_FALSE(view.readytochangeMap());
    play(0.1s);
    EXPECT_TRUE(view.readytochangeMap());
    play(0.55s); // it looks once a second whether the map is ready
    EXPECT_EQ(picture(), 10);
    play(0.2s);
    EXPECT_EQ(picture(), 11);
    touch(firstSeries);
    EXPECT_EQ(pages, "") << "the land has not landed yet";
    play(0.7s);
    touch(firstSeries);
    EXPECT_EQ(pages, "pagequest 15");

    touch(worldButton);
    play(0.65s);
    EXPECT_FALSE(view.readytochangeMap());
    play(0.5s);
    EXPECT_EQ(picture(), 10);
    play(1.2s);
    EXPECT_EQ(flags<SeriesButton>().size(), 0u);
    touch(firstLand);
    EXPECT_EQ(WorldMapView::currentEpisodeID(), 1);
}

TEST_F(WorldMap, TheNewestPictureWinsAlsoOverTheFirst)
{
    clear([](int) { return true; });
    openMap();
    stepFrames(0.75s); // the world's picture is still being read
    touch(secondLand);
    play(3.5s);
    EXPECT_EQ(picture(), 12);
    touch(worldButton);
    play(2.5s);
    EXPECT_EQ(picture(), 10);
}

TEST_F(WorldMap, AMissingPictureHoldsNobodyUp)
{
    std::filesystem::remove(settings::asset("map/map_episode1.png"));
    openMap();
    play(1.1s);
    touch(firstLand);
    play(3s);
    EXPECT_EQ(picture(), 100) << "a plain one stands in, over the whole map";
    touch(firstSeries);
    EXPECT_EQ(pages, "pagequest 15");
}

TEST_F(WorldMap, OpensWhereThePlayerLeftForABattle)
{
    GameInitialData::lastEpisodeID = 3;
    openMap();
    play(1.1s);
    EXPECT_EQ(picture(), 13);
    EXPECT_THAT(flags<SeriesButton>(), ElementsAre("Prophecy Mountain*"));
    touch(worldButton);
    play(2.5s);
    EXPECT_EQ(picture(), 10);
    EXPECT_EQ(GameInitialData::lastEpisodeID, 0);
}

TEST_F(WorldMap, SurvivesAPageThatOpensDuringAZoom)
{
    for (const Seconds moment : {0.1s, 1.2s, 1.6s, 2.4s}) {
        openMenu();
        play(2s);
        touch(firstLand);
        play(moment);
        PageModel::getInstance().changePage(PageModel::PAGE_WORLD); // the world button does nothing now
        PageModel::getInstance().changePage(PageModel::PAGE_SHOP);
        play(1.2s);
        PageModel::getInstance().changePage(PageModel::PAGE_WORLD);
        play(4s);
        EXPECT_EQ(WorldMapView::currentEpisodeID(), 1) << moment.count();
        touch(worldButton);
        play(3s);
        EXPECT_EQ(WorldMapView::currentEpisodeID(), 0) << moment.count();
        EXPECT_EQ(picture(), 10);
        const Ref<UIViewController> menu = root->childViewControllers().back();
        menu->removeFromParentViewController();
        menu->destroy();
    }
}

TEST_F(WorldMap, TeachesTheSeriesInTheFirstLandThatStaysOpen)
{
    TutorialProgressStore::setSeen({Lesson::selectseries}, false);
    openMenu();
    play(2s);
    touch(firstLand);
    play(2.1s);
    PageModel::getInstance().changePage(PageModel::PAGE_SHOP);
    play(2s);
    EXPECT_FALSE(TutorialProgressStore::seen(Lesson::selectseries)) << "there is nothing to point at";
    PageModel::getInstance().changePage(PageModel::PAGE_WORLD);
    play(2s);
    touch(worldButton);
    play(3s);
    touch(firstLand);
    play(4s);
    EXPECT_TRUE(TutorialProgressStore::seen(Lesson::selectseries));
}
}

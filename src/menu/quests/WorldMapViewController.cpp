#include "menu/quests/WorldMapViewController.h"

#include "base/Text.h"
#include "kit/MainScreen.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/pages/MainNavigationController.h"
#include "menu/pages/PageModel.h"
#include "model/GameInitialData.h"
#include "model/TutorialProgressStore.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/GameSoundManager.h"
#include "presentation/TutorialManager.h"
#include "shell/GoogleAnalyticsManager.h"

namespace {
std::string eraPicture(int era)
{
    return str("map/map_era", era + 1, ".png");
}

std::string episodePicture(int episodeID)
{
    return str("map/map_episode", episodeID, ".png");
}

void open(std::string_view page, const Value& param = {})
{
    GameSoundManager::getInstance().playClickNext();
    PageModel::getInstance().changePage(page, false, param);
}
}

void WorldMapViewController::loadView()
{
    ArdentideUtil::CreateKozukaBrownFont();
    const auto map = make<WorldMapView>();
    map->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    map->clipsToBounds(true);
    map->visible(false);
    map->alpha(0);
    view(map->initWithFrame(MainScreen::FRAME_FIX));
    GoogleAnalyticsManager::core().TrackView("QZ_World");
}

void WorldMapViewController::viewDidLoad()
{
    map()->SIGNAL_CLICK_EPISODE.add(this, [this](int episodeID) {
        GameSoundManager::getInstance().playClickNext();
        LoadTexture(episodePicture(episodeID));
    });
    map()->SIGNAL_CLICK_BACK_TO_EPISODE.add(this, [this](int era) {
        GameSoundManager::getInstance().playClickBack();
        LoadTexture(eraPicture(era));
    });
    map()->SIGNAL_CLICK_SERIES.add(this, [](int seriesID) { open(PageModel::PAGE_QUEST, seriesID); });
    map()->SIGNAL_CLICK_NEWS.add(this, [] { open(PageModel::PAGE_NEWS); });

    // The battles there lead back to the whole world.
    const auto openEvent = [](std::string_view page) {
        GameInitialData::lastEpisodeID = 0;
        open(page);
    };
    map()->SIGNAL_CLICK_DUAL.add(this, [=] { openEvent(PageModel::PAGE_DUEL); });
    map()->SIGNAL_CLICK_GOD_LEGACY.add(this, [=] { openEvent(PageModel::PAGE_GOD_LEGACY); });

    const int last = GameInitialData::lastEpisodeID;
    LoadTexture(last ? episodePicture(last) : eraPicture(0));
}

void WorldMapViewController::LoadTexture(const std::string& path)
{
    if (mLoader) mLoader->destroy();
    mLoader = make<ImageLoader>(path, this, [this](Bitmap& picture) { onTextureLoaded(picture); });
}

void WorldMapViewController::onTextureLoaded(Bitmap& picture)
{
    map_bmp = std::move(picture);
    if (!map()->readytochangeMap()) return waitChangeMapTimer.start();
    handOver();
    if (GameInitialData::lastEpisodeID) map()->JumptoLastMap();
}

void WorldMapViewController::retryChangeMap()
{
    if (!map()->readytochangeMap()) return;
    waitChangeMapTimer.stop();
    handOver();
    if (TutorialProgressStore::seen(Lesson::welcome) && TutorialProgressStore::seen(Lesson::endbattle) &&
        !TutorialProgressStore::seen(Lesson::selectseries))
        after(500ms, this, [this] { teachSeries(); });
}

void WorldMapViewController::handOver()
{
    map()->SetMapImage(std::exchange(map_bmp, {}));
}

void WorldMapViewController::teachSeries()
{
    if (!map()->touchable() || !WorldMapView::currentEpisodeID()) return; // the player has gone elsewhere
    const auto pages = static_cast<MainNavigationController*>(navigationController());
    pages->uiController()
        ->view()
        ->addChild(TutorialManager::getInstance())
        ->part11_SelectSeries({this, [] { TutorialProgressStore::setSeen({Lesson::selectseries}); }});
}

void WorldMapViewController::destroy()
{
    if (ended()) return;
    ArdentideUtil::ClearKozukaBrownFont();
    UIViewController::destroy();
}

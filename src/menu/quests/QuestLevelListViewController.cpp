#include "menu/quests/QuestLevelListViewController.h"

#include "api/EventsAPI.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/quests/SelectCompanionViewController.h"
#include "model/TutorialProgressStore.h"
#include "model/WorldMapData.h"
#include "presentation/TutorialManager.h"
#include "shell/GoogleAnalyticsManager.h"

namespace {
/// A page that is a list; a tap on a level goes on to the companions.
Ref<QuestLevelList> listPage(SettingPageViewController& page)
{
    const auto list = make<QuestLevelList>();
    page.showBelowTitle(list);
    list->SIGNAL_CLICK_LEVEL.add(&page, [&page](const CQuestLevelData& level) {
        page.navigationController()->pushViewControllerAnimated(make<SelectCompanionViewController>(level));
    });
    return list;
}
}

void QuestLevelListViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Quest");
    listPage(*this)->InitLevel(openLevels());
    if (!TutorialProgressStore::seen(Lesson::selectlevel)) after(1s, this, [this] { teachLevel(); });
}

std::vector<CQuestLevelData> QuestLevelListViewController::openLevels() const
{
    std::vector<CQuestLevelData> levels;
    for (const int id : WorldMapData::SeriesData.find(_seriesID)->list) {
        levels.insert(levels.begin(), *WorldMapData::LevelData.find(id));
        if (levels.front().isnew) break;
    }
    return levels;
}

void QuestLevelListViewController::teachLevel()
{
    if (!navigation || !navigation->uiController()) return;
    auto* const guide = TutorialManager::getInstance();
    navigation->uiController()->view()->addChild(guide);
    guide->part12_SelectLevel({this, [] { TutorialProgressStore::setSeen({Lesson::selectlevel}); }});
}

void QuestLevelListViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    showNavigationBar(WorldMapData::SeriesData.find(_seriesID)->name, true, {this, [this] { popToWorldView(); }});
    SettingPageViewController::transitionIn(std::move(completed), viewDidJustAdded);
}

void QuestEventListViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Quest_Event");
    const auto list = listPage(*this);
    const auto request = make<EventsAPI>();
    request->onComplete(this, [list, request = request.get()] {
        for (auto& level : request->eventDatas) level.isnew = false;
        list->InitLevel(request->eventDatas);
    });
    request->load();
}

void QuestEventListViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    showNavigationBar("God Legacy", true, {this, [this] { popToWorldView(); }});
    SettingPageViewController::transitionIn(std::move(completed), viewDidJustAdded);
}

#include "menu/hub/MainSettingViewController.h"

#include "api/PlayerCardAPI.h"
#include "api/PlayerInfoAPI.h"
#include "api/StartLevel.h"
#include "base/Trace.h"
#include "kit/MainScreen.h"
#include "kit/UICalloutViewController.h"
#include "menu/pages/MenuPages.h"
#include "menu/pages/WorldMapCommands.h"
#include "menu/popups/DailyLoginPopupViewController.h"
#include "menu/popups/PopupCardMaxViewController.h"
#include "menu/popups/PopupOverLimitViewController.h"
#include "menu/quests/BlankViewController.h"
#include "menu/rewards/AnimationCall.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentGameNotification.h"
#include "model/GameInitialData.h"
#include "model/Module.h"
#include "model/ResumeManager.h"
#include "model/TutorialProgressStore.h"
#include "model/WordDataManager.h"
#include "model/WorldMapData.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/GameSoundManager.h"
#include "presentation/PopupOkAndCancelViewController.h"
#include "presentation/TutorialManager.h"

namespace {
/// The tutorial's first battle, which is fought without a companion.
constexpr int firstLevelID = 45, noCompanionCardID = 1;
}

void MainSettingViewController::loadView()
{
    view(make<UIView>()->initWithFrame(MainScreen::FRAME_FIX));
    GameSoundManager::getInstance().playScreenBGM();
}

void MainSettingViewController::viewDidLoad()
{
    _model = make<PageModel>();
    PageModel::setPageModel(_model);
    _model->addChangePageCallback(
        this, [this](std::string_view pageID, bool, const Value& param) { changePage(pageID, param); });

    bind<CheckPlayerCommand>(this, [this] { checkPlayer(); });

    _map = make<WorldMapViewController>();
    _stoneBar = make<NavigationBarViewController>();
    _pages = make<MainNavigationController>();
    _frame = make<SettingFrameViewController>();
    _pages->initNavigationBar(_stoneBar);
    for (const Ref<UIViewController>& layer :
         std::initializer_list<Ref<UIViewController>>{_map, _pages, _stoneBar, _frame})
        addChildViewController(layer);

    _notifications = make<NotificationAPI>();
    _notifications->onComplete(this, [this] { showNotifications(); });
    _notifications->load();
    _map->addParticleNotice();
    _pages->addSettingFrame(_frame.get());
    _pages->addWorldMap(_map.get());

    if (!_initialPageID.empty()) changePage(_initialPageID, {});
    if (!_pages->currentViewController()) openWorld();
    if (!TutorialProgressStore::seen(Lesson::welcome)) startTutorial();
    offerUnfinishedBattle();
    adviseAfterDefeat();
    calloutViewController()->view()->addChild(AnimationCall::getInstance()); // celebrations lie over popups, too
    // The battle may have left doubt.
    checkPlayer();
}

void MainSettingViewController::destroy()
{
    // A menu that never came to the screen has none of these.
    if (_notifications) _notifications->destroy();
    if (_model && !_model->ended()) AnimationCall::getInstance()->removeFromParent(); // or the next menu has it already
    if (_model) _model->destroy();
    MainModuleViewController::destroy();
}

void MainSettingViewController::changePage(std::string_view pageID, const Value& param)
{
    // Whoever leaves their cards has seen what an answer that got lost has brought.
    if (showsCards() && !UserData::getInstance()->inDoubt) ServerRequest::recordSeen(ServerRequest::Record::player);
    if (pageID == PageModel::PAGE_WORLD) return openWorld();
    const MenuPages* const page = MenuPages::find(pageID);
    if (!page) {
        trace("The menu has no page", pageID);
        return;
    }
    if (page->rule.waitsForStoneBar && _isAnimate) return;
    if (page->isPage(_pages->currentViewController())) return;
    if (page->rule.leadsToQuest && !mayGoToQuest()) return;
    make<OpenOtherPageCommand>()->exec();
    _pageParam = param;
    swapToPage(page->create(param), page->rule.animated);
}

void MainSettingViewController::swapToPage(Ref<UIViewController> page, bool animated)
{
    make<ShowWorldMapCommand>(false)->exec();
    if (!_stoneBar->isDroped()) {
        _isAnimate = true;
        _pages->view()->visible(true);
        _stoneBar->dropStoneBar({this, [this] { stoneBarMoved(); }});
    }
    _pages->swapRootViewControllerAnimated(std::move(page), animated);
}

void MainSettingViewController::openWorld()
{
    if (_isAnimate) return;
    if (isOnWorldMap()) return make<WorldButtonClickCommand>()->exec();

    _pages->clearNavigationBar();
    if (_stoneBar->isDroped()) {
        _isAnimate = true;
        _pages->view()->visible(false);
        _stoneBar->pullStoneBar({this, [this] { stoneBarMoved(); }});
        make<ClosePageBacktoWorldCommand>()->exec();
        make<ShowWorldMapCommand>(true)->exec();
    }
    _pages->swapRootViewControllerAnimated(make<BlankViewController>(), false);

    if (TutorialProgressStore::seen(Lesson::welcome) && TutorialProgressStore::seen(Lesson::endbattle) &&
        !TutorialProgressStore::seen(Lesson::selectepisode))
        after(1s, this, [this] { teachEpisodes(); });
    if (UserData::getInstance()->gift) calloutViewController()->slideUp(make<DailyLoginPopupViewController>());
}

bool MainSettingViewController::isOnWorldMap() const
{
    return dynamic_cast<BlankViewController*>(_pages->currentViewController()) != nullptr;
}

void MainSettingViewController::stoneBarMoved()
{
    _pages->view()->visible(true);
    _frame->userStatusViewController->shackEnergyJewel();
    _isAnimate = false;
}

bool MainSettingViewController::mayGoToQuest()
{
    const auto& words = WordDataManager::WordCode;
    const UserData& player = *UserData::getInstance();
    int cost = 0;
    for (const auto& card : player.troop())
        if (card && card->cardData()) cost += card->cardData()->cost();

    if (cost > player.cost()) {
        calloutViewController()->slideUp(
            make<PopupOverLimitViewController>(words.yourtroopovercost, words.gototrooppage));
        return false;
    }
    if (int(player.cards().size()) > player.bagslot()) {
        calloutViewController()->slideUp(
            make<PopupCardMaxViewController>(words.yourbagarefull, words.usegemtoexpandslotorgoinventory));
        return false;
    }
    return true;
}

void MainSettingViewController::showNotifications()
{
    const NotificationAPI& waiting = *_notifications;
    _frame->bottomMenuViewController->updateNumberOnSocialByAPI(waiting.chat_notic, waiting.gift_notic,
                                                                waiting.friendRequest_notic);

    auto& counters = ArdentGameNotification::getInstance();
    counters.chatNotic = waiting.chat_notic;
    counters.giftNotic = waiting.gift_notic;
    counters.duelNotic = waiting.duel_notic;
    counters.friendRequestNotic = waiting.friendRequest_notic;
    counters.friendDuelNotic = waiting.friendDuel_notic;

    auto& status = *_frame->userStatusViewController;
    if (waiting.duel_notic > 0 || waiting.friendDuel_notic > 0)
        status.addDuelNotice(waiting.duel_notic <= 0);
    else
        status.removeDuelNotice();
    after(10s, this, [this] { _notifications->load(); });
}

bool MainSettingViewController::showsCards() const
{
    const MenuPages* const page = MenuPages::of(_pages->rootViewController());
    return page && page->rule.showsCards;
}

void MainSettingViewController::checkPlayer()
{
    if (!UserData::getInstance()->inDoubt || std::exchange(_isChecking, true)) return;
    const auto record = make<PlayerInfoAPI>(false, Indicator::none);
    record->reloadIfFailed = false;
    record->onComplete(this, [this] { checkCards(); });
    record->onError(this, [this](const APIErrorEvent&) { checkLater(); });
    record->load();
}

void MainSettingViewController::checkCards()
{
    const auto cards = make<PlayerCardAPI>(Indicator::none);
    cards->reloadIfFailed = false;
    cards->onComplete(this, [this, cards = cards.get()] {
        _isChecking = UserData::getInstance()->inDoubt = false;
        if (cards->hasChanged && showsCards())
            _pages->swapRootViewControllerAnimated(MenuPages::of(_pages->rootViewController())->create(_pageParam));
    });
    cards->onError(this, [this](const APIErrorEvent&) { checkLater(); });
    cards->load();
}

void MainSettingViewController::checkLater()
{
    after(3s, this, [this] {
        _isChecking = false;
        checkPlayer();
    });
}

void MainSettingViewController::startTutorial()
{
    view()->addChild(TutorialManager::getInstance())->part01_Welcome({this, [this] { startFirstBattle(); }});
}

void MainSettingViewController::startFirstBattle()
{
    const Troop& troop = UserData::getInstance()->troop();
    GameInitialData::battleDeck.initWithCards(troop[0], troop[1], troop[2], troop[3], troop[4]);
    WorldMapData::Init();
    const auto request = make<StartLevel>(*WorldMapData::LevelData.find(firstLevelID), noCompanionCardID);
    request->onComplete(this, [this] { startBattle(); });
    request->onError(this, [](const APIErrorEvent& error) { ArdentideUtil::alert(error.errorMessage); });
    request->load();
}

void MainSettingViewController::startBattle()
{
    make<ChangeModuleCommand>(Module::MODULE_GAME)->exec();
}

void MainSettingViewController::teachEpisodes()
{
    if (!isOnWorldMap() || GameInitialData::lastEpisodeID) return; // the player was faster; there will be another time
    const auto remember = [] { TutorialProgressStore::setSeen({Lesson::selectepisode}); };
    view()->addChild(TutorialManager::getInstance())->part10_SelectEpisode({this, remember});
}

/// Beginners may not know yet that new cards fight only in the troop.
void MainSettingViewController::adviseAfterDefeat()
{
    constexpr int lastLevelOfBeginners = 10;
    const UserData& player = *UserData::getInstance();
    if (!std::exchange(GameInitialData::wasLost, false) || player.level() > lastLevelOfBeginners) return;
    if (player.hasStrongerSpareCard())
        calloutViewController()->slideUp(make<PopupOverLimitViewController>(
            WordDataManager::word("troop-strongercards"), WordDataManager::WordCode.gototrooppage));
}

void MainSettingViewController::offerUnfinishedBattle()
{
    auto& resume = ResumeManager::core();
    if (!resume.CheckResume() || !std::exchange(resume.CanShowResume, false)) return;
    const auto goOn = [this] {
        calloutViewController()->slideOffAll(); // the daily reward would lie over the battle
        ResumeManager::core().IsResume = true;
        startBattle();
    };
    const auto forget = [] { ResumeManager::core().Stop(); };
    calloutViewController()->slideUp(make<PopupOkAndCancelViewController>(
        540, 200, WordDataManager::WordCode.continueunfinishbattle, Callback<>(this, goOn), Callback<>(this, forget)));
}

#include "menu/duel/DualRankingViewController.h"

#include "base/Text.h"
#include "menu/duel/FightWithFriendViewController.h"
#include "menu/duel/RankingPages.h"
#include "menu/duel/SelectDuelPartnerViewController.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "shell/GoogleAnalyticsManager.h"

void DualRankingViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Coloseum");
    dualRankingView = make<DualRankingView>();
    showBelowTitle(dualRankingView);
}

void DualRankingViewController::viewDidAppear(bool animated)
{
    TitledPageViewController::viewDidAppear(animated);
    if (!std::exchange(isLoaded, true)) askForRound();
}

void DualRankingViewController::askForRound()
{
    const auto request = make<DuelRewardAPI>();
    request->onComplete(this, [this, request = request.get()] {
        duelRewardData = request->duelRewardData;
        loadPictures();
    });
    request->load();
}

void DualRankingViewController::loadPictures()
{
    const auto path = str("spritesheet/", WordDataManager::core().language(), "/duelbg.png");
    loader->loadByUrl(path, this, [this](Bitmap& title) {
        loader->loadByUrl(
            "map/cropscene/crop_scene_32.jpg", this,
            [this, title = Texture::fromBitmap(title)](Bitmap& scene) { show(title, Texture::fromBitmap(scene)); });
    });
}

void DualRankingViewController::show(Ref<Texture> title, Ref<Texture> scene)
{
    const DuelRewardData& round = duelRewardData;
    dualRankingView->container()->destroyChildren(); // of the round before
    dualRankingView->showItemOnView(std::move(title), std::move(scene), round.duel_energy);
    dualRankingView->roundEnded = [this] { after(1s, this, [this] { askForRound(); }); };
    dualRankingView->addDuelDetail(round);
    dualRankingView->addCardReWard(round.card_1_id, round.card_2_id, round.card_3_id);
    dualRankingView->battleTouch->clickNext(this, [this] { enter<SelectDuelPartnerViewController>(); });
    dualRankingView->fightWithFrinedTouch->clickNext(this, [this] { enter<FightWithFriendViewController>(); });
    dualRankingView->halloffameTouch->clickNext(this, opens<HallOfFamePageViewController>());
    dualRankingView->rankingTouch->clickNext(this, [this] {
        navigationController()->pushViewControllerAnimated(make<RankingPageViewController>(duelRewardData));
    });
}

template <class Page>
void DualRankingViewController::enter()
{
    constexpr int leastLevel = 5;
    const auto& words = WordDataManager::WordCode;
    const UserData& player = *UserData::getInstance();
    const auto refuse = [this](const std::string& reason) {
        calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(reason));
    };
    if (player.level() < leastLevel) return refuse(words.youneedlv5forduel);
    if (player.troopCost() > player.cost()) return refuse(words.yourtroopovercost);
    navigationController()->pushViewControllerAnimated(make<Page>());
}

std::string DualRankingViewController::title() const
{
    return WordDataManager::WordCode.colosseum;
}

void DualRankingViewController::destroy()
{
    loader->destroy();
    TitledPageViewController::destroy();
}

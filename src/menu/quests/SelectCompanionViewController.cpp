#include "menu/quests/SelectCompanionViewController.h"

#include "api/FightingPartner.h"
#include "menu/cards/CardSelectViewController.h"
#include "menu/frame/SettingFrameViewController.h"
#include "menu/quests/AllianceDetailViewController.h"
#include "model/GameInitialData.h"
#include "model/TutorialProgressStore.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/TutorialManager.h"

void CompanionChoiceViewController::loadView()
{
    showBelowTitle(_list);
}

void CompanionChoiceViewController::transitionIn(Completion completed, bool viewDidJustAdded)
{
    showNavigationBar(WordDataManager::WordCode.selectcompanion, true, {this, [this] { popView(); }});
    SettingPageViewController::transitionIn(std::move(completed), viewDidJustAdded);
}

void CompanionChoiceViewController::viewDidAppear(bool animated)
{
    SettingPageViewController::viewDidAppear(animated);
    if (std::exchange(_isFilled, true)) return;
    if (const auto partners = PartnerList::kept())
        show(*partners);
    else
        fetch();
}

void CompanionChoiceViewController::fetch()
{
    const auto request = make<FightingPartner>();
    request->onComplete(this, [this, request = request.get()] {
        PartnerList::keep(request->partners);
        show(request->partners);
    });
    request->onError(this, [this](const APIErrorEvent&) {
        ArdentideUtil::alert(WordDataManager::WordCode.failtoloadcompanionlist, {this, [this] { popView(); }});
    });
    request->load();
}

void CompanionChoiceViewController::show(const std::vector<FightingPartnerData>& partners)
{
    for (const auto& partner : PartnerList::rested(partners))
        _list->addCompanion(partner, *this)->clickNext(this, [this, partner] { offer(partner); });
    shown();
}

void CompanionChoiceViewController::offer(const FightingPartnerData& partner)
{
    if (!_list->touchable()) return;
    _list->touchable(false);
    calloutViewController()->slideUp(make<CardSelectViewController>(
        Callback<>(this, [this, partner] { choose(partner); }), Callback<>(this, [this] { _list->touchable(true); }),
        partner.card, navigationController(), false, true, true));
}

void SelectCompanionViewController::shown()
{
    if (TutorialProgressStore::seen(Lesson::selectfriend) || !navigation || !navigation->uiController()) return;
    auto* const guide = TutorialManager::getInstance();
    navigation->uiController()->view()->addChild(guide);
    guide->part05_SelectFriend({this, [] { TutorialProgressStore::setSeen({Lesson::selectfriend}); }});
}

void SelectCompanionViewController::choose(const FightingPartnerData& partner)
{
    // Who isn't a friend may become one after the battle.
    GameInitialData::newFriendData.reset();
    if (!partner.isFriend)
        GameInitialData::newFriendData =
            FriendData{partner.name,    partner.playerID,     partner.level, partner.fragment,
                       partner.element, partner.worldranking, partner.fbuid, partner.card};
    navigationController()->pushViewControllerAnimated(make<AllianceDetailViewController>(_level, partner));
}

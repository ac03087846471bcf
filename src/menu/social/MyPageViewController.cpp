/*
 * Builds the page's view, then asks the server for the player's statistics and hands the reply to
 * that view, or shows an alert if the request fails.
 */
#include "menu/social/MyPageViewController.h"

#include "api/PlayerStatAPI.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "shell/GoogleAnalyticsManager.h"

void MyPageViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_PlayerStatic");
    _page = make<MyPageView>(*this);
    showBelowTitle(_page);
}

void MyPageViewController::viewDidLoad()
{
    const auto request = make<PlayerStatAPI>();
    // Captured as a plain pointer, since a counted one kept in the request's own handler would
    // make a cycle.
    request->onComplete(this, [this, request = request.get()] { _page->setPlayerStat(request->data); });
    request->onError(
        this, [](const APIErrorEvent&) { ArdentideUtil::alert(WordDataManager::WordCode.failtogetplayerstatus); });
    request->load();
}

std::string MyPageViewController::title() const
{
    return WordDataManager::WordCode.info;
}

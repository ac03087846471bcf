/*
 * Joins the news view to the rest of the game: its signals become changes of page, a pushed detail
 * page or a sheet of notices. The view and its connections are made in loadView, while the request
 * for its content waits until the page has appeared and is destroyed when the page is about to go.
 */
#include "menu/social/NEWSPageViewController.h"

#include "kit/UICalloutViewController.h"
#include "menu/pages/PageModel.h"
#include "menu/quests/WorldMapViewController.h"
#include "menu/social/NewsInfoPageViewController.h"
#include "menu/social/NoticeViewController.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "shell/GoogleAnalyticsManager.h"

void NEWSPageViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_NEWS");
    _news = make<NEWSPageView>();
    showBelowTitle(_news);
    const auto leadTo = [this](Signal<>& signal, std::string_view pageID) {
        // The string_view copies no characters, so the ids given to leadTo must live as long as
        // the connections.
        signal.add(this, [pageID] { PageModel::getInstance().changePage(pageID); });
    };
    leadTo(_news->SIGNAL_CLICK_DUEL, PageModel::PAGE_DUEL);
    leadTo(_news->SIGNAL_CLICK_SHOP, PageModel::PAGE_SHOP);
    leadTo(_news->SIGNAL_CLICK_QUEST_EVENT, PageModel::PAGE_GOD_LEGACY);
    _news->SIGNAL_CLICK_NOTICE.add(this, [this] { calloutViewController()->slideUp(make<NoticeViewController>()); });
    _news->SIGNAL_CLICK_INFO.add(this, [this](const CPromotion& promotion) {
        navigationController()->pushViewControllerAnimated(make<NewsInfoPageViewController>(promotion));
    });
}

void NEWSPageViewController::viewDidAppear(bool animated)
{
    TitledPageViewController::viewDidAppear(animated);
    if (navigation->mapController()) navigation->mapController()->removeParticleNotice();
    // The request is kept after it was made, so a later appearance does not load again, and
    // setPromotion does not append the same promotions twice.
    if (_request) return;
    _request = make<NEWS_API>();
    _request->onComplete(this, [this] { _news->setPromotion(_request->data); });
    _request->onError(this,
                      [](const APIErrorEvent&) { ArdentideUtil::alert(WordDataManager::WordCode.failtogetnews); });
    _request->load();
}

void NEWSPageViewController::viewWillDisappear(bool animated)
{
    if (_request) _request->destroy();
    TitledPageViewController::viewWillDisappear(animated);
}

std::string NEWSPageViewController::title() const
{
    return WordDataManager::WordCode.news;
}

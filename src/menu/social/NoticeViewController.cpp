/*
 * Counts the visit for analytics, and opens the notice address with the current language in its
 * lang parameter.
 */
#include "menu/social/NoticeViewController.h"

#include "model/ArdentideSetting.h"
#include "model/WordDataManager.h"
#include "shell/GoogleAnalyticsManager.h"

Ref<WebSheetView> NoticeViewController::makeSheet()
{
    return make<WebSheetView>(ArdentideSetting::noticeURL + "?lang=" + WordDataManager::core().language());
}

void NoticeViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Notice");
    WebSheetViewController::loadView();
}

#include "menu/social/ChatPageViewController.h"

#include "shell/GoogleAnalyticsManager.h"

void ChatPageViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_Chat");
    _page = make<ChatPageView>();
    showBelowTitle(_page);
}

void ChatPageViewController::viewDidAppear(bool animated)
{
    TitledPageViewController::viewDidAppear(animated);
    if (std::exchange(_hasAppeared, true)) return;
    _chat->onComplete(this, [this] { show(); });
    _chat->onError(this, [this](const APIErrorEvent&) { _poll.start(); });
    _page->sendTouch->click(this, [this] { send(); });
    ask();
}

// The next time begins with the answer, which may take longer than that itself.
void ChatPageViewController::ask()
{
    _poll.stop();
    _chat->load();
}

void ChatPageViewController::show()
{
    _poll.start();
    _linesRead();
    const auto& lines = _chat->chatList;
    if (lines.empty() || lines.front().chatID == latedChatID) return;
    latedChatID = lines.front().chatID;
    _page->lines->show(lines);
}

void ChatPageViewController::send()
{
    const auto request = make<ChatSayAPI>(_friendID, _page->chatField->text());
    request->onComplete(this, [this] { sent(); });
    request->load();
}

void ChatPageViewController::sent()
{
    _page->resetStageTest();
    _page->lines->clearChat();
    latedChatID.clear();
    ask();
}

void ChatPageViewController::destroy()
{
    _chat->destroy();
    _poll.stop();
    TitledPageViewController::destroy();
}

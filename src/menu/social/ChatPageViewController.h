#pragma once

#include "api/ChatSayAPI.h"
#include "base/Timer.h"
#include "menu/pages/TitledPageViewController.h"
#include "menu/social/ChatPageView.h"

/// Writes back and forth with a friend. The function is called each time the player has got the latest lines.
class ChatPageViewController final : public TitledPageViewController {
public:
    ChatPageViewController(std::string name, const std::string& friendID, Callback<> linesRead) :
        _name(std::move(name)), _friendID(friendID), _linesRead(std::move(linesRead)), _chat(make<ChatAPI>(friendID))
    {
    }

    void viewDidAppear(bool animated) override;
    void destroy() override;

protected:
    void loadView() override;
    std::string title() const override { return "Chat With " + _name; }

private:
    void show();
    void send();
    void sent();
    void ask();

    const std::string _name, _friendID;
    const Callback<> _linesRead;
    const Ref<ChatAPI> _chat;
    Timer _poll{2s, this, [this] { ask(); }};
    std::string latedChatID; ///< the latest line on the screen
    Ref<ChatPageView> _page;
    bool _hasAppeared = false;
};

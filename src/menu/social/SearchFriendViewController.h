#pragma once

#include "kit/UIStageText.h"
#include "menu/pages/TitledPageViewController.h"
#include "model/FriendData.h"

/// Finds other players, by id or by name.
class SearchFriendViewController final : public TitledPageViewController {
protected:
    void loadView() override;
    std::string title() const override;

private:
    using Search = void (SearchFriendViewController::*)(const std::string& text);

    Ref<UIStageText> addForm(const std::string& label, const char* name, int maxChars, double y, Search search);
    void searchById(const std::string& id);
    void searchByName(const std::string& name);
    void ask(const FriendData& player);
    void say(const std::string& text);
    void failed(const std::string& text);

    /// The fields take no input from a search until all that it has led to is over.
    void lockField() { editable(false); }
    void unlockField() { editable(true); }
    void editable(bool value);

    Ref<UIStageText> playerIDField, playerNameField;
};

/// The players whom a search by name has found.
class SearchFriendListViewController final : public TitledPageViewController {
public:
    /// The function is called when the player goes back.
    SearchFriendListViewController(std::vector<FriendData> players, Callback<> callbackFunction) :
        _players(std::move(players)), callbackFunction(std::move(callbackFunction))
    {
    }

protected:
    void loadView() override;
    std::string title() const override;
    void back() override;

private:
    void ask(const FriendData& player);

    const std::vector<FriendData> _players;
    Callback<> callbackFunction;
};

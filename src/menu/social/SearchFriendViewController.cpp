/*
 * Offers two forms, for an id and for a name, and leads from a match to an invitation. A tap locks
 * both fields and starts the search; a match by id goes straight to the invitation popup, while
 * matches by name go to a pushed list, where the player picks one. Whatever ends a search without
 * leaving the page must call unlockField, so that function is handed along to the popups and to
 * the list. Messages and failures come together in say.
 */
#include "menu/social/SearchFriendViewController.h"

#include "api/SearchByNameAPI.h"
#include "api/SearchPlayerAPI.h"
#include "kit/UICalloutViewController.h"
#include "menu/pages/PageMeasures.h"
#include "menu/popups/PopupInviteFriendViewController.h"
#include "menu/social/FriendListView.h"
#include "menu/social/SocialPageViewController.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "presentation/FramedTextField.h"
#include "presentation/PopupConfirmWithOKViewController.h"

void SearchFriendViewController::loadView()
{
    const auto& words = WordDataManager::WordCode;
    view(make<UIView>()->initWithFrame(PageMeasures::PAGE_RECT));
    playerIDField = addForm(words.searchbyid, "friendid", 8, 290, &SearchFriendViewController::searchById);
    playerNameField = addForm(words.searchbyname, "friendname", 14, 450, &SearchFriendViewController::searchByName);
}

// Builds a label, a field and a button, and returns the field, so that the caller can keep it for
// locking and clearing. The search is a pointer to a member function, which lets both forms share
// one tap handler.
Ref<UIStageText> SearchFriendViewController::addForm(const std::string& label, const char* name, int maxChars, double y,
                                                     Search search)
{
    const double width = PageMeasures::PAGE_RECT.width, left = width / 10;
    const std::string font = WordDataManager::CorrectFont("Kozuka");
    const auto text = view()->addChild(make<TextField>(400, 40, label, font, 24, 0xFFFFFF));
    text->hAlign(HAlign::left);
    text->moveTo(left, y);

    const auto box = view()->addChild(make<FramedTextField>(300, 72, 24));
    box->moveTo(left, y + 48);
    box->field->name(name);
    box->field->maxChars(maxChars);

    const auto button = view()->addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_red_withborder), label, font, 24));
    // The right edge keeps the same margin as the label has at the left, and the button is centred
    // on the box of height 72: one 40 high starts 16 below the top of the box.
    button->moveTo(width - left - button->width(), box->y() + (72 - button->height()) / 2);
    button->name(std::string("search ") + name);
    box->field->enterTaps(button);
    make<TouchComposerWithSound>(button)->initAsAlphaButtonWithSound()->clickNext(this,
                                                                                  [this, search, field = box->field] {
                                                                                      // Locks before the search starts, because an empty
                                                                                      // text goes directly to say, whose popup unlocks
                                                                                      // again.
                                                                                      lockField();
                                                                                      (this->*search)(field->text());
                                                                                  });
    return box->field;
}

void SearchFriendViewController::searchById(const std::string& id)
{
    // An empty field is answered with a prompt, and no request is made.
    if (id.empty()) return say(WordDataManager::WordCode.inputfriendid);
    const auto request = make<SearchPlayerAPI>(id);
    request->onComplete(this, [this, request = request.get()] { ask(request->friendData); });
    request->onError(this, [this](const APIErrorEvent& error) { failed(error.errorMessage); });
    request->load();
}

void SearchFriendViewController::ask(const FriendData& player)
{
    // A reply can succeed and still hold no player. An empty id is the sign of that, and is
    // treated like a failed request.
    if (player.id.empty()) return failed(WordDataManager::WordCode.cantfindplayer);
    // This way leaves for the social page, so the fields here need no unlocking.
    const auto invited = [this] { goTo(make<SocialPageViewController>()); };
    calloutViewController()->slideUp(
        make<PopupInviteFriendViewController>(WordDataManager::WordCode.youwanttosendinvite, Callback<>(this, invited),
                                              Callback<>(this, [this] { unlockField(); }), player));
}

void SearchFriendViewController::searchByName(const std::string& name)
{
    if (name.empty()) return say(WordDataManager::WordCode.inputfriendname);
    const auto request = make<SearchByNameAPI>(name);
    request->onComplete(this, [this, request = request.get()] {
        // The fields stay locked beneath the list. The function passed here frees them when the
        // player comes back.
        navigationController()->pushViewControllerAnimated(
            make<SearchFriendListViewController>(request->searchedList, Callback<>(this, [this] { unlockField(); })));
    });
    request->onError(this, [this](const APIErrorEvent& error) { failed(error.errorMessage); });
    request->load();
}

// Clears both fields, whichever was searched, and takes the focus from them before the message
// shows. The fields are unlocked by the popup that say opens.
void SearchFriendViewController::failed(const std::string& text)
{
    for (const auto& field : {playerIDField, playerNameField}) {
        field->text("");
        field->stageText()->dropFocus();
    }
    say(text);
}

void SearchFriendViewController::say(const std::string& text)
{
    // The popup carries the unlocking with it. Without that, the fields would take no more input
    // after a message.
    calloutViewController()->slideUp(
        make<PopupConfirmWithOKViewController>(text, nullptr, Callback<>(this, [this] { unlockField(); })));
}

void SearchFriendViewController::editable(bool value)
{
    playerIDField->editable(value);
    playerNameField->editable(value);
}

std::string SearchFriendViewController::title() const
{
    return WordDataManager::WordCode.searchfriends;
}

void SearchFriendListViewController::loadView()
{
    const auto list = make<FriendListView>();
    showBelowTitle(list);
    // Each row's handler holds its own copy of the player, as the loop's reference is gone by the
    // time of a tap.
    for (const auto& player : _players)
        list->addCompanion(player, false, *this)->clickNext(this, [this, player] { ask(player); });
}

// Unlike the search by id, this stays on the list after an invitation and only confirms it, so the
// player can invite others too. There are no fields here to unlock, hence the empty callback.
void SearchFriendListViewController::ask(const FriendData& player)
{
    const auto& words = WordDataManager::WordCode;
    const auto invited = [this] {
        calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(words.sendinvite));
    };
    calloutViewController()->slideUp(make<PopupInviteFriendViewController>(
        words.youwanttosendinvite, Callback<>(this, invited), Callback<>(), player));
}

std::string SearchFriendListViewController::title() const
{
    return WordDataManager::WordCode.searchfriends;
}

void SearchFriendListViewController::back()
{
    // Called before popView, since popping may release this controller, and the function with it.
    callbackFunction();
    popView();
}

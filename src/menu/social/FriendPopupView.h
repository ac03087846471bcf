#pragma once

#include "model/FriendData.h"
#include "presentation/PopupBaseView.h"
#include "presentation/TouchComposerWithSound.h"

/// A popup about another player: who it is, and three buttons side by side.
class FriendPopupView : public PopupBaseView {
protected:
    /// The player's card, with name and level beside it.
    Ref<Image> addPlayer(const FriendData& player, const std::string& name, const std::string& level, double y);

    Ref<TouchComposerWithSound> addLeft(Texture* picture, const std::string& text, double y);
    Ref<TouchComposerWithSound> addMiddle(const std::string& text, double y);
    Ref<TouchComposerWithSound> addCancel(double y);
};

/// What the player may do with a friend.
class SelectedFriendView final : public FriendPopupView {
public:
    void addFriendInfo(const FriendData& player);

    Ref<TouchComposerWithSound> profileTouch, chatTouch, removeFriendTouch, cancelTouch;
};

/// Somebody would like to be a friend.
class SelectFriendRequestView final : public FriendPopupView {
public:
    void addFriendInfo(const FriendData& player);

    Ref<TouchComposerWithSound> acceptTouch, ignoreTouch, cancelTouch;
    Ref<TouchComposer> imageTouch; ///< on the card
};

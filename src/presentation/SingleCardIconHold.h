#pragma once

#include "kit/TouchComposer.h"
#include "kit/UIViewController.h"
#include "model/UserCard.h"

/// Opens a card's detail when its picture is held for a moment. Without a picture it only opens it when told to.
///
/// The screen behind takes no touches until the player has closed the detail.
class SingleCardIconHold : public Object {
public:
    SingleCardIconHold(Ref<UserCard> card, Node* cardImage, UIView* view, UIViewController* controller,
                       UIView* parantView = nullptr);

    void callCardDetailFunction();

    void destroy() override;

    /// Makes the page of a card's detail, which calls back when the player leaves it. Set by the program's start.
    static inline std::function<Ref<UIViewController>(Ref<UserCard> card, Callback<> onClose)> makeCardDetail;

private:
    Ref<UserCard> card;
    Weak<UIView> view, parantView;
    Weak<UIViewController> controller;
    Ref<TouchComposer> touch;
    TimerId timeOutId = 0;
};

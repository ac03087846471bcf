#pragma once

#include "presentation/PopupBaseView.h"

/// A short message that the player has to acknowledge before the battle goes on.
///
///     MessagePopup::show(words.aimmonsterfirst);
class MessagePopup : public PopupBaseView {
public:
    explicit MessagePopup(const std::string& text, Callback<> onOK = {});

    /// Puts a message over the battle.
    static void show(const std::string& text, Callback<> onOK = {});
};

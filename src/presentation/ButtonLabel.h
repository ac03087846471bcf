#pragma once

#include "display/Container.h"
#include "display/TextField.h"

/// A picture with a white text on it: the game's usual button. A touch composer makes it work.
///
///     const auto font = WordDataManager::CorrectFont("Kozuka");
///     auto join = make<ButtonLabel>(make<Image>(Bigasset::btn_red), words.joinroom, font, 26);
///     make<TouchComposerWithSound>(join)->initAsAlphaButtonWithSound()->clickNext(this, [this] { joinRoom(); });
class ButtonLabel : public Container {
public:
    ButtonLabel(Ref<Node> background, const std::string& text, const std::string& font, double fontSize,
                int offsetY = 0);

    const Ref<TextField> label;
};

#pragma once

#include "menu/cards/MultipleIconSelectedAbleView.h"

/// A card grid above a bar that sums up the chosen cards.
class CardChoiceView : public MultipleIconSelectedAbleView {
public:
    Ref<TouchComposerWithSound> okTouch;

protected:
    /// Adds the bar, with a picture before its first text. The sum begins without a sign.
    void addInfomationBar(Texture* icon, const std::string& chosen);
    void updateTexts(const std::string& chosen, const std::string& gold);

private:
    Ref<TextField> _chosen, _gold;
};

#pragma once

#include "menu/pages/ListPageView.h"

/// Menu rows that tell how much waits behind them.
class SocialPageView final : public ListPageView {
public:
    /// The row has a red badge when the count is above 0.
    Ref<TouchComposerWithSound> addButtonWithIcon(Ref<Texture> icon, const std::string& label, int count = 0);

    /// A row below a picture that shows what it is about.
    Ref<TouchComposerWithSound> addButtonWithIconAndImage(Ref<Texture> icon, const std::string& label,
                                                          Ref<Texture> banner);
};

#pragma once

#include "presentation/PopupBaseView.h"
#include "presentation/TouchComposerWithSound.h"

/// The languages of this edition, each with a ball before its name.
class SelectLanguagePopupView final : public PopupBaseView {
public:
    UIView* initWithFrame(CGRect frame) override;

    /// Lights one entry and dims the others.
    void select(std::size_t entry);

    Ref<TouchComposerWithSound> okTouch;
    std::vector<Ref<TouchComposerWithSound>> languageTouch; ///< one for each entry

private:
    Ref<Node> entry(const std::string& name, const std::string& font);
};

#pragma once

#include "presentation/PopupBaseView.h"
#include "presentation/TouchComposerWithSound.h"
#include "presentation/TriggerButton.h"

/// The rows of the settings: a switch for the music, one for the effects and, if wanted, the way to the languages.
class SettingOptionView final : public PopupBaseView {
public:
    explicit SettingOptionView(bool isCanChangeLanguage) : isCanChangeLanguage(isCanChangeLanguage) {}

    UIView* initWithFrame(CGRect frame) override;

    /// Places the switch of the next row, and gives what takes its touches.
    Ref<TouchComposerWithSound> addTriggerButton(Ref<TriggerButton> trigger);

    void addLanguageBtn();

    Ref<TouchComposerWithSound> okTouch, changeLanguageTouch;

private:
    void addLabel(const std::string& text, double y);

    const bool isCanChangeLanguage;
    int triggers = 0;
};

#pragma once

#include "presentation/PopupBaseViewController.h"
#include "presentation/SettingOptionView.h"

/// The sound switches, which work at once, and the way to the languages.
class SettingOptionViewController final : public PopupBaseViewController {
public:
    /// With a close function the popup slides away by itself and leaves its end to that function. The other one is
    /// called when the language has changed, and with it all texts.
    explicit SettingOptionViewController(bool isCanChangeLanguage, Callback<> callBackFunction = {},
                                         Callback<> callBackRefreshFunction = {}) :
        isCanChangeLanguage(isCanChangeLanguage),
        callBackFunction(std::move(callBackFunction)), callBackRefreshFunction(std::move(callBackRefreshFunction))
    {
    }

protected:
    void loadView() override;
    void didMoveToParentViewController(UIViewController* parent) override;

private:
    void addSwitches();
    void leave();
    void refreshPage();

    const bool isCanChangeLanguage;
    Callback<> callBackFunction, callBackRefreshFunction;
    Ref<SettingOptionView> _options;
};

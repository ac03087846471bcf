#pragma once

#include "presentation/PopupBaseViewController.h"
#include "presentation/SelectLanguagePopupView.h"

/// Lets the player choose the language. The function is called as soon as the choice is made; texts on the screen keep
/// the language in which they were written.
class SelectLanguagePopupViewController final : public PopupBaseViewController {
public:
    explicit SelectLanguagePopupViewController(Callback<> callback = {}) : _callback(std::move(callback)) {}

protected:
    void loadView() override;

private:
    void choose(std::size_t entry);
    void apply();

    Callback<> _callback;
    Ref<SelectLanguagePopupView> _popup;
    std::size_t _choice = 0;
};

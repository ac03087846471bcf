#pragma once

#include "kit/AlertOptions.h"
#include "kit/InputHold.h"
#include "kit/Popup.h"

/// A message with one button, or with two, on a dimmed screen that takes no touches meanwhile. ArdentideUtil shows it.
class ArdentAlert final : public Popup {
public:
    explicit ArdentAlert(const AlertOptions& options);

protected:
    void initStage() override;
    void removeFromStage() override;

private:
    /// The alert stays until the callback has returned; another one that this opens lies above it.
    void answer(const std::function<void()>& callback);

    std::optional<InputHold> _hold;
};

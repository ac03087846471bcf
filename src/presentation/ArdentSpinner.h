#pragma once

#include "kit/InputHold.h"
#include "kit/Popup.h"

/// A turning wheel with a message below it. While it is up, nothing takes touches. ArdentideUtil shows it.
class ArdentSpinner final : public Popup {
public:
    explicit ArdentSpinner(const std::string& message = "Loading", double dimmAlpha = 0);

protected:
    void initStage() override;
    void removeFromStage() override;

private:
    std::optional<InputHold> _hold;
};

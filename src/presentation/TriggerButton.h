#pragma once

#include "base/Callback.h"
#include "display/Container.h"
#include "display/Image.h"

/// A switch: it shows one of two pictures and calls a function when it flips. It takes no touches itself.
class TriggerButton : public Container {
public:
    TriggerButton(Ref<Texture> on, Ref<Texture> off);

    void initTriggerFunction(Callback<> on, Callback<> off);

    /// Sets the switch without calling anything.
    void setStartTrigger(bool isOn);

    bool trigger() const { return isTrigger; }

    /// Flips the switch.
    void triggerFunction();

private:
    Ref<Image> btnOn, btnOff;
    Callback<> triggerOnCallback, triggerOffCallback;
    bool isTrigger = false;
};

#include "presentation/TriggerButton.h"

TriggerButton::TriggerButton(Ref<Texture> on, Ref<Texture> off) :
    btnOn(addChild(make<Image>(std::move(on)))), btnOff(addChild(make<Image>(std::move(off))))
{
    setStartTrigger(false);
}

void TriggerButton::initTriggerFunction(Callback<> on, Callback<> off)
{
    triggerOnCallback = std::move(on);
    triggerOffCallback = std::move(off);
}

void TriggerButton::setStartTrigger(bool isOn)
{
    isTrigger = isOn;
    btnOn->visible(isOn);
    btnOff->visible(!isOn);
}

void TriggerButton::triggerFunction()
{
    setStartTrigger(!isTrigger);
    isTrigger ? triggerOnCallback() : triggerOffCallback();
}

#include "presentation/SettingOptionViewController.h"

#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/GameSoundController.h"
#include "presentation/SelectLanguagePopupViewController.h"

void SettingOptionViewController::loadView()
{
    const auto options = make<SettingOptionView>(isCanChangeLanguage);
    options->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    options->initWithFrame(UIScreen::applicationFrame());
    view(options);
    _options = options;
    addSwitches();
    if (isCanChangeLanguage) {
        options->addLanguageBtn();
        options->changeLanguageTouch->clickNext(this, [this] {
            calloutViewController()->slideUp(
                make<SelectLanguagePopupViewController>(Callback<>(this, [this] { refreshPage(); })));
        });
    }
    options->okTouch->clickNext(this, [this] { leave(); });
}

void SettingOptionViewController::addSwitches()
{
    auto& sound = GameSoundController::getInstance();
    const auto music = make<TriggerButton>(Bigasset::btn_on, Bigasset::btn_off);
    music->name("music");
    music->setStartTrigger(sound.bgmEnable());
    music->initTriggerFunction({nullptr, [&sound] { sound.bgmEnable(true); }},
                               {nullptr, [&sound] { sound.bgmEnable(false); }});
    _options->addTriggerButton(music)->clickNext(music, [music = music.get()] { music->triggerFunction(); });

    const auto effects = make<TriggerButton>(Bigasset::btn_on, Bigasset::btn_off);
    effects->name("effects");
    effects->setStartTrigger(sound.sfxEnable());
    // Each tap is heard once: its click comes too early for effects that go on, and needs time before they go off.
    const auto on = [&sound] {
        sound.sfxEnable(true);
        GameSoundManager::getInstance().playClickNext();
    };
    const auto off = [&sound, effects = effects.get()] {
        after(200ms, nullptr, [&sound, effects = Ref(effects)] { sound.sfxEnable(effects->trigger()); });
    };
    effects->initTriggerFunction({nullptr, on}, {effects, off});
    _options->addTriggerButton(effects)->clickNext(effects, [effects = effects.get()] { effects->triggerFunction(); });
}

// A screen that holds the popup as a plain child doesn't slide it up.
void SettingOptionViewController::didMoveToParentViewController(UIViewController* parent)
{
    auto* const presenter = calloutViewController();
    if (!parent || (presenter && presenter->isSheet(this))) return;
    view()->y(view()->frame().height);
    tween(view(), 0.5s).to(prop::y, 0).ease(ease::quintOut);
}

void SettingOptionViewController::leave()
{
    if (!callBackFunction) return close();
    tween(view(), 0.5s).to(prop::y, view()->frame().height).ease(ease::quintOut).then(this, [this] {
        callBackFunction.finish();
    });
}

// The new texts take their time to load, and this popup may be gone by then.
void SettingOptionViewController::refreshPage()
{
    close();
    ArdentideUtil::showSpinner(WordDataManager::WordCode.loading);
    WordDataManager::core().loaded().addOnce(nullptr, [refresh = callBackRefreshFunction] {
        after(300ms, nullptr, [refresh]() mutable {
            ArdentideUtil::hideSpinner();
            refresh.finish();
        });
    });
}

#include "battle/screen/SettingPopupViewController.h"

#include "battle/GameModel.h"
#include "battle/duel/DuelGameViewController.h"
#include "kit/InputHold.h"
#include "kit/MainScreen.h"
#include "model/GameInitialData.h"
#include "model/Module.h"
#include "model/ResumeManager.h"
#include "model/UserData.h"
#include "model/UserStatus.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/PopupOkAndCancelViewController.h"
#include "presentation/SettingOptionViewController.h"
#include "presentation/StyledLabel.h"
#include "shell/GoogleAnalyticsManager.h"

namespace {
constexpr double firstButton = 400, buttonPitch = 80;

Ref<Quad> dark()
{
    const auto quad = make<Quad>(MainScreen::FRAME_FIX.width, MainScreen::FRAME_FIX.height, 0);
    quad->alpha(0.8);
    return quad;
}
}

void SettingPopupViewController::loadView()
{
    GameModel::getInstance().signalEnd.add(this, [this] { cancel(); });
    const auto& words = WordDataManager::WordCode;
    auto& menu = *fillScreen<PopupBaseView>();
    menu.addChild(dark());
    const bool duel = GameModel::getInstance().isDuel();
    menu.addBg(duel ? 480 : 460, 640, {}, BG9Slide::DOWN, false, duel ? 340 : 240);
    if (!duel) describeStage(menu);

    addButton(menu, words.setting, Bigasset::btn_red, "setting")->clickNext(this, [this] { setting(); });
    if (duel)
        ++_buttons;
    else
        addButton(menu, words.leave, Bigasset::btn_red, "leave")->clickNext(this, [this] { leave(); });
    addButton(menu, words.cancel, Bigasset::btn_yellow, "continue")->clickBack(this, [this] { cancel(); });
    const auto* player = UserData::getInstance();
    if (player && player->status == UserStatus::GM)
        addButton(menu, "GM: Quick End", Bigasset::btn_yellow, "quickend")->click(this, [this] { quickEnd(); });
}

void SettingPopupViewController::describeStage(PopupBaseView& menu)
{
    const auto& level = *GameInitialData::levelData;
    const auto write = [&menu](const std::string& text, double size, double y) {
        const auto field = menu.addChild(
            make<TextField>(540, 50, text, WordDataManager::CorrectFont("Kozuka"), size, StyledLabel::COLOUR_BROWN));
        field->autoScale(true);
        field->moveTo(50, y);
    };
    write(level.name, 28, 260);
    write(str("Battle ", GameModel::getInstance().gameStage + 1, "/", level.battleStage.size()), 36, 320);
}

Ref<TouchComposerWithSound> SettingPopupViewController::addButton(PopupBaseView& menu, const std::string& text,
                                                                  Texture* picture, const char* name)
{
    const auto button = make<ButtonLabel>(make<Image>(picture), text, WordDataManager::CorrectFont("Kozuka"), 24);
    button->name(name);
    menu.add1Button(button, 640, firstButton + buttonPitch * _buttons++);
    return make<TouchComposerWithSound>(button)->initAsAlphaButtonWithSound();
}

void SettingPopupViewController::cover(Ref<UIViewController> popup)
{
    _cover = view()->addChild(dark());
    _popup = std::move(popup);
    addChildViewController(_popup);
    view()->addChild(_popup->view());
}

void SettingPopupViewController::uncover()
{
    if (const auto cover = std::exchange(_cover, nullptr)) cover->destroy();
    if (const auto popup = std::exchange(_popup, nullptr)) {
        popup->removeFromParentViewController();
        popup->destroy();
    }
}

void SettingPopupViewController::setting()
{
    cover(make<SettingOptionViewController>(false, Callback<>(this, [this] { uncover(); })));
}

void SettingPopupViewController::leave()
{
    cover(make<PopupOkAndCancelViewController>(510, 240, WordDataManager::WordCode.allprocesswillbedelete,
                                               Callback<>(this, [this] { abandon(); }),
                                               Callback<>(this, [this] { stay(); })));
    const double y = _popup->view()->y();
    _popup->view()->y(MainScreen::FRAME_FIX.height);
    tween(_popup->view(), 0.5s).to(prop::y, y).ease(ease::quintOut);
}

void SettingPopupViewController::stay()
{
    _cover->visible(false);
    tween(_popup->view(), 0.5s)
        .to(prop::y, MainScreen::FRAME_FIX.height + 100)
        .ease(ease::quintInOut)
        .then(this, InputHold::until([this] { uncover(); }));
}

void SettingPopupViewController::abandon()
{
    GoogleAnalyticsManager::core().TrackEvent("quest", "click", "leave", true);
    ResumeManager::core().Stop();
    cancel();
    GameModel::getInstance().leave(Module::PAGE_WORLD);
}

void SettingPopupViewController::cancel()
{
    removeFromParentViewController();
    destroy();
}

void SettingPopupViewController::quickEnd()
{
    cancel();
    auto& battle = GameModel::getInstance();
    battle.isDuel() ? battle.duelGameViewController->giveUp() : battle.leave(Module::PAGE_END_BATTLE);
}

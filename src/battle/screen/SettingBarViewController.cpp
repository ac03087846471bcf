#include "battle/screen/SettingBarViewController.h"

#include "base/Number.h"
#include "battle/GameModel.h"
#include "battle/MainGameViewController.h"
#include "display/Image.h"
#include "kit/TouchComposer.h"
#include "model/ArdentideText.h"
#include "model/ResumeManager.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

const Property SettingBarViewController::shownCoin =
    property<SettingBarViewController>([](SettingBarViewController& bar) { return bar._shown; },
                                       [](SettingBarViewController& bar, double value) { bar.show(value); });

SettingBarViewController::SettingBarViewController()
{
    GameModel::getInstance().isDuel() ? addDuelNotice() : addCoins();
    const auto settings = view->addChild(make<Image>(Bigasset::battle_iconstatus_settings));
    settings->x(602);
    settings->name("settings");
    make<TouchComposer>(settings)->click(this, [] { GameModel::getInstance().mainGameViewController->showMenu(); });
}

void SettingBarViewController::addCoins()
{
    view->addChild(make<Image>(Bigasset::battle_iconstatus_coin))->moveTo(5, 5);
    _coinText = view->addChild(make<TextField>(0, 0, "", "BattleFont", 26, 0xFFFFFF));
    _coinText->autoSize(AutoSize::both);
    _coinText->moveTo(50, 10);
    if (ResumeManager::core().IsResume) {
        _coin = ResumeManager::core().state().numcoin;
        _card = ResumeManager::core().state().numcard;
    }
    show(_coin);
}

// The time of a duel's turn.

void SettingBarViewController::addDuelNotice()
{
    const auto band = view->addChild(make<Quad>(640, 40, 0x000000));
    band->alpha(0.5);
    const auto notice = view->addChild(make<TextField>(200, 40, WordDataManager::WordCode.duelmodehpx5,
                                                       WordDataManager::CorrectFont("Kozuka"), 18, 0xFFFFFF));
    notice->hAlign(HAlign::left);
    notice->autoScale(true);
    notice->x(10);
    _timeText = view->addChild(make<TextField>(200, 40, "Time : 0", "Futura", 28, 0xFFFFFF));
    _timeText->x(220);
}

void SettingBarViewController::startClock(double seconds, bool isPlayerTurn)
{
    _timeLeft = seconds;
    _timeText->colour(isPlayerTurn ? 0xFFFFFF : 0xFF0000);
    if (!isPlayerTurn) _timeText->text("waiting");
    _clock.start();
    tick();
}

void SettingBarViewController::tick()
{
    constexpr double told = 20;
    _timeLeft = std::max(0.0, _timeLeft - 1);
    if (_timeLeft <= told) _timeText->text("Time : " + std::to_string(toInt(_timeLeft)));
}

void SettingBarViewController::destroy()
{
    view->destroy();
    Object::destroy();
}

void SettingBarViewController::addCoin(int value)
{
    _coin += value;
    tween(this, 0.5s).to(shownCoin, _coin);
}

void SettingBarViewController::show(double coin)
{
    _shown = coin;
    _coinText->text(ArdentideUtil::addCommaOnText(std::to_string(toInt(coin))));
}

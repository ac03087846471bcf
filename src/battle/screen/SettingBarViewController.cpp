#include "battle/screen/SettingBarViewController.h"

#include "base/Number.h"
#include "battle/GameModel.h"
#include "battle/MainGameViewController.h"
#include "display/Image.h"
#include "kit/TouchComposer.h"
#include "model/ArdentideText.h"
#include "model/ResumeManager.h"
#include "presentation/Bigasset.h"

const Property SettingBarViewController::shownCoin =
    property<SettingBarViewController>([](SettingBarViewController& bar) { return bar._shown; },
                                       [](SettingBarViewController& bar, double value) { bar.show(value); });

SettingBarViewController::SettingBarViewController()
{
    view->addChild(make<Image>(Bigasset::battle_iconstatus_coin))->moveTo(5, 5);
    _coinText = view->addChild(make<TextField>(0, 0, "", "BattleFont", 26, 0xFFFFFF));
    _coinText->autoSize(AutoSize::both);
    _coinText->moveTo(50, 10);

    const auto settings = view->addChild(make<Image>(Bigasset::battle_iconstatus_settings));
    settings->x(602);
    settings->name("settings");
    make<TouchComposer>(settings)->click(this, [] { GameModel::getInstance().mainGameViewController->showMenu(); });

    if (ResumeManager::core().IsResume) {
        _coin = ResumeManager::core().state().numcoin;
        _card = ResumeManager::core().state().numcard;
    }
    show(_coin);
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

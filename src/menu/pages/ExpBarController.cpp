#include "menu/pages/ExpBarController.h"

#include "presentation/Bigasset.h"
#include "presentation/GameSoundManager.h"

namespace {
constexpr double fullHeight = 119;
}

ExpBarController::ExpBarController(bool)
{
    addChild(make<Image>(Bigasset::status_level_bg))->moveTo(5, 3);
    _gain = bar();
    _current = bar();
    addChild(make<Image>(Bigasset::expbar_bolder));
}

Ref<Image> ExpBarController::bar()
{
    const auto bar = addChild(make<Image>(Bigasset::status_levelbar));
    bar->pivot(0, bar->height());
    bar->moveTo(3, 3 + fullHeight);
    return bar;
}

void ExpBarController::initExpBar(int currentExp, int toNextLevelExp, int currentLv)
{
    _start = {currentExp, toNextLevelExp, currentLv};
    _levelUps = 0;
    for (const auto& bar : {_gain, _current}) bar->height(fullHeight * _start.fill());
}

void ExpBarController::setExpRecive(int afterReciveExp, int afterReciveNextExp, int afterReciveLv,
                                    Callback<> onComplete)
{
    _target = {afterReciveExp, afterReciveNextExp, afterReciveLv};
    _levelUps = std::max(0, _target.level - _start.level);
    _onComplete = std::move(onComplete);
    playStep();
}

void ExpBarController::playStep()
{
    if (_stopped) return;
    GameSoundManager::getInstance().playExpBarSound();
    auto& filling = tween(_gain, 1s);
    if (_levelUps > 0)
        filling.to(prop::height, fullHeight).then(this, [this] { levelUp(); });
    else
        filling.to(prop::height, fullHeight * _target.fill()).then(this, [this] { _onComplete.finish(); });
}

void ExpBarController::levelUp()
{
    --_levelUps;
    GameSoundManager::getInstance().playExpBrinkSound();
    for (const auto& bar : {_gain, _current}) bar->height(0);
    after(500ms, this, [this] { playStep(); });
    if (!std::exchange(_signalled, true)) signalLvUP.dispatch(_start.level);
}

void ExpBarController::forceStopPlayAnimation()
{
    _stopped = true;
    stopTweens(_gain);
    _gain->height(fullHeight * _target.fill());
}

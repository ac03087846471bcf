#include "menu/pages/ExpVBarController.h"

#include "presentation/Bigasset.h"
#include "presentation/GameSoundManager.h"

ExpVBarController::ExpVBarController(double width) : _width(width)
{
    addChild(make<Image>(Bigasset::info_expbar_head))->x(-16);
    const auto rightCap = addChild(make<Image>(Bigasset::info_expbar_head));
    rightCap->scaleX(-1);
    rightCap->x(26 + _width);

    const auto bar = [this](Texture* picture) {
        const auto bar = addChild(make<Image>(picture));
        bar->moveTo(5, 3);
        return bar;
    };
    bar(Bigasset::info_expbar_bg)->width(_width);
    _gain = bar(Bigasset::info_expbar_hilight2);
    _gain->alpha(0.8);
    _current = bar(Bigasset::info_expbar_hilight);
}

void ExpVBarController::show(double gain, double current)
{
    _gain->width(_width * gain);
    _current->width(_width * current);
}

void ExpVBarController::initExpBar(int currentExp, int toNextLevelExp, int currentLv)
{
    _state = {currentExp, toNextLevelExp, currentLv};
    show(_state.fill(), _state.fill());
}

void ExpVBarController::previewExpRecive(int afterReciveExp, int afterReciveNextExp, int afterReciveLv)
{
    const ExpState preview{afterReciveExp, afterReciveNextExp, afterReciveLv};
    show(preview.fill(), preview.level > _state.level ? 0 : _state.fill());
}

void ExpVBarController::setExpRecive(int afterReciveExp, int afterReciveNextExp, int afterReciveLv, int maxLv,
                                     Callback<> completeFunction)
{
    cancelAndClear(_pause);
    _target = {afterReciveExp, afterReciveNextExp, afterReciveLv};
    _maxLevel = maxLv;
    _levelUps = std::max(0, _target.level - _state.level);
    _onComplete = std::move(completeFunction);
    _playing = true;
    playStep();
}

double ExpVBarController::finalFill() const
{
    return _maxLevel > 0 && _target.level >= _maxLevel ? 1 : _target.fill();
}

void ExpVBarController::playStep()
{
    GameSoundManager::getInstance().playExpBarSound();
    auto& filling = tween(_gain, 1s);
    if (_levelUps > 0)
        filling.to(prop::width, _width).then(this, [this] { levelUp(); });
    else
        filling.to(prop::width, _width * finalFill()).then(this, [this] { finish(); });
}

void ExpVBarController::levelUp()
{
    --_levelUps;
    GameSoundManager::getInstance().playExpBrinkSound();
    show(0, 0);
    _pause = after(500ms, this, [this] { playStep(); });
    signalLvUP.dispatch(_target.level - _levelUps);
}

void ExpVBarController::finish()
{
    show(finalFill(), finalFill());
    _state = _target;
    _playing = false;
    _onComplete.finish();
}

void ExpVBarController::forceStopPlayAnimation()
{
    stopTweens(_gain);
    cancelAndClear(_pause);
    if (_playing) return finish();
    show(_state.fill(), _state.fill());
    _onComplete.finish();
}

void ExpVBarController::destroy()
{
    stopTweens(_gain);
    cancelAndClear(_pause);
    signalLvUP.removeAll();
    Container::destroy();
}

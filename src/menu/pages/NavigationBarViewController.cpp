#include "menu/pages/NavigationBarViewController.h"

#include "base/Timeline.h"
#include "kit/MainScreen.h"
#include "presentation/Bigasset.h"

namespace {
constexpr double yDown = 72, yUp = 22;

double middle(const Node& bar)
{
    return (MainScreen::FRAME_FIX.width - bar.width()) / 2;
}
}

void NavigationBarViewController::loadView()
{
    const auto layer = make<UIView>();
    _stoneBar = layer->addChild(make<Image>(Bigasset::status_stone_bar));
    _stoneBar->scaleX(1.02);
    _stoneBar->moveTo(middle(*_stoneBar), yDown);
    view(layer);
}

void NavigationBarViewController::pullStoneBar(Callback<> onComplete)
{
    _isDroped = false;
    stopTweens(_stoneBar);
    _stoneBar->visible(true);
    shackStoneWhenPull();
    tween(_stoneBar, 0.7s).delay(0.1s).to(prop::y, yUp).ease(ease::quartIn).then(this, onComplete);
}

void NavigationBarViewController::dropStoneBar(Callback<> onComplete)
{
    _isDroped = true;
    stopTweens(_stoneBar);
    tween(_stoneBar, 0.7s).to(prop::y, yDown).ease(ease::quintIn).then(this, [this, onComplete] {
        shackStoneWhenDroped();
        onComplete();
    });
}

void NavigationBarViewController::shackStoneWhenPull()
{
    shack({1, 1, 2, 2, 2.5, 2.5, 2.5, 2.5, 2, 2, 2, 2, 1, 1, 0.5, 0.5});
}

void NavigationBarViewController::shackStoneWhenDroped()
{
    shack({2.5, 2.5, 2, 2, 1.5, 1.5, 1, 1, 0.5, 0.5});
}

void NavigationBarViewController::shack(const std::vector<double>& amplitudes)
{
    constexpr auto step = 0.02s;
    const double x = middle(*_stoneBar);
    stopTweens(_shaking);
    const auto shake = timeline(_shaking);
    for (const double amplitude : amplitudes) {
        shake->append(_stoneBar, step).to(prop::x, x - amplitude);
        shake->append(_stoneBar, step).to(prop::x, x + amplitude);
    }
    shake->append(_stoneBar, step).to(prop::x, x);
}

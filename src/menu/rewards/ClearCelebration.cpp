#include "menu/rewards/ClearCelebration.h"

#include "menu/rewards/AnimationCall.h"
#include "menu/rewards/RewardStrip.h"
#include "presentation/Bigasset.h"
#include "presentation/GameSoundManager.h"

ClearCelebration::ClearCelebration(std::string_view type, const std::vector<std::string>& kinds,
                                   const std::vector<int>& amounts) :
    Celebration(8.15s)
{
    GameSoundManager::getInstance().playClearSound();
    tween(add(Bigasset::bigcircle_gold), 1s)
        .to(prop::width, 330)
        .to(prop::height, 330)
        .to(prop::alpha, 1)
        .ease(ease::quartOut);
    const auto* const rays = addRays(1.45s, {2.58, 2.94, 0.4, 1s, ease::quadOut, 350, 3s, ease::quintOut},
                                     {3.096, 3.528, 0.6, 1s, ease::quadOut, -700, 3s, ease::quartOut});
    turnOn(*rays, 4.65s, 330);
    addSparks(*this, 1.45s);
    addSwords();
    addSign(type);

    const auto title = add(type == AnimationCall::SERIES_CLEAR    ? Bigasset::title_seriesclear
                           : type == AnimationCall::EPISODE_CLEAR ? Bigasset::title_episodeclear
                                                                  : Bigasset::title_levelup,
                           0.8);
    title->y(-20);
    const double stripTop = title->y() + title->height() / 2 + 5;
    tween(title, 3s).delay(1.65s).to(prop::scale, 1).to(prop::alpha, 1).ease(ease::quintOut);

    const auto strip = addChild(make<RewardStrip>(kinds, amounts));
    strip->y(stripTop);
    strip->alpha(0);
    tween(strip, 1s).delay(2.45s).to(prop::alpha, 1);

    tween(this, 0.5s).delay(7.65s).to(prop::scale, 1.5).to(prop::alpha, 0).ease(ease::quintIn);
}

// They fly in from beyond the upper corners, point first.
void ClearCelebration::addSwords()
{
    constexpr double far = 492;
    const struct {
        double angle, x;
        Seconds delay;
    } swords[]{{135, -far, 1s}, {225, far, 1.15s}};
    for (const auto& [angle, x, delay] : swords) {
        const auto sword = add(Bigasset::bigsword);
        sword->alpha(1);
        sword->rotation(degrees(angle));
        sword->moveTo(x, -far);
        tween(sword, 0.3s).delay(delay).to(prop::x, 0).to(prop::y, 0).ease(ease::quartIn);
    }
}

void ClearCelebration::addSign(std::string_view type)
{
    const auto grow = [this](Texture* picture, double width, double height) {
        tween(add(picture), 2s)
            .delay(1.45s)
            .to(prop::width, width)
            .to(prop::height, height)
            .to(prop::alpha, 1)
            .ease(ease::quintOut);
    };
    if (type == AnimationCall::EPISODE_CLEAR) grow(Bigasset::bigworld, 200, 200);
    if (type == AnimationCall::SERIES_CLEAR) grow(Bigasset::paper, 188, 215);
}

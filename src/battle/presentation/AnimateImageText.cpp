#include "battle/presentation/AnimateImageText.h"

#include "base/Number.h"
#include "base/Random.h"
#include "base/Timeline.h"
#include "display/Image.h"
#include "model/ArdentideText.h"
#include "presentation/Bigasset.h"
#include "rules/ComputeUtil.h"

namespace {
constexpr double screenWidth = 640;

constexpr Property number = property<AnimateImageText>([](AnimateImageText& text) { return text.value(); },
                                                       [](AnimateImageText& text, double value) { text.value(value); });
}

AnimateImageText::AnimateImageText(const std::string& text, std::uint32_t colour, double size,
                                   const std::string& font) :
    _field(addChild(make<TextField>(0, 0, "", font, size, colour)))
{
    touchable(false);
    _field->autoSize(AutoSize::both);
    setText(text);
}

void AnimateImageText::setText(const std::string& text)
{
    _field->text(text);
    const Rect box = _field->contentBounds();
    _field->pivot(std::floor(box.width / 2), std::floor(box.height / 2));
}

void AnimateImageText::value(double value)
{
    if (toInt(value) != toInt(_value) || value == 0)
        setText(ArdentideUtil::addCommaOnText(std::to_string(toInt(value))));
    _value = value;
}

void AnimateImageText::boom(double from, double to, Done onComplete)
{
    stop();
    value(to);
    const double toEdge = std::min(x(), screenWidth - x()), half = _field->contentBounds().width / 2;
    value(from);
    scale(std::min(2.0, toEdge / half));
    tween(this, 0.2s).to(number, to).to(prop::scale, 1).then(this, onComplete);
}

void AnimateImageText::countCombo(int base, int combo, Done onComplete)
{
    stop();
    const int total = ComputeUtil::combuteAttackByCombo(base, combo);
    value(total);
    const double widest = room / _field->contentBounds().width;
    value(base);
    const int many = std::min(combo, 12);
    const Seconds counting = 0.2s + many * 0.08s;
    tween(this, counting).to(number, total);
    const auto growing = timeline(this);
    growing->append(this, counting + 0.1s).to(prop::scale, std::min(1.1 + 0.045 * many, widest)).ease(ease::sineOut);
    growing->append(this, 0.3s).to(prop::scale, std::min(1.0, widest)).ease(ease::bounceOut);
    growing->pause(0.1s);
    growing->then(this, onComplete);
}

void AnimateImageText::damageOut(Done onComplete)
{
    tween(this, 0.3s).to(prop::scale, 2).to(prop::alpha, 0).ease(ease::sineOut).then(this, [this, onComplete] {
        scale(1);
        alpha(1);
        onComplete();
    });
}

void AnimateImageText::playerTextAttacked(double from, double to)
{
    stop();
    value(from);
    scale(2);
    const auto moment = timeline(this);
    moment->append(this, 0.2s).to(number, to).to(prop::scale, 1);
    moment->pause(0.3s);
    moment->append(this, 0.2s).to(prop::alpha, 0);
    moment->then(this, [this] { destroy(); });
}

void AnimateImageText::bounceOut()
{
    const double aside = chance::unit() * 60 - 30;
    _landing = freeLanding(aside + (aside >= 0 ? 50 : -50));
    const Point to = _landing.middle();
    tween(this, 1s).to(prop::x, to.x).ease(ease::cubicOut);
    const auto jump = timeline(this);
    jump->append(this, 0.2s).to(prop::y, to.y - 30 - 30 * chance::unit()).ease(ease::cubicOut);
    jump->append(this, 0.8s).to(prop::y, to.y).ease(ease::bounceOut);
    tween(this, 0.2s).delay(0.8s).to(prop::alpha, 0).ease(ease::cubicOut).then(this, [this] { destroy(); });
}

/// Where it can be read: aside, on the other side or in between, and in a row above the numbers that lie there already,
/// or below them near the screen's top.
Rect AnimateImageText::freeLanding(double aside) const
{
    constexpr int rows = 4;
    constexpr double digits = 28, bounce = 60, row = 32; // heights
    constexpr double gap = 8;                            // or two numbers side by side read as one
    const double next = y() > (rows - 1) * row + bounce ? -row : row;
    const double width = _field->contentBounds().width + gap;
    const auto landing = [&](double by, int line) {
        return Rect{x() + by - width / 2, y() + line * next - digits / 2, width, digits};
    };
    const auto isFree = [this](const Rect& place) {
        return place.x >= 0 && place.right() <= screenWidth &&
               std::ranges::none_of(parent()->children(), [&](const auto& other) {
                   const auto* const number = dynamic_cast<const AnimateImageText*>(other.get());
                   return number && !number->_landing.intersection(place).empty();
               });
    };
    for (int line = 0; line < rows; ++line)
        for (const double by : {aside, -aside, 0.0})
            if (isFree(landing(by, line))) return landing(by, line);
    return landing(0, 0);
}

void AnimateImageText::showCombo(Done onComplete)
{
    _field->y(-std::floor(_field->contentBounds().height / 2));
    scale(0.8);
    const auto moment = timeline(this);
    moment->append(this, 0.7s).to(prop::y, y() - 50).to(prop::scale, 1).ease(ease::quintOut);
    moment->pause(0.3s);
    moment->append(this, 0.1s).to(prop::scale, 1.3).ease(ease::backIn);
    // It can't draw back to more than opaque.
    moment->join(this, 0.1s).to(prop::alpha, 0).ease([](double t) { return std::max(0.0, ease::backIn(t)); });
    moment->then(this, [this, onComplete] {
        destroy();
        onComplete();
    });
}

void AnimateImageText::showAndHoldCombo()
{
    const double half = std::floor(_field->contentBounds().height / 2);
    _field->y(-half);
    const auto dagger = make<Image>(Bigasset::poisondagger);
    dagger->pivot(dagger->width() / 2, dagger->height() / 2);
    dagger->y(-half);
    dagger->rotation(degrees(70));
    dagger->scale(0.8);
    addChildAt(dagger, 0);
    scale(0.8);
    tween(this, 0.7s).to(prop::y, y() - 20).to(prop::scale, 1).ease(ease::quintOut);
}

void AnimateImageText::removeHoldCombo()
{
    stop();
    const auto leaving = timeline(this);
    leaving->append(this, 0.1s).to(prop::alpha, 0.6); // the next one counts now
    leaving->pause(0.2s);
    leaving->append(this, 0.2s)
        .to(prop::y, y() - 10)
        .to(prop::scale, 1.5)
        .to(prop::alpha, 0)
        .ease(ease::quintIn)
        .then(this, [this] { destroy(); });
}

void AnimateImageText::stop()
{
    stopTweens(this);
}

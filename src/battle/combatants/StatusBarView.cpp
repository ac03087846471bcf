#include "battle/combatants/StatusBarView.h"

#include "base/Number.h"
#include "base/Timeline.h"
#include "model/ArdentideText.h"
#include "presentation/Bigasset.h"

namespace {
constexpr double MAX_HP_WIDTH = 366;
constexpr double MAX_RCR_WIDTH = 240;

Ref<TextField> number(std::uint32_t colour)
{
    const auto field = make<TextField>(0, 0, "", "BattleFont", 26, colour);
    field->autoSize(AutoSize::both);
    return field;
}
}

StatusBarView::StatusBarView(double y) :
    _y(y), _lifeBar(make<Image>(Bigasset::battle_lifebar)), _lostLife(make<Image>(Bigasset::battle_lifebar_bg)),
    _rcrBar(make<Image>(Bigasset::battle_rcrbar)), _hpText(number(0xFFDEFA)), _rcrText(number(0xC9EFEA))
{
    for (const auto& layer : {Root_HUD, Root_Text}) layer->y(y);
    Root_Text->touchable(false);
    const auto add = [this](const Ref<Image>& bar, double x, double y, double width) {
        bar->width(width);
        bar->moveTo(x, y);
        bar->touchable(false);
        Root_HUD->addChild(bar);
    };
    add(_lostLife, 40, 23, MAX_HP_WIDTH);
    add(_lifeBar, 40, 23, MAX_HP_WIDTH);
    add(_rcrBar, 50, 45, MAX_RCR_WIDTH);
    const auto frame = make<Image>(Bigasset::battle_status);
    add(frame, 0, 0, frame->width());
    particleRCR->moveTo(MAX_RCR_WIDTH * 0.75 - 12, y + 45 + _rcrBar->height());
}

StatusBarView* StatusBarView::initWithMaxParameter(double maxHP, double maxRCR)
{
    Root_HUD->addChild(make<Image>(Bigasset::text_rcr))->moveTo(260, 39);
    Root_HUD->addChild(make<Image>(Bigasset::text_hp))->moveTo(392, 38);
    Root_Text->addChild(_hpText);
    Root_Text->addChild(_rcrText);
    show(*_hpText, maxHP, 386);
    updateRCR(maxRCR);
    return this;
}

void StatusBarView::show(TextField& field, double number, double right)
{
    field.text(ArdentideUtil::addCommaOnText(std::to_string(toInt(number))));
    field.moveTo(std::floor(right - field.width()), 33);
}

void StatusBarView::setHp(double currentHP, double maxHP, Done onComplete)
{
    currentHP = std::clamp(currentHP, 0.0, maxHP);
    const double percent = maxHP > 0 ? currentHP / maxHP : 0;
    const double before = std::exchange(_percent, percent);
    show(*_hpText, currentHP, 386);
    if (percent == before) return onComplete();

    const double width = MAX_HP_WIDTH * percent;
    stopTweens(_lifeBar);
    stopTweens(_lostLife);
    if (percent < before) {
        _lifeBar->width(width);
        tween(_lostLife, 0.3s).delay(0.2s).to(prop::width, width);
        return shake(std::move(onComplete));
    }
    _lostLife->width(width);
    tween(_lifeBar, 0.5s).delay(0.5s).to(prop::width, width).then(this, onComplete);
}

void StatusBarView::shake(Done onComplete)
{
    stopTweens(Root_HUD);
    const double width = Root_HUD->contentBounds().width, height = Root_HUD->contentBounds().height;
    const auto larger = [this, width, height](double points) {
        Root_HUD->scaleX((width + points) / width);
        Root_HUD->scaleY((height + points) / height);
    };
    larger(5);
    const auto moves = timeline(Root_HUD);
    int count = 0;
    for (const Point by : {Point{5, -5}, {-5, -5}, {5, 5}, {-3, 3}, {3, -3}, {-3, -3}, {1, -1}, {-1, 1}, {0, 0}}) {
        auto& move = moves->append(Root_HUD, 0.03s).to(prop::x, by.x).to(prop::y, _y + by.y);
        move.onUpdate(this, [this] { Root_Text->moveTo(Root_HUD->x(), Root_HUD->y()); });
        if (++count % 3 == 0) move.then(this, [larger, size = count == 3 ? -3 : count == 6 ? -1 : 0] { larger(size); });
    }
    moves->then(this, onComplete);
}

void StatusBarView::updateRCR(double rcr)
{
    _rcrBar->visible(toInt(rcr) != 0);
    show(*_rcrText, rcr, 253);
}

void StatusBarView::activeDoubleRCRParticle()
{
    if (!particleRCR->emitting()) particleRCR->showDoubleRCR();
}

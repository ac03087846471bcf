#pragma once

#include "battle/Done.h"
#include "battle/presentation/SkillParticle.h"
#include "display/Container.h"
#include "display/Image.h"
#include "display/TextField.h"

/// A troop's bars of life and recovery, with their numbers. What it has lost stays visible behind the life for a
/// moment.
class StatusBarView : public Object {
public:
    explicit StatusBarView(double y);
    StatusBarView* initWithMaxParameter(double maxHP, double maxRCR);

    const Ref<Container> Root_HUD = make<Container>();
    const Ref<Container> Root_Text = make<Container>();
    const Ref<SkillParticle> particleRCR = make<SkillParticle>(19); ///< glitters while recovery is doubled

    /// Moves the bar to a life. Another call ends a movement that is under way.
    void setHp(double currentHP, double maxHP, Done onComplete = {});
    void updateRCR(double rcr);

    /// Heals and losses are told where the number of the recovery stands; it gives way to them.
    void giveWay(bool value) { tween(_rcrText, 0.1s).to(prop::alpha, value ? 0 : 1); }

    void activeDoubleRCRParticle();
    void deactiveDoubleRCRParticle() { particleRCR->stopParticle(); }

    void addBuffImage(Ref<Node> icon) { Root_HUD->addChild(std::move(icon)); }

private:
    void shake(Done onComplete);
    void show(TextField& field, double number, double right);

    const double _y;
    double _percent = 1;
    Ref<Image> _lifeBar, _lostLife, _rcrBar;
    Ref<TextField> _hpText, _rcrText;
};

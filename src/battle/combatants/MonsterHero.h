#pragma once

#include "battle/combatants/MonsterPowerBar.h"
#include "display/TextField.h"
#include "model/Skill.h"

/// A monster on the screen. Its parts lie on layers of the whole group: the shadow below all monsters, life and icons
/// above them. Places are those of the group, with the ground at 0.
class MonsterHero : public Object {
public:
    explicit MonsterHero(int display, const std::string& element);

    const Ref<Container> viewMonster = make<Container>(); ///< the picture; its x is the monster's left edge
    const Ref<Image> shadow_monster;
    const Ref<Container> viewHUD = make<Container>();
    const Ref<Container> viewTextHUD = make<Container>();

    /// Takes the picture. It floats by so many of its own points.
    void initWith(Ref<Texture> picture, double scale, double floats);
    double width() const { return viewMonster->width(); }

    void ScaleFitWidth(double scale);
    bool ScaleIfBoss(); ///< a boss is larger than its place, and stands behind the others

    /// Once the picture has its place.
    void setupHUD();

    Point aim() const { return _aim; } ///< where blows land

    void updateHPStatus(double percent, Done onComplete) { _bar->updateHPStatus(percent, std::move(onComplete)); }
    void isMute(bool value) { _mute->visible(value); }

    void attackTurn(int value) { count(*_attackTurn, "x ", value); }
    void skillTurn(int value) { count(*_skillTurn, "* ", value); }
    void HideActiveSkill() { _skillTurn->visible(false); }

    void showIcons(const std::vector<const ActiveSkill*>& running); ///< one below the other

    void shakeMonster(double force);
    void hop();

    void hide();                            ///< at once, as in a battle that is taken up again
    void animateOut(Done onComplete);       ///< it has fallen
    void animateTransform(Done onComplete); ///< it gives way to its next form
    void animateRevive(Done onComplete);

    void destroy() override;

private:
    void count(TextField& field, const char* sign, int value);
    void leave(); // what belongs to a living monster only

    const int _display;
    const Ref<MonsterPowerBar> _bar;
    const Ref<Image> _mute;
    const Ref<Container> _column = make<Container>();
    Ref<TextField> _attackTurn, _skillTurn;
    Ref<Image> _picture;
    double _restingY = 0; ///< the picture's, while nothing shakes it
    Point _aim;
};

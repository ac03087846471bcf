#include "battle/combatants/MonsterPowerBar.h"

#include "model/Elements.h"
#include "presentation/Bigasset.h"

namespace {
struct Pictures {
    std::string_view element;
    const Ref<Texture>&icon, &front, &back;
};

Pictures picturesOf(std::string_view element)
{
    using A = Bigasset;
    for (const Pictures& pictures :
         {Pictures{Elements::WATER, A::battle_monsterlifeicon_water, A::battle_monsterlife_water,
                   A::battle_lifebg_water},
          Pictures{Elements::FOREST, A::battle_monsterlifeicon_forest, A::battle_monsterlife_forest,
                   A::battle_lifebg_forest},
          Pictures{Elements::LIGHT, A::battle_monsterlifeicon_light, A::battle_monsterlife_light,
                   A::battle_lifebg_light},
          Pictures{Elements::DARK, A::battle_monsterlifeicon_dark, A::battle_monsterlife_dark, A::battle_lifebg_dark}})
        if (pictures.element == element) return pictures;
    return {Elements::FIRE, A::battle_monsterlifeicon_fire, A::battle_monsterlife_fire, A::battle_lifebg_fire};
}
}

void MonsterPowerBar::initWithWidth(double width)
{
    const auto pictures = picturesOf(_element);
    _fullWidth = width - 5 - 27;
    const auto add = [this](const Ref<Texture>& picture, double x, double y) {
        const auto image = addChild(make<Image>(picture));
        image->moveTo(x, y);
        return image;
    };
    _back = add(pictures.back, 27, 7);
    _front = add(pictures.front, 27, 7);
    for (const auto& bar : {_back, _front}) {
        bar->width(_fullWidth);
        bar->height(8);
    }

    const double cap = Bigasset::battle_monster_blood_right->width();
    add(Bigasset::battle_monster_blood_right, 22 + cap, 7)->scaleX(-1);
    add(Bigasset::battle_monster_blood_repeatbg, 22 + cap, 7)->width(width - 22 - 2 * cap);
    add(Bigasset::battle_monster_blood_right, width - cap, 7);
    add(pictures.icon, 0, 0);
}

void MonsterPowerBar::updateHPStatus(double percent, Done onComplete)
{
    _moved = std::move(onComplete);
    const double before = std::exchange(_percent, percent);
    if (percent == before) return _moved(); // a movement that is under way leads there
    stopTweens(_front);
    stopTweens(_back);
    if (percent > before) {
        tween(_front, 0.5s).to(prop::width, _fullWidth * percent).then(this, [this] {
            _back->width(_front->width());
            _moved();
        });
        return;
    }
    _front->width(_fullWidth * percent);
    tween(_back, 0.5s).delay(0.8s).to(prop::width, _fullWidth * percent).then(this, [this] { _moved(); });
}

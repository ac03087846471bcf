#include "menu/quests/QuestLevelItem.h"

#include "display/TextField.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/Cardasset.h"

namespace {
constexpr double sceneY = 13;
}

QuestLevelItem::QuestLevelItem(const CQuestLevelData& level, Ref<Texture> scene)
{
    addChild(_plate);
    addScene(std::move(scene), level.name);
    addEnergy(level.energy);
    if (level.survival) {
        const auto mark = add(Bigasset::icon_survival, 518, 80);
        mark->width(32);
        mark->height(32);
    }
    addMissingGems(level);
    addStars(level.hardLevel);
    addDrops(level);
    _plate->flatten();
    if (level.isnew) addNewTag();
}

Ref<Image> QuestLevelItem::add(const Ref<Texture>& picture, double x, double y)
{
    const auto image = _plate->addChild(make<Image>(picture));
    image->moveTo(x, y);
    return image;
}

void QuestLevelItem::addScene(Ref<Texture> scene, const std::string& name)
{
    const auto strip = add(scene, 0, sceneY);
    strip->scale(560 / strip->width());
    const auto bar = add(Bigasset::questlevel_botbar, 0, sceneY + strip->height());
    add(Bigasset::topbar_down, 0, 0);
    const auto label =
        _plate->addChild(make<TextField>(0, 0, name, WordDataManager::CorrectFont("Kozuka"), 22, 0xFFFFFF));
    label->autoSize(AutoSize::both);
    label->moveTo(12, bar->y() + 8);
}

void QuestLevelItem::addEnergy(int energy)
{
    const auto badge = add(Bigasset::level_energy, 498, 19);
    const auto cost = _plate->addChild(
        make<TextField>(badge->width(), badge->height(), std::to_string(energy), "FuturaX", 30, 0x000000));
    cost->moveTo(498, 21);
}

/// The kinds of gems that never fall on this board, struck out.
void QuestLevelItem::addMissingGems(const CQuestLevelData& level)
{
    using A = Bigasset;
    double x = level.survival ? 486 : 518;
    for (const auto& [falls, picture] : {std::pair{level.gem_heart, A::minielement_heart},
                                         {level.gem_light, A::minielement_light},
                                         {level.gem_dark, A::minielement_dark},
                                         {level.gem_forest, A::minielement_forest},
                                         {level.gem_water, A::minielement_water},
                                         {level.gem_fire, A::minielement_fire}})
    {
        if (falls) continue;
        add(picture, x, 80);
        const auto strike = add(A::battle_iconstatus_mute, x + 2, 82);
        strike->width(28);
        strike->height(28);
        x -= 32;
    }
}

void QuestLevelItem::addStars(int hardLevel)
{
    for (int star = 0; star < 9; ++star)
        add(star < hardLevel ? Bigasset::red_star : Bigasset::black_star, 376 + 19 * star, 116);
}

// What a level drops stays a secret until it is cleared.
void QuestLevelItem::addDrops(const CQuestLevelData& level)
{
    double x = 20;
    for (const int card : {level.card1, level.card2, level.card3}) {
        const Ref<Texture> picture = card > 0 && !level.isnew ? Cardasset::getTextureByID(card) : nullptr;
        if (card > 0) add(picture ? picture : Bigasset::icon_normol_bg, x, 30);
        x += 103;
    }
}

void QuestLevelItem::addNewTag()
{
    const auto tag = addChild(make<Image>(Bigasset::tag_new));
    tag->moveTo(392, 35);
    tween(AnimationClock::calm(), tag, 0.75s).to(prop::alpha, 0.5).ease(ease::linear).repeat(true);
}

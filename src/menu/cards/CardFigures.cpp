#include "menu/cards/CardFigures.h"

#include "base/Text.h"
#include "display/Image.h"
#include "model/CardGrowth.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

namespace {
constexpr double third = CardFigures::panelWidth / 3;
constexpr double valueY = 18, platesY = 50, plateHeight = 44;
constexpr double groundTop = -4;

std::string withCommas(int value)
{
    return ArdentideUtil::addCommaOnText(str(value));
}

std::string levelOf(const UserCard& card)
{
    const int cap = card.cardData()->maxLevel();
    if (card.level < cap) return str(card.level, "/", cap);
    const bool neverGrows = card.cardDataID() >= 213 && card.cardDataID() <= 282;
    return neverGrows ? "Max" : str(cap, "/Max");
}

std::string skillLevelOf(const UserCard& card, const char* highest)
{
    return card.skillLevel >= CardGrowth::highestSkillLevel ? highest : str(card.skillLevel);
}

std::uint32_t colour(int value, int present)
{
    return value > present ? CardFigures::green : value < present ? CardFigures::red : CardFigures::white;
}
}

CardFigures::CardFigures(const char* name, bool hasExp)
{
    this->name(name);
    const auto ground = addChild(make<Quad>(panelWidth - 2, platesY - groundTop, 0x0C0610)); // light flickers behind it
    ground->moveTo(1, groundTop);
    ground->alpha(0.55);
    const auto addHead = [this](const char* caption, double x, double width) {
        const auto add = [&](const char* text, double size, double y, double height) {
            return addText(text, size, {x, y, width, height});
        };
        add(caption, 18, 0, 20);
        return add("", 26, valueY, 30);
    };
    const double width = hasExp ? third : panelWidth / 2;
    level = addHead("Lv", 0, width);
    skillLevel = addHead("Skill Lv", width, width);
    if (hasExp) exp = addHead("EXP", 2 * width, width);
    level->pivot(0, level->pivotY()); // the others have room to their left
    level->x(0);

    HP = addStat(Bigasset::parameter_hp_188, "HP", 0);
    ATK = addStat(Bigasset::parameter_atk_188, "ATK", third);
    RCR = addStat(Bigasset::parameter_rcr_188, "RCR", 2 * third);
    touchable(false);
}

Ref<TextField> CardFigures::addText(const char* text, double size, const Rect& place)
{
    const auto field = addChild(make<TextField>(place.width, place.height, text, "Futura", size, white));
    field->autoScale(true);
    field->pivot(place.width, place.height); // it grows to the upper left
    field->moveTo(place.right(), place.bottom());
    return field;
}

Ref<TextField> CardFigures::addStat(Texture* plate, const char* caption, double x)
{
    const auto ground = addChild(make<Image>(plate));
    ground->width(third - 2);
    ground->moveTo(x + 1, platesY);
    const auto add = [&](const char* text, double size, double left, double width) {
        return addText(text, size, {x + left, platesY, width, plateHeight});
    };
    add(caption, 12, 5, 22);
    return add("", 22, 32, third - 38);
}

void CardFigures::show(const UserCard& card)
{
    const auto set = [](TextField& field, const std::string& text) {
        field.text(text);
        field.colour(white);
    };
    set(*level, levelOf(card));
    set(*skillLevel, skillLevelOf(card, exp ? "MAX" : "Max")); // enhancing, or evolving
    if (exp) set(*exp, withCommas(card.exp));
    set(*HP, withCommas(card.HP()));
    set(*ATK, withCommas(card.ATK()));
    set(*RCR, withCommas(card.RCR()));
}

void CardFigures::showBeside(const UserCard& card, const UserCard& present)
{
    show(card);
    level->text(str(card.level, "/", card.cardData()->maxLevel()));
    level->colour(colour(card.level, present.level));
    skillLevel->colour(colour(card.skillLevel, present.skillLevel));
    HP->colour(colour(card.HP(), present.HP()));
    ATK->colour(colour(card.ATK(), present.ATK()));
    RCR->colour(colour(card.RCR(), present.RCR()));
    if (!exp) return;
    exp->colour(green);
    if (card.level >= card.cardData()->maxLevel()) exp->text("Max");
}

void CardFigures::clear()
{
    for (TextField* field : {level.get(), skillLevel.get(), exp.get(), HP.get(), ATK.get(), RCR.get()})
        if (field) field->text("");
}

void CardFigures::pop()
{
    Seconds start{}, stay{};
    for (TextField* field : {level.get(), skillLevel.get(), HP.get(), ATK.get(), RCR.get()}) {
        addChild(field); // above what stands beside it
        tween(field, 0.2s).delay(start).to(prop::scale, 2).then(field, [field, stay] {
            tween(field, 0.2s).delay(stay).to(prop::scale, 1);
        });
        start += 0.2s;
        stay = 0.1s;
    }
}

#include "battle/combatants/BuffIcon.h"

#include "battle/GameModel.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "kit/TouchComposer.h"

#include <algorithm>

namespace {
/// Skills that shield against one element, and the one of their family that shields against all.
struct Family {
    int all, first, last;
};
constexpr Family families[] = {{PassiveSkillType::BUFF_DEFENSE_PERCENT_ALL, PassiveSkillType::BUFF_DEFENSE_PERCENT_FIRE,
                                PassiveSkillType::BUFF_DEFENSE_PERCENT_DARK},
                               {PassiveSkillType::BUFF_DEFENSE_DAMAGE_ALL, PassiveSkillType::BUFF_DEFENSE_DAMAGE_FIRE,
                                PassiveSkillType::BUFF_DEFENSE_DAMAGE_DARK}};
}

BuffIcon::BuffIcon(Ref<Texture> both, Ref<Texture> up, Ref<Texture> down) :
    _both(both), _up(std::move(up)), _down(std::move(down)), _picture(make<Image>(std::move(both)))
{
    addChild(_picture);
    redraw();
    const auto player = [] { return GameModel::getInstance().playerHeroViewController.get(); };
    make<TouchComposer>(this)
        ->mouseDown(this, [this, player] { player()->showSkillInfo(*this); })
        ->mouseUp(this, [player] { player()->hideCardInfo(); });
}

void BuffIcon::file(const PassiveSkill& skill, Skills& list)
{
    const int stack = skill.base().stacktype;
    if (stack == PassiveSkillStackType::STACK_ELEMENT)
        fileByElement(skill, list);
    else if (stack == PassiveSkillStackType::STACK_ALL ||
             std::ranges::find(passiveSkills, &skill) == passiveSkills.end())
        list.push_back(&skill);
    redraw();
}

// A shield against all elements makes those against single ones needless, unless one of them is stronger.
void BuffIcon::fileByElement(const PassiveSkill& skill, Skills& list)
{
    const int type = skill.skillType();
    const auto stronger = [&skill](const Skills& skills, auto matches) {
        return std::ranges::any_of(
            skills, [&](const auto* other) { return matches(other->skillType()) && other->power() > skill.power(); });
    };
    const auto replace = [&](auto matches) {
        const auto gone = [&matches](const auto* other) { return matches(other->skillType()); };
        std::erase_if(passiveSkills, gone);
        std::erase_if(list, gone);
        list.push_back(&skill);
    };
    const auto sameType = [type](int other) { return other == type; };

    for (const auto& family : families) {
        const auto single = [&family](int other) { return other >= family.first && other <= family.last; };
        if (type == family.all) {
            if (!stronger(passiveSkills, single)) return replace(single);
            if (!stronger(passiveSkills, sameType)) return replace(sameType);
            list.push_back(&skill);
            return;
        }
    }
    const auto beats = [type](int other) {
        return other == type ||
               std::ranges::any_of(families, [other](const auto& family) { return family.all == other; });
    };
    if (!stronger(leaderSkills, beats) && !stronger(passiveSkills, beats)) replace(sameType);
}

void BuffIcon::addActiveSkillType(const ActiveSkill& skill, int aliveRounds)
{
    if (std::ranges::find(activeSkills, &skill) != activeSkills.end()) return;
    activeSkills.push_back(&skill);
    activeSkillAliveRounds.push_back(aliveRounds);
    redraw();
}

void BuffIcon::updateActiveBuffAliveRound(const ActiveSkill& skill, int aliveRounds)
{
    const auto found = std::ranges::find(activeSkills, &skill);
    if (found != activeSkills.end()) activeSkillAliveRounds[found - activeSkills.begin()] = aliveRounds;
}

void BuffIcon::removeActiveSkillType(const ActiveSkill& skill)
{
    const auto found = std::ranges::find(activeSkills, &skill);
    if (found == activeSkills.end()) return;
    activeSkillAliveRounds.erase(activeSkillAliveRounds.begin() + (found - activeSkills.begin()));
    activeSkills.erase(found);
    redraw();
}

void BuffIcon::resetActiveSkill()
{
    activeSkills.clear();
    activeSkillAliveRounds.clear();
    redraw();
}

void BuffIcon::redraw()
{
    const auto works = [this](std::string_view kind) {
        const auto of = [kind](const auto* skill) { return skill->base().skillCurseHeroType == kind; };
        return std::ranges::any_of(leaderSkills, of) || std::ranges::any_of(passiveSkills, of) ||
               std::ranges::any_of(activeSkills, of);
    };
    Ref<Texture> picture;
    if (!_up)
        picture = leaderSkills.empty() && passiveSkills.empty() && activeSkills.empty() ? nullptr : _both;
    else if (works(SkillCurseHeroType::CURSE_ME))
        picture = works(SkillCurseHeroType::CURSE_OPPONENT) ? _both : _up;
    else if (works(SkillCurseHeroType::CURSE_OPPONENT))
        picture = _down;
    visible(bool(picture));
    if (picture) _picture->texture(picture);
}

#pragma once

#include "model/BaseSkill.h"

/// What screens show of a skill.
class ISkillInfo {
public:
    virtual ~ISkillInfo() = default;
    virtual const std::string& name() const = 0;
    virtual int skillID() const = 0;
    virtual int skillType() const = 0;
    virtual int power() const = 0;

    /// In the current language, with the power in it.
    virtual std::string description() const = 0;
};

/// A named use of a base type at a given power. Never changes; look-ups of one id give the same record.
template <class Base>
class Skill final : public ISkillInfo {
public:
    Skill(std::string name, int skillID, const Base& base, int power) :
        _base(&base), _power(power), _name(std::move(name)), _skillID(skillID)
    {
    }

    const Base& base() const { return *_base; }
    const std::string& name() const override { return _name; }
    int skillID() const override { return _skillID; }
    int skillType() const override { return _base->skillType; }
    int power() const override { return _power; }
    std::string description() const override { return _base->getDescriptionByPowerString(std::to_string(_power)); }

private:
    const Base* _base;
    int _power;
    std::string _name;
    int _skillID;
};

using ActiveSkill = Skill<BaseActiveSkill>;
using PassiveSkill = Skill<BasePassiveSkill>;

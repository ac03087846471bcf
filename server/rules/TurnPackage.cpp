#include "server/rules/TurnPackage.h"

#include "model/Elements.h"
#include "model/GameMetaData.h"
#include "rules/AllDuelPackageData.h"

#include <algorithm>
#include <cmath>
#include <span>

namespace {
constexpr int columns = 6, rows = 5;
constexpr int slots = 6;
constexpr int mostCombos = 200;

bool number(const Value& value)
{
    constexpr double largest = 1e12;
    return value.isNumber() && !(std::abs(value.toNumber()) > largest); // NaN passes: a record of no hearts may hold it
}

bool flag(const Value& value)
{
    return value.isBool();
}

bool within(const Value& value, int most)
{
    return number(value) && value.toInt() >= 0 && value.toInt() <= most;
}

/// A place in the deck.
bool slot(const Value& value)
{
    return within(value, slots - 1);
}

/// The same, or where the hearts count.
bool slotOrHearts(const Value& value)
{
    return within(value, ElementComboData::HEART_INDEX);
}

/// The game counts them one by one.
bool combosOfAMove(const Value& value)
{
    return within(value, mostCombos);
}

bool gem(const Value& value)
{
    return value.isText() && Elements::isGem(value.toText());
}

bool element(const Value& value)
{
    return value.isNone() || gem(value);
}

bool skill(const Value& value)
{
    return number(value) && GameMetaData::getActiveSkillByID(value.toInt());
}

/// A list of at most so many entries that all pass.
bool list(const Value& value, std::size_t most, bool (*passes)(const Value&))
{
    return value.isList() && value.toList().size() <= most && std::ranges::all_of(value.toList(), passes);
}

bool numberOrNone(const Value& value)
{
    return value.isNone() || number(value);
}

bool numberOfEachSlot(const Value& value)
{
    return list(value, slots, numberOrNone);
}

bool flagOfEachSlot(const Value& value)
{
    return list(value, slots, flag);
}

struct Member {
    std::string_view name;
    bool (*passes)(const Value&);
};

/// No game writes other members, so they don't pass.
bool record(const Value& value, std::span<const Member> members)
{
    return value.isMap() && std::ranges::all_of(value.toMap(), [members](const auto& entry) {
               const auto member = std::ranges::find(members, entry.first, &Member::name);
               return member != members.end() && member->passes(entry.second);
           });
}

bool combo(const Value& value)
{
    static constexpr Member members[] = {{"cardIndex", slotOrHearts},
                                         {"baseAttack", number},
                                         {"combo", combosOfAMove},
                                         {"numBoom", number},
                                         {"element", element}};
    return value.isNone() || record(value, members);
}

bool hit(const Value& value)
{
    static constexpr Member members[] = {{"fromCardIndex", slot},  {"myElement", gem},     {"attack", number},
                                         {"reflex", number},       {"opponentHP", number}, {"selfHP", number},
                                         {"playerHasReflex", flag}};
    return record(value, members);
}

bool skillUse(const Value& value)
{
    static constexpr Member members[] = {{"fromCardIndex", slot},
                                         {"activeSkillType", number},
                                         {"activeSkillID", skill},
                                         {"power", number},
                                         {"playerHP", number},
                                         {"opponentHP", number},
                                         {"isCopySkill", flag},
                                         {"activeSkillRoundAllCards", numberOfEachSlot},
                                         {"isReadyAllCards", flagOfEachSlot}};
    return record(value, members);
}

bool side(const Value& value)
{
    static constexpr Member members[] = {{"hp", number},
                                         {"buffTurn", numberOfEachSlot},
                                         {"activeSkillRoundAllCards", numberOfEachSlot},
                                         {"isReadyAllCards", flagOfEachSlot}};
    return record(value, members);
}

bool column(const Value& value)
{
    return value.toList().size() == rows && list(value, rows, gem);
}

bool board(const Value& value)
{
    return value.isNone() || (value.toList().size() == columns && list(value, columns, column));
}

bool combos(const Value& value)
{
    return list(value, slots, combo);
}

bool hits(const Value& value)
{
    return list(value, slots, hit);
}

bool skillUses(const Value& value)
{
    return list(value, AllDuelPackageData::MOST_SKILLS, skillUse);
}
}

bool isPlayable(const Value& turn)
{
    static constexpr Member members[] = {
        {"combo", combosOfAMove},           {"heartComboData", combo},
        {"hpAfterPassiveLostLife", number}, {"hpAfterPassiveHeal", number},
        {"puzzleDiamondList", board},       {"cardComboDatas", combos},
        {"attackDuelOpponentDatas", hits},  {"updatePlayerData", side},
        {"updateOpponentData", side},       {"activeSkillDuelPackageDatas", skillUses}};
    return record(turn, members) && number(turn["updatePlayerData"]["hp"]) && number(turn["updateOpponentData"]["hp"]);
}

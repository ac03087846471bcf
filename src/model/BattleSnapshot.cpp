/*
 * Turns a battle into Values that can be stored, and back. Tables list the members of each record;
 * write and read walk through them, down into nested records and lists, so both directions agree
 * on names. The toValue functions make three parts: the start, the figures together with the
 * state, and the monsters. BattleSnapshot::read takes the same three, rebuilds the cards and
 * lastly checks what the parts say about each other. Anything that doesn't fit throws a DataError.
 */
#include "model/BattleSnapshot.h"

#include "base/DataError.h"
#include "base/Text.h"
#include "model/Elements.h"
#include "model/GameMetaData.h"

#include <algorithm>
#include <tuple>

namespace {
// What a snapshot keeps of a player's card. The rest comes from the game's data by cardDataID when
// the card is rebuilt.
struct CardEntry {
    int userCardID = 0;
    int cardDataID = 0;
    int level = 0;
    int exp = 0;
    int skillLevel = 0;
};

// Ties the name in the stored map to the field it stands for. Reading demands each listed name, so
// a name that is changed or added here makes snapshots stored before unreadable.
template <class Record, class Field>
struct Member {
    const char* name;
    Field Record::*field;
};
// Lets the tables below say Member{...} without spelling out the record and the type of the field.
template <class Record, class Field>
Member(const char*, Field Record::*) -> Member<Record, Field>;

// The members of each record that a snapshot holds.
template <class Record>
constexpr std::nullptr_t members = nullptr;

// A field that isn't listed in its record's table is neither stored nor restored; after reading it
// has its default.
template <>
constexpr std::tuple members<CardEntry>{
    Member{"userCardID", &CardEntry::userCardID}, Member{"cardDataID", &CardEntry::cardDataID},
    Member{"level", &CardEntry::level},           Member{"exp", &CardEntry::exp},
    Member{"skillLevel", &CardEntry::skillLevel},
};

template <>
constexpr std::tuple members<MonsterData>{
    Member{"id", &MonsterData::id},
    Member{"height", &MonsterData::height},
    Member{"shadow_pitch", &MonsterData::shadow_pitch},
    Member{"display", &MonsterData::display},
    Member{"hp", &MonsterData::hp},
    Member{"defense", &MonsterData::defense},
    Member{"element", &MonsterData::element},
    Member{"attackValue", &MonsterData::attackValue},
    Member{"attackTurn", &MonsterData::attackTurn},
    Member{"skillID", &MonsterData::skillID},
    Member{"skillTurn", &MonsterData::skillTurn},
    Member{"specialcondition", &MonsterData::specialcondition},
    Member{"rewardCardID", &MonsterData::rewardCardID},
    Member{"rewardCoin", &MonsterData::rewardCoin},
};

template <>
constexpr std::tuple members<LevelData>{
    Member{"playingid", &LevelData::playingid},       Member{"serial", &LevelData::serial},
    Member{"levelID", &LevelData::levelID},           Member{"name", &LevelData::name},
    Member{"backgroundID", &LevelData::backgroundID}, Member{"climate", &LevelData::climate},
    Member{"survival", &LevelData::survival},         Member{"gem_fire", &LevelData::gem_fire},
    Member{"gem_water", &LevelData::gem_water},       Member{"gem_forest", &LevelData::gem_forest},
    Member{"gem_dark", &LevelData::gem_dark},         Member{"gem_light", &LevelData::gem_light},
    Member{"gem_heart", &LevelData::gem_heart},       Member{"battleCondition", &LevelData::battleCondition},
    Member{"battleStage", &LevelData::battleStage},   Member{"rewardCards", &LevelData::rewardCards},
};

// The companion's card stands in the deck.
template <>
constexpr std::tuple members<FriendData>{
    Member{"id", &FriendData::id},
    Member{"level", &FriendData::level},
    Member{"name", &FriendData::name},
    Member{"element", &FriendData::element},
    Member{"fbuid", &FriendData::fbuid},
    Member{"fragment", &FriendData::fragment},
    Member{"worldrank", &FriendData::worldrank},
};

// The skill is stored by its number, and index names the deck slot it came from if a card used it.
// checkBuffs tests both after reading.
template <>
constexpr std::tuple members<BuffState>{
    Member{"isplayer", &BuffState::isplayer},
    Member{"index", &BuffState::index},
    Member{"skillID", &BuffState::skillID},
    Member{"aliveActiveRound", &BuffState::aliveActiveRound},
};

template <>
constexpr std::tuple members<CardState>{
    Member{"turn", &CardState::turn},
    Member{"isready", &CardState::isready},
};

template <>
constexpr std::tuple members<MonsterState>{
    Member{"hp", &MonsterState::hp},
    Member{"turn", &MonsterState::turn},
    Member{"remainturn", &MonsterState::remainturn},
    Member{"coinonceperdead", &MonsterState::coinonceperdead},
    Member{"cardonceperdead", &MonsterState::cardonceperdead},
    Member{"monbufflists", &MonsterState::monbufflists},
};

// These names end up in the same map as those of BattleState, so no name may stand in both tables.
template <>
constexpr std::tuple members<BattleFigures>{
    Member{"most_combo", &BattleFigures::most_combo},
    Member{"most_attack", &BattleFigures::most_attack},
    Member{"most_heal", &BattleFigures::most_heal},
    Member{"play_turn", &BattleFigures::play_turn},
};

// The monsters are a record of their own.
template <>
constexpr std::tuple members<BattleState>{
    Member{"puzzleLists", &BattleState::puzzleLists},
    Member{"numcoin", &BattleState::numcoin},
    Member{"numcard", &BattleState::numcard},
    Member{"playerhp", &BattleState::playerhp},
    Member{"playercardturnLists", &BattleState::playercardturnLists},
    Member{"playerBuffLists", &BattleState::playerBuffLists},
    Member{"currentbattleindex", &BattleState::currentbattleindex},
    Member{"skipsturn", &BattleState::skipsturn},
};

// A type without a table above gets the null pointer and is no record. A new table has to stand
// before the first use of its type here, or the program is ill-formed.
template <class T>
constexpr bool isRecord = !std::is_null_pointer_v<std::remove_cv_t<decltype(members<T>)>>;

template <class T>
constexpr bool isOptional = false;
template <class T>
constexpr bool isOptional<std::optional<T>> = true;

// The type decides the form while compiling: a record becomes a map, an optional its content or ""
// when empty, and a number, flag or text stays itself. What is left counts as a list, written
// entry by entry, whether it is a vector or an array. A deck with only a leader thus gives one map
// and five empty texts.
template <class T>
Value write(const T& thing)
{
    if constexpr (isRecord<T>) {
        Value::Map map;
        std::apply([&](const auto&... member) { (map.emplace_back(member.name, write(thing.*member.field)), ...); },
                   members<T>);
        return map;
    }
    else if constexpr (isOptional<T>)
        return thing ? write(*thing) : Value("");
    else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>)
        return thing;
    else {
        Value::List list;
        for (const auto& entry : thing) list.push_back(write(entry));
        return list;
    }
}

// The exception leaves the whole reading at once, so a caller never gets a snapshot that is half
// filled.
void require(bool sound, std::string_view problem)
{
    if (!sound) throw DataError("battle snapshot", problem);
}

// The counterpart of write, with the same choice by type. It tests the kind of each value before
// taking it over, because stored data may not have the form that the fields need.
template <class T>
void read(const Value& value, T& thing)
{
    if constexpr (isRecord<T>) {
        std::apply(
            [&](const auto&... member) {
                (require(value.has(member.name), str("no ", member.name)), ...);
                (read(value[member.name], thing.*member.field), ...);
            },
            members<T>);
    }
    else if constexpr (isOptional<T>) {
        // A text stands for none, as write leaves "" there. Anything else has to be the content,
        // for which emplace first makes room.
        if (!value.isText()) read(value, thing.emplace());
    }
    else if constexpr (std::is_same_v<T, bool>) {
        // Flags need their own case ahead of the numbers, because bool is an arithmetic type in
        // C++ and would otherwise have to be stored as a number.
        require(value.isBool(), "a flag is none");
        thing = value.toBool();
    }
    else if constexpr (std::is_arithmetic_v<T>) {
        require(value.isNumber(), "a number is none");
        thing = static_cast<T>(std::is_integral_v<T> ? value.toInteger() : value.toNumber());
    }
    else if constexpr (std::is_same_v<T, std::string>) {
        require(value.isText(), "a text is none");
        thing = value.toText();
    }
    else {
        require(value.isList(), "a list is none");
        // A vector takes the length of the stored list. An array has no resize and keeps its own,
        // so the next check refuses a deck of 5 entries where 6 belong.
        if constexpr (requires { thing.resize(0); }) thing.resize(value.toList().size());
        require(thing.size() == value.toList().size(), "a list has another length");
        for (std::size_t i = 0; i < thing.size(); ++i) read(value[i], thing[i]);
    }
}

template <class T>
T readAs(const Value& value)
{
    T thing{};
    read(value, thing);
    return thing;
}

// An empty slot becomes an empty entry instead of being left out, so that the cards behind it keep
// their places.
std::optional<CardEntry> entryOf(const Ref<UserCard>& card)
{
    if (!card) return std::nullopt;
    return CardEntry{card->userCardID, card->cardDataID(), card->level, card->exp, card->skillLevel};
}

Ref<UserCard> cardOf(const std::optional<CardEntry>& entry)
{
    if (!entry) return nullptr;
    auto card = make<UserCard>();
    card->userCardID = entry->userCardID;
    card->cardDataID(entry->cardDataID);
    card->level = entry->level;
    card->exp = entry->exp;
    card->skillLevel = entry->skillLevel;
    // The number may name a card that the game's data doesn't have. Refusing it here means that
    // code which uses the deck can rely on cardData.
    require(card->cardData(), "an unknown card");
    return card;
}

BattleStart readStart(const Value& value)
{
    BattleStart start;
    const auto entries = readAs<std::array<std::optional<CardEntry>, 6>>(value["battleDeckCards"]);
    std::ranges::transform(entries, start.battleDeck.cards.begin(), cardOf);
    start.levelData = readAs<LevelData>(value["levelData"]);
    start.newFriendData = readAs<std::optional<FriendData>>(value["newFriendData"]);
    // The companion's card isn't stored with the friend. Slot 5, the last of the deck, holds it,
    // and both then refer to the same card object.
    if (start.newFriendData) start.newFriendData->card = start.battleDeck.cards.back();
    return start;
}

// A monster's skill works on when the monster and its stage are gone.
void checkBuffs(const std::vector<BuffState>& buffs, const BattleDeck& deck)
{
    // The skill must be known in either case. A player's skill must also come from an occupied
    // slot: index 7 is refused for the player but accepted for a monster.
    for (const auto& buff : buffs) {
        require(GameMetaData::getActiveSkillByID(buff.skillID), "an unknown skill");
        // The range is tested first, so that an index outside the deck never reaches the array.
        const bool isCard = buff.index >= 0 && buff.index < std::ssize(deck.cards) && deck.cards[buff.index];
        require(isCard || !buff.isplayer, "a skill of no card");
    }
}

// Tests what read can't see from single values, namely that the parts fit each other. Each value
// has the right type by now.
void check(const BattleSnapshot& snapshot)
{
    using namespace Elements;
    const auto& level = snapshot.start.levelData;
    const auto& state = snapshot.state;
    // A stage and its condition belong together by position.
    require(level.battleCondition.size() == level.battleStage.size(), "stages without their conditions");
    // Must come before the next check, which uses this index to look up the stage.
    require(state.currentbattleindex >= 0 && state.currentbattleindex < std::ssize(level.battleStage),
            "a stage that the level doesn't have");
    require(!state.monsters.empty() && state.monsters.size() == level.battleStage[state.currentbattleindex].size(),
            "other monsters than the stage's");
    for (const auto& column : state.puzzleLists)
        for (const auto& gem : column) require(isGem(gem) || isSpecialGem(gem), "an unknown gem");
    checkBuffs(state.playerBuffLists, snapshot.start.battleDeck);
    for (const auto& [index, monster] : state.monsters) checkBuffs(monster.monbufflists, snapshot.start.battleDeck);
}
}

// Figures and state both come from gameObject; each takes the members in its own table and ignores
// the others.
BattleSnapshot BattleSnapshot::read(const Value& gameinitdata, const Value& gameObject, const Value& monsterObject)
{
    BattleSnapshot snapshot{
        .start = readStart(gameinitdata),
        .figures = readAs<BattleFigures>(gameObject),
        .state = readAs<BattleState>(gameObject),
    };
    // The stored list has no indices, so the size of the map before each insertion serves as the
    // key: 0, 1, 2 and so on.
    for (auto& monster : readAs<std::vector<MonsterState>>(monsterObject["monsterDataLists"]))
        snapshot.state.monsters.emplace(snapshot.state.monsters.size(), std::move(monster));
    // Has to wait for the monsters, as their number is compared with that of the stage.
    check(snapshot);
    return snapshot;
}

// Uses the keys that readStart looks for, so a change to one needs the same change in the other.
Value toValue(const BattleStart& start)
{
    std::array<std::optional<CardEntry>, 6> entries;
    std::ranges::transform(start.battleDeck.cards, entries.begin(), entryOf);
    return Value::Map{
        {"battleDeckCards", write(entries)},
        {"levelData", write(start.levelData)},
        {"newFriendData", write(start.newFriendData)},
    };
}

Value toValue(const BattleFigures& figures, const BattleState& state)
{
    Value both = write(state);
    const Value counted = write(figures);
    // A figure would overwrite a member of the state that had the same name.
    for (const auto& [name, figure] : counted.toMap()) both.set(name, figure);
    return both;
}

// Writes the monsters by ascending index but not the index itself. They get the same indices back
// only if these run from 0 without a gap: 0 and 2 would return as 0 and 1.
Value toValue(const std::map<int, MonsterState>& monsters)
{
    Value::List list;
    for (const auto& [index, monster] : monsters) list.push_back(write(monster));
    return Value::Map{{"monsterDataLists", std::move(list)}};
}

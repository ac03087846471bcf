#include "rules/AllDuelPackageData.h"

#include "base/DataError.h"
#include "base/Encoding.h"
#include "model/EncryptManager.h"

namespace {
template <class Item>
Value list(const std::vector<Item>& items, auto toValue)
{
    Value::List values;
    for (const auto& item : items) values.push_back(toValue(item));
    return values;
}

template <class Item>
std::vector<Item> readList(const Value& values, auto read)
{
    std::vector<Item> items;
    if (values.isList())
        for (const Value& value : values.toList()) items.push_back(read(value));
    return items;
}

Value comboValue(const std::optional<ElementComboData>& combo)
{
    if (!combo) return {};
    return Value::Map{{"cardIndex", combo->cardIndex},
                      {"baseAttack", combo->baseAttack},
                      {"combo", combo->combo},
                      {"numBoom", combo->numBoom},
                      {"element", combo->element}};
}

std::optional<ElementComboData> readCombo(const Value& value)
{
    if (!value.isMap()) return std::nullopt;
    return ElementComboData{value["cardIndex"].toInt(), value["baseAttack"].toNumber(), value["combo"].toInt(),
                            value["numBoom"].toInt(), value["element"].toText()};
}

void write(Value& on, const SkillCounters& counters)
{
    on.set("activeSkillRoundAllCards", list(counters.activeSkillRoundAllCards, [](int turns) { return Value(turns); }));
    on.set("isReadyAllCards", list(counters.isReadyAllCards, [](bool ready) { return Value(ready); }));
}

SkillCounters readCounters(const Value& value)
{
    return {readList<int>(value["activeSkillRoundAllCards"], [](const Value& turns) { return turns.toInt(); }),
            readList<bool>(value["isReadyAllCards"], [](const Value& ready) { return ready.toBool(); })};
}

Value hitValue(const AttackDuelOpponentPackageData& hit)
{
    return Value::Map{{"fromCardIndex", hit.fromCardIndex},
                      {"myElement", hit.myElement},
                      {"attack", hit.attack},
                      {"reflex", hit.reflex},
                      {"opponentHP", hit.opponentHP},
                      {"selfHP", hit.selfHP},
                      {"playerHasReflex", false}};
}

AttackDuelOpponentPackageData readHit(const Value& value)
{
    return {value["fromCardIndex"].toInt(), value["myElement"].toText(), value["attack"].toInt(),
            value["reflex"].toInt(),        value["opponentHP"].toInt(), value["selfHP"].toInt()};
}

Value skillValue(const ActiveSkillDuelPackageData& use)
{
    Value value = Value::Map{{"fromCardIndex", use.fromCardIndex}, {"activeSkillType", use.activeSkillType},
                             {"activeSkillID", use.activeSkillID}, {"power", use.power},
                             {"playerHP", use.playerHP},           {"opponentHP", use.opponentHP},
                             {"isCopySkill", use.isCopySkill}};
    write(value, use.counters);
    return value;
}

ActiveSkillDuelPackageData readSkill(const Value& value)
{
    return {value["fromCardIndex"].toInt(), value["activeSkillType"].toInt(),
            value["activeSkillID"].toInt(), value["power"].toInt(),
            value["playerHP"].toInt(),      value["opponentHP"].toInt(),
            value["isCopySkill"].toBool(),  readCounters(value)};
}

Value stampValue(const PlayerStampPackageDatas& stamp)
{
    Value value = Value::Map{{"hp", stamp.hp}};
    value.set("buffTurn", list(stamp.buffTurn, [](int turns) { return Value(turns); }));
    write(value, stamp.counters);
    return value;
}

PlayerStampPackageDatas readStamp(const Value& value)
{
    return {value["hp"].toInt(), readList<int>(value["buffTurn"], [](const Value& turns) { return turns.toInt(); }),
            readCounters(value)};
}

Value boardValue(const std::optional<Puzzle>& board)
{
    if (!board) return {};
    Value::List columns;
    for (const auto& column : *board) columns.push_back(Value::List(column.begin(), column.end()));
    return columns;
}

std::optional<Puzzle> readBoard(const Value& value)
{
    if (!value.isList()) return std::nullopt;
    const auto& columns = value.toList();
    Puzzle board;
    if (columns.size() != board.size()) throw DataError("a duel's board of another size");
    for (std::size_t column = 0; column < board.size(); ++column) {
        const auto& gems = columns[column].toList();
        if (gems.size() != board[column].size()) throw DataError("a duel's board of another size");
        for (std::size_t row = 0; row < gems.size(); ++row) board[column][row] = gems[row].toText();
    }
    return board;
}
}

std::string AllDuelPackageData::toText() const
{
    const Value package = Value::Map{
        {"combo", combo},
        {"heartComboData", comboValue(heartComboData)},
        {"hpAfterPassiveLostLife", hpAfterPassiveLostLife},
        {"hpAfterPassiveHeal", hpAfterPassiveHeal},
        {"puzzleDiamondList", boardValue(puzzleDiamondList)},
        {"cardComboDatas", list(cardComboDatas, comboValue)},
        {"attackDuelOpponentDatas", list(attackDuelOpponentDatas, hitValue)},
        {"updatePlayerData", stampValue(updatePlayerData)},
        {"updateOpponentData", stampValue(updateOpponentData)},
        {"activeSkillDuelPackageDatas", list(activeSkillDuelPackageDatas, skillValue)},
    };
    return toHex(EncryptManager::core().encryptObj(package));
}

AllDuelPackageData AllDuelPackageData::read(std::string_view text)
{
    const Value package = EncryptManager::core().decryptObj(parseHex(text));
    if (!package.isMap()) throw DataError("a duel's turn that is no record");
    const auto valueOr = [&package](const char* name, int missing) {
        return package[name].isNumber() ? package[name].toInt() : missing;
    };
    return {.combo = valueOr("combo", 0),
            .heartComboData = readCombo(package["heartComboData"]),
            .hpAfterPassiveLostLife = valueOr("hpAfterPassiveLostLife", -1),
            .hpAfterPassiveHeal = valueOr("hpAfterPassiveHeal", -1),
            .puzzleDiamondList = readBoard(package["puzzleDiamondList"]),
            .cardComboDatas = readList<std::optional<ElementComboData>>(package["cardComboDatas"], readCombo),
            .attackDuelOpponentDatas =
                readList<AttackDuelOpponentPackageData>(package["attackDuelOpponentDatas"], readHit),
            .updatePlayerData = readStamp(package["updatePlayerData"]),
            .updateOpponentData = readStamp(package["updateOpponentData"]),
            .activeSkillDuelPackageDatas =
                readList<ActiveSkillDuelPackageData>(package["activeSkillDuelPackageDatas"], readSkill)};
}

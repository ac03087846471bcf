#include "model/GameMetaData.h"

#include "base/Crypto.h"
#include "base/Text.h"
#include "model/ActiveSkillTypeList.h"
#include "model/PassiveSkillTypeList.h"
#include "model/TableReader.h"
#include "model/Tables.h"

namespace {
GameMetaData::ExportPassiveSkillList passiveSkills;
GameMetaData::ExportActiveSkillList activeSkills;
GameMetaData::ExportCardList cards;

template <class Record, class Base>
std::vector<Record> readSkills(std::string_view table, const Base* baseByType(int))
{
    std::vector<Record> skills;
    for (TableReader row(table); row.next();) {
        const int id = row.number();
        const std::string name = row.text();
        const Base& base = *baseByType(row.number());
        skills.emplace_back(name, id, base, row.number());
    }
    return skills;
}

std::vector<EvolveRequirement> readRequirements(TableReader& row)
{
    const auto numbers = row.numbers();
    std::vector<EvolveRequirement> requirements;
    for (std::size_t i = 0; i + 1 < numbers.size(); i += 2) requirements.push_back({numbers[i], numbers[i + 1]});
    return requirements;
}

std::vector<CardData> readCards()
{
    std::vector<CardData> rows;
    for (TableReader row(tables::cards); row.next();)
        rows.push_back({
            .name = row.text(),
            .monsterID = row.number(),
            .cardDataID = row.number(),
            .cardNO = row.text(),
            .cost = row.number(),
            .details = row.text(),
            .alias = row.text(),
            .species = row.text(),
            .element = row.text(),
            .star = row.number(),
            .sex = row.text(),
            .maxLevel = row.number(),
            .parentCardIDs = row.numbers(),
            .evolveAble = row.flag(),
            .evolveRequirements = readRequirements(row),
            .evolveResultCardID = row.number(),
            .activeSkill = GameMetaData::getActiveSkillByID(row.number()),
            .activeSkillRound = row.number(),
            .activeSkillExtra = row.number(),
            .passiveSkill = GameMetaData::getPassiveSkillByID(row.number()),
            .leaderPassiveSkill = GameMetaData::getPassiveSkillByID(row.number()),
            .baseATK = row.number(),
            .baseHP = row.number(),
            .baseRCR = row.number(),
            .grownATK = row.millionths(),
            .grownHP = row.millionths(),
            .grownRCR = row.millionths(),
            .sellAutoValue = row.flag(),
            .sellFixValue = row.number(),
            .enchantAutoValue = row.flag(),
            .enchantFixValue = row.number(),
        });
    return rows;
}
}

void GameMetaData::initialize()
{
    if (totalCards() > 0) return;
    // Cards look their skills up while they are read.
    passiveSkills = ExportPassiveSkillList(
        readSkills<PassiveSkill>(tables::skills_passive, PassiveSkillTypeList::getPassiveSkillByType));
    activeSkills = ExportActiveSkillList(
        readSkills<ActiveSkill>(tables::skills_active, ActiveSkillTypeList::getActiveSkillByType));
    cards = ExportCardList(readCards());
}

const CardData* GameMetaData::getCardDataByID(int cardid)
{
    return cards.find(cardid);
}

const PassiveSkill* GameMetaData::getPassiveSkillByID(int passiveskillid)
{
    return passiveSkills.find(passiveskillid);
}

const ActiveSkill* GameMetaData::getActiveSkillByID(int activeskillid)
{
    return activeSkills.find(activeskillid);
}

const GameMetaData::ExportCardList& GameMetaData::cardDataByID()
{
    return cards;
}

int GameMetaData::totalCards()
{
    return cards.size();
}

std::string GameMetaData::fingerprint()
{
    std::string ids;
    for (const CardData& card : cards) ids += str(" card ", card.cardDataID);
    for (const ActiveSkill& skill : activeSkills) ids += str(" active ", skill.skillID());
    for (const PassiveSkill& skill : passiveSkills) ids += str(" passive ", skill.skillID());
    return sha256(ids);
}

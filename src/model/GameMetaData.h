#pragma once

#include "model/CardData.h"
#include "model/IdTable.h"

/// The catalogue of cards and skills, built once at start-up and never changed afterwards.
class GameMetaData {
public:
    using ExportCardList = IdTable<CardData, &CardData::cardDataID>;
    using ExportActiveSkillList = IdTable<ActiveSkill, &ActiveSkill::skillID>;
    using ExportPassiveSkillList = IdTable<PassiveSkill, &PassiveSkill::skillID>;

    static constexpr std::string_view GAMEVERSION = "1.18";
    static constexpr int ENERGYSEC = 480; ///< seconds for a point of energy

    /// Builds the tables; does nothing when they stand.
    static void initialize();

    /// The record of an id, or none: for 0, for an id without a record, and before initialize().
    static const CardData* getCardDataByID(int cardid);
    static const PassiveSkill* getPassiveSkillByID(int passiveskillid);
    static const ActiveSkill* getActiveSkillByID(int activeskillid);

    static const ExportCardList& cardDataByID();
    static int totalCards();

    /// Tells whether two programs know the same cards and skills, whatever these are called and can do.
    static std::string fingerprint();
};

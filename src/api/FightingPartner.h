#pragma once

#include "api/BaseCheckXTokenAPI.h"
#include "api/FightingPartnerData.h"

/// Lists the players who would come along, into a quest or a duel.
class FightingPartner : public BaseCheckXTokenAPI {
public:
    FightingPartner() : BaseCheckXTokenAPI("api/games/fightingpartner", {{"episodetype", ""}}) {}

    std::vector<FightingPartnerData> partners;

protected:
    void successHandler(const XmlNode& reply) override;
};

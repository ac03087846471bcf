#pragma once

#include "api/BaseCheckXTokenAPI.h"

#include <array>

/// Turns a card into its next form and removes the cards that it used up.
class EvolveCardAPI : public BaseCheckXTokenAPI {
public:
    using Materials = std::array<Ref<UserCard>, 5>; ///< empty slots are none

    EvolveCardAPI(Ref<UserCard> _card, const Materials& _evolveCard);

    const Ref<UserCard> card; ///< changes in place, for everybody who holds it
    const Materials requestCard;

protected:
    void successHandler(const XmlNode& reply) override;
};

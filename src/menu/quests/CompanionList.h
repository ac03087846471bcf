#pragma once

#include "api/FightingPartnerData.h"
#include "kit/UIViewController.h"
#include "menu/pages/ListPageView.h"

/// Other players, one below the other, each with the card that they bring along.
class CompanionList : public ListPageView {
public:
    /// Holding a finger on the card opens its detail over the page; the rest of the row is a button.
    Ref<TouchComposerWithSound> addCompanion(const FightingPartnerData& partner, UIViewController& page);
};

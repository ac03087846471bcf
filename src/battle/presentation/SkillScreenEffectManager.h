#pragma once

#include "battle/Done.h"
#include "battle/presentation/SkillScreenInfo.h"
#include "display/Container.h"

class MainGameViewController;

/// The splash of a skill: the card's creature flies in while its element blazes.
class SkillScreenEffectManager : public Object {
public:
    /// Queues the pictures of the cards' splashes.
    SkillScreenEffectManager(MainGameViewController& battle, Container& parent, std::vector<SkillScreenInfo> skills);

    bool havePassive() const; ///< there is something to show before the battle begins

    /// Once the files are there.
    void CreateElementEffect(Done onComplete);

    /// A card's active skill; or all passive and leader skills, card after card.
    void ShowSkillEffect(Done onComplete, int slot, bool isPassive = false);
};

#pragma once

#include "battle/MainGameViewController.h"
#include "battle/presentation/SkillScreenInfo.h"
#include "display/Image.h"
#include "display/Movie.h"

/// The splash of a skill: the card's creature flies in while its element blazes.
class SkillScreenEffectManager : public Object {
public:
    /// Queues the pictures of the cards' splashes, which will be shown in the container.
    SkillScreenEffectManager(BattleAssets& assets, Container& parent, std::vector<SkillScreenInfo> skills);
    void destroy() override;

    /// There is a passive or leader skill to show before the battle begins.
    bool havePassive() const;

    /// Once the files are there.
    void CreateElementEffect(Done onComplete);

    /// A card's active skill; or all passive and leader skills, card after card.
    void ShowSkillEffect(Done onComplete, int slot, bool isPassive = false);

private:
    void slideIn(std::vector<SkillScreenInfo> entries, std::size_t next, bool isPassive, Done onComplete);
    void writeBand(const SkillScreenInfo& entry, bool isPassive);
    void line(const Ref<Texture>& icon, const std::string& name, double y);

    BattleAssets& _assets;
    std::vector<SkillScreenInfo> _skills;
    std::map<std::string, Ref<MovieLibrary>> _elements;
    const Ref<Container> _layer = make<Container>();
    const Ref<Quad> _dim = make<Quad>(640, 960, 0);
    const Ref<Container> _band = make<Container>();
};

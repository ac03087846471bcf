#pragma once

#include "display/Container.h"
#include "display/Image.h"
#include "model/CQuestLevelData.h"

/// A quest level as a card of a list: its scene, what it costs, how hard it is, and what it can drop.
class QuestLevelItem : public Container {
public:
    QuestLevelItem(const CQuestLevelData& level, Ref<Texture> scene);

private:
    void addScene(Ref<Texture> scene, const std::string& name);
    void addEnergy(int energy);
    void addMissingGems(const CQuestLevelData& level);
    void addStars(int hardLevel);
    void addDrops(const CQuestLevelData& level);
    void addNewTag();
    Ref<Image> add(const Ref<Texture>& picture, double x, double y);

    const Ref<Container> _plate = make<Container>(); ///< all that never moves
};

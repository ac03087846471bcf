#pragma once

#include "display/AssetQueue.h"
#include "kit/UIScrollView.h"
#include "model/CQuestLevelData.h"

/// Quest levels, one card below the other. They appear together, once all their scenes are loaded.
class QuestLevelList : public UIScrollView {
public:
    void InitLevel(std::vector<CQuestLevelData> levels);

    Signal<const CQuestLevelData&> SIGNAL_CLICK_LEVEL;

    void destroy() override;

private:
    void show(const std::vector<CQuestLevelData>& levels);

    const Ref<AssetQueue> _scenes = make<AssetQueue>();
};

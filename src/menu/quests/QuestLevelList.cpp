#include "menu/quests/QuestLevelList.h"

#include "base/Text.h"
#include "menu/quests/QuestLevelItem.h"
#include "presentation/Bigasset.h"
#include "presentation/TouchComposerWithSound.h"

void QuestLevelList::InitLevel(std::vector<CQuestLevelData> levels)
{
    touchable(false);
    for (const auto& level : levels) _scenes->enqueue(str("map/cropscene/crop_scene_", level.backgroundID, ".jpg"));
    _scenes->load(this, [this, levels = std::move(levels)](double progress) {
        if (progress == 1) show(levels);
    });
}

void QuestLevelList::show(const std::vector<CQuestLevelData>& levels)
{
    double y = 30;
    for (const auto& level : levels) {
        const auto scene = _scenes->texture(str("crop_scene_", level.backgroundID));
        const auto item = addContent(make<QuestLevelItem>(level, scene ? scene : Bigasset::blacktexture));
        item->moveTo(40, y);
        item->name(str("level", level.questID));
        make<TouchComposerWithSound>(item)->initAsAlphaButtonWithSound()->clickNext(
            this, [this, level] { SIGNAL_CLICK_LEVEL.dispatch(level); });
        y += 230;
    }
    touchable(true);
}

void QuestLevelList::destroy()
{
    _scenes->destroy();
    UIScrollView::destroy();
}

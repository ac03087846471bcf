#pragma once

#include "menu/pages/SettingPageViewController.h"
#include "menu/quests/QuestLevelList.h"

/// The levels of a series that the player may play: the next one on top, below it those that are cleared.
class QuestLevelListViewController : public SettingPageViewController {
public:
    explicit QuestLevelListViewController(int seriesID) : _seriesID(seriesID) {}
    void transitionIn(Completion completed, bool viewDidJustAdded) override;

protected:
    void loadView() override;

private:
    std::vector<CQuestLevelData> openLevels() const;
    void teachLevel();

    const int _seriesID;
};

/// The levels of the events that are on.
class QuestEventListViewController : public SettingPageViewController {
public:
    void transitionIn(Completion completed, bool viewDidJustAdded) override;

protected:
    void loadView() override;
};

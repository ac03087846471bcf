#pragma once

#include "menu/pages/SettingPageViewController.h"
#include "menu/quests/CompanionList.h"
#include "menu/quests/PartnerList.h"
#include "model/CQuestLevelData.h"

/// Lets the player choose who comes along into a battle.
class CompanionChoiceViewController : public SettingPageViewController {
public:
    void transitionIn(Completion completed, bool viewDidJustAdded) override;
    void viewDidAppear(bool animated) override;

protected:
    void loadView() override;

    virtual void choose(const FightingPartnerData& partner) = 0;

    /// The players are there.
    virtual void shown() {}

    const Ref<CompanionList> _list = make<CompanionList>();

private:
    void fetch();
    void show(const std::vector<FightingPartnerData>& partners);
    void offer(const FightingPartnerData& partner);

    bool _isFilled = false;
};

/// Who comes along into a quest level.
class SelectCompanionViewController final : public CompanionChoiceViewController {
public:
    explicit SelectCompanionViewController(CQuestLevelData level) : _level(std::move(level)) {}

private:
    void choose(const FightingPartnerData& partner) override;
    void shown() override;

    const CQuestLevelData _level;
};

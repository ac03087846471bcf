#pragma once

#include "menu/pages/ListPageView.h"
#include "menu/pages/SettingPageViewController.h"
#include "menu/quests/PartnerList.h"
#include "model/CQuestLevelData.h"

/// The players who would come along, one below the other.
class CompanionList : public ListPageView {
public:
    Ref<TouchComposerWithSound> addCompanion(const FightingPartnerData& partner, UIViewController& page);
};

/// Who comes along into a quest level.
class SelectCompanionViewController : public SettingPageViewController {
public:
    explicit SelectCompanionViewController(CQuestLevelData level) : _level(std::move(level)) {}
    void transitionIn(Completion completed, bool viewDidJustAdded) override;
    void viewDidAppear(bool animated) override;

protected:
    void loadView() override;

private:
    void fetch();
    void show(const std::vector<FightingPartnerData>& partners);
    void offer(const FightingPartnerData& partner);
    void choose(const FightingPartnerData& partner);

    const CQuestLevelData _level;
    Ref<CompanionList> _list;
    bool _isFilled = false;
};

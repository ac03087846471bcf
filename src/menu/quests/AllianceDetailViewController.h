#pragma once

#include "api/FightingPartnerData.h"
#include "menu/pages/SettingPageViewController.h"
#include "model/CQuestLevelData.h"
#include "presentation/ImageLoader.h"

/// The last page before a quest battle: the troop with its companion, their skills and what they add up to.
class AllianceDetailViewController : public SettingPageViewController {
public:
    AllianceDetailViewController(CQuestLevelData qleveldata, FightingPartnerData myPartner);
    void transitionIn(Completion completed, bool viewDidJustAdded) override;

protected:
    void loadView() override;

private:
    void build(Ref<Texture> scene);
    void startQuest();
    void begin();
    void refuse(const std::string& reason);
    void ask(const std::string& question, std::function<void()> yes);
    void drinkEnergy();

    const CQuestLevelData _level;
    FightingPartnerData _partner;
    Ref<UIView> _page;
    Ref<ImageLoader> _scene;
};

#pragma once

#include "menu/duel/DualRankingView.h"
#include "menu/pages/TitledPageViewController.h"
#include "presentation/ImageLoaders.h"

/// The Colosseum, from which every duel begins.
class DualRankingViewController final : public TitledPageViewController {
public:
    void viewDidAppear(bool animated) override;
    void destroy() override;

protected:
    void loadView() override;
    std::string title() const override;
    bool isBackToWorld() const override { return true; }

private:
    void askForRound();
    void loadPictures();
    void show(Ref<Texture> title, Ref<Texture> scene);

    /// Leads on only with a level and a troop that duels take.
    template <class Page>
    void enter();

    const Ref<ImageLoaders> loader = make<ImageLoaders>();
    Ref<DualRankingView> dualRankingView;
    DuelRewardData duelRewardData;
    bool isLoaded = false;
};

#pragma once

#include "api/DuelRewardAPI.h"
#include "menu/duel/RankingListView.h"
#include "menu/pages/TitledPageViewController.h"

/// A page with a ranking of duellists. The player's own record comes from the statistics when the list doesn't name
/// them.
class RankingPage : public TitledPageViewController {
protected:
    template <class List>
    Ref<List> makeList()
    {
        const auto list = make<List>();
        _list = list;
        showBelowTitle(list);
        return list;
    }

    void load(Ref<RankingAPI> request);
    virtual void addMissingPlayer(int wins, int losses) = 0;

    RankingListView& list() { return *_list; }

private:
    void show(const std::vector<RankingData>& ranks);
    void askForOwnRecord();

    Ref<RankingListView> _list;
};

/// The week's prizes, and who is ahead in the race for them.
class RankingPageView final : public RankingListView {
public:
    /// "2Nd" and the like, without exceptions beyond 13.
    static std::string ordinal(int number);

    void addTitleBG(const Bitmap& picture, int duelRound);
    void addReward(int card1_id, int card2_id, int card3_id);

private:
    Ref<Container> _title;
};

class RankingPageViewController final : public RankingPage {
public:
    explicit RankingPageViewController(DuelRewardData duelRewardData) : _reward(std::move(duelRewardData)) {}
    void viewDidAppear(bool animated) override;
    void destroy() override;

protected:
    void loadView() override { _ranking = makeList<RankingPageView>(); }
    std::string title() const override;
    void addMissingPlayer(int wins, int losses) override;

private:
    const DuelRewardData _reward;
    Ref<RankingPageView> _ranking;
    Ref<ImageLoader> _picture;
};

/// The best duellists of all times.
class HallOfFamePageView final : public RankingListView {
public:
    UIScrollView* initWithFrame(CGRect frame) override
    {
        addColumns(80);
        return RankingListView::initWithFrame(frame);
    }
};

class HallOfFamePageViewController final : public RankingPage {
public:
    void viewDidAppear(bool animated) override;

protected:
    void loadView() override { makeList<HallOfFamePageView>(); }
    std::string title() const override;
    void addMissingPlayer(int wins, int losses) override;

private:
    bool _isLoaded = false;
};

#pragma once

#include "api/RankingAPI.h"
#include "menu/pages/ListPageView.h"
#include "presentation/ImageLoader.h"

/// A duellist's line in a ranking.
class RankingDataItem final : public Container {
public:
    explicit RankingDataItem(const RankingData& data);
    void destroy() override;

    void setAlphaQuad(double alpha) { _box->alpha(alpha); }
    void setColorQuad(std::uint32_t colour) { _box->colour(colour); }

    static constexpr double boxWidth = 560, boxHeight = 80;

    /// An empty line, with its border.
    static Ref<Quad> addBox(Container& line);

private:
    Ref<Quad> _box;
    Ref<ImageLoader> _portrait;
};

/// The duellists one below the other, under a header. The player's own line is tinted.
class RankingListView : public ListPageView {
public:
    void addRankData(const RankingData& data);
    void addSelfRankData(const RankingData& data);
    void addSelfNotInRank();

protected:
    /// Adds the bar with the columns' names. The lines begin below it.
    void addColumns(double y);

private:
    void place(Node* line);

    double _listTop = 0;
};

#include "base/Random.h"
#include "rules/Puzzle.h"

#include <algorithm>
#include <gmock/gmock.h>
#include <map>

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {
/// A board as it is seen, the top row first. F, W, O (forest), L, D and H are gems, r is a special one for rows; dots
/// are gems that line up with nothing.
Puzzle board(const std::vector<std::string>& rows)
{
    static const std::map<char, std::string> gems{{'F', "fire"}, {'W', "water"}, {'O', "forest"},    {'L', "light"},
                                                  {'D', "dark"}, {'H', "heart"}, {'r', "specialrow"}};
    Puzzle puzzle;
    for (int column = 0; column < 6; ++column)
        for (int row = 0; row < 5; ++row) {
            const char gem = rows.at(4 - row).at(column);
            puzzle[column][row] = gem == '.' ? ((column + row) % 2 ? "light" : "dark") : gems.at(gem);
        }
    return puzzle;
}

using Cells = std::vector<std::pair<int, int>>;
Cells cells(const Boom& boom)
{
    Cells places;
    for (const auto& cell : boom.cells) places.emplace_back(cell.column, cell.row);
    return places;
}

std::string special(const Boom& boom)
{
    if (!boom.special) return "none";
    return boom.special->type + " " + std::to_string(boom.special->column) + " " + std::to_string(boom.special->row);
}
}

TEST(Lines, LeaveTheSpecialGemOfTheirShape)
{
    struct Case {
        std::vector<std::string> rows;
        std::size_t gems;
        const char* special;
    };
    for (const auto& [rows, gems, gem] : {
             Case{{"......", "......", "......", "......", "FFFFFF"}, 6, "specialrow 2 0"},
             {{"......", "......", "......", "......", ".FFFFF"}, 5, "specialrow 3 0"},
             {{"F.....", "F.....", "F.....", "F.....", "F....."}, 5, "specialcolumn 0 2"},
             {{"......", "F.....", "F.....", "F.....", "F....."}, 4, "none"},
             {{"......", "......", "F.....", "F.....", "FFF..."}, 5, "specialplus 0 0"},
             {{"......", "......", ".F....", ".F....", "FFF..."}, 5, "specialplus 1 0"},
             {{"......", ".F....", "FFF...", ".F....", "......"}, 5, "specialplus 1 2"},
             {{"......", "......", "..F...", "..F...", "FFFFF."}, 7, "specialplus 2 0"},
             {{"FFF...", "F.....", "FFF...", "F.....", "FFF..."}, 11, "specialplus 0 2"},
             {{"F...F.", "F...F.", "FFFFF.", "F...F.", "......"}, 11, "specialplus 0 2"},
             {{"F.F..F", "F.F..F", "FFFFFF", "......", "......"}, 12, "specialplus 2 2"},
             {{"......", "......", "......", "......", "rrFFFD"}, 3, "none"},
         })
    {
        const auto booms = BoomFinder::getBoom(board(rows));
        ASSERT_THAT(booms, SizeIs(1)) << rows[4];
        EXPECT_THAT(booms[0].cells, SizeIs(gems)) << gem;
        EXPECT_EQ(special(booms[0]), gem);
    }
}

TEST(Lines, GoOffFromTheBottomAndFromTheLeft)
{
    const auto booms = BoomFinder::getBoom(board({"......", "......", "......", "......", "FFFWWW"}));
    ASSERT_THAT(booms, SizeIs(2));
    EXPECT_EQ(booms[0].cells[0].type, "fire");
    EXPECT_EQ(booms[1].cells[0].type, "water");
}

TEST(Lines, ThatCrossEachOtherThroughOthersGoOffAtTheHigherPlace)
{
    const auto booms = BoomFinder::getBoom(board({"F.....", "F.....", "FFFF..", "WWWF..", "...FFF"}));
    ASSERT_THAT(booms, SizeIs(2));
    EXPECT_EQ(booms[0].cells[0].type, "water");
    EXPECT_THAT(cells(booms[1]),
                ElementsAre(std::pair{0, 2}, std::pair{1, 2}, std::pair{2, 2}, std::pair{3, 2}, std::pair{0, 3},
                            std::pair{0, 4}, std::pair{3, 0}, std::pair{4, 0}, std::pair{5, 0}, std::pair{3, 1}));
    EXPECT_EQ(special(booms[1]), "specialplus 3 2");
}

TEST(Lines, GatherAChainOfCrossings)
{
    const auto booms = BoomFinder::getBoom(board({"WFFFFF", "FFWFFF", "FFWFFW", "FFFWFF", "WFFFFF"}));
    ASSERT_THAT(booms, SizeIs(1));
    EXPECT_THAT(booms[0].cells, SizeIs(23));
    EXPECT_EQ(special(booms[0]), "specialplus 3 3");
}

TEST(Lines, NeverStandOnADealtBoard)
{
    chance::seed(7);
    for (const std::vector<std::string_view>& elements : {std::vector<std::string_view>{"fire", "water"},
                                                          {"fire", "water", "heart"},
                                                          {"fire", "water", "forest", "dark", "light", "heart"}})
        for (int i = 0; i < 20; ++i) {
            const Puzzle puzzle = dealPuzzle(elements);
            EXPECT_THAT(BoomFinder::getBoom(puzzle), IsEmpty());
            for (const auto& column : puzzle)
                for (const auto& gem : column) EXPECT_TRUE(std::ranges::find(elements, gem) != elements.end());
        }
}

TEST(Lines, AGemWalksSlantwiseFirst)
{
    EXPECT_THAT(findPath({0, 0}, {4, 1}), ElementsAre(Cell{1, 1}, Cell{2, 1}, Cell{3, 1}, Cell{4, 1}));
    EXPECT_THAT(findPath({0, 0}, {3, 2}), ElementsAre(Cell{1, 1}, Cell{2, 2}, Cell{3, 2}));
    EXPECT_THAT(findPath({2, 2}, {2, 2}), IsEmpty());
}

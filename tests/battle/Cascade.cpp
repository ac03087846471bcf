#include "battle/board/BoomController.h"
#include "battle/board/PuzzleUtil.h"
#include "presentation/PresentationTest.h"

#include <cmath>
#include <map>

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

/// Gems that go off on a board of their own. F, W and H are gems; dots line up with nothing; r, c and p are special
/// gems for a row, a column and a square.
struct Cascade : PresentationTest {
    Cascade()
    {
        cutAtlas();
        const auto now = [this] { return static_cast<int>(std::lround(time.count() * 1000)); };
        controller->signalBoomCombo_NumBoom_Type.add(
            listener, [this, now](const BoomDiamonds& gone, const std::string& type, Point place) {
                heard.push_back(type + " " + std::to_string(now()));
                cells = gone;
                point = place;
            });
        controller->signalAllComboComplete.add(listener, [this, now](const BoomController::Diamonds& appeared) {
            heard.push_back("all " + std::to_string(now()));
            specials = appeared;
        });
        controller->signalSpecialComplete.add(
            listener, [this, now] { heard.push_back("special gone " + std::to_string(now())); });
    }

    void deal(const std::vector<std::string>& rows)
    {
        heard.clear();
        time = 0s;
        grid = {};
        static const std::map<char, std::string> gems{{'F', "fire"},          {'W', "water"},
                                                      {'H', "heart"},         {'r', "specialrow"},
                                                      {'c', "specialcolumn"}, {'p', "specialplus"}};
        for (int column = 0; column < 6; ++column)
            for (int row = 0; row < 5; ++row) {
                const char gem = rows.at(4 - row).at(column);
                const std::string element = gem == '.' ? (column + row) % 2 ? "light" : "dark" : gems.at(gem);
                grid[column].push_back(
                    board->diamondsContainer->addChild(make<PuzzleDiamond>(element, Cell{column, row})));
            }
    }

    void goOff()
    {
        controller->boom(BoomFinder::getBoom(grid.puzzle()));
        pass();
    }
    void pass()
    {
        for (int i = 0; i < 200; ++i) {
            time += 10ms;
            stepFrame(10ms);
        }
    }

    std::vector<int> falls(int column)
    {
        std::vector<int> falls;
        for (const auto& gem : grid[column]) falls.push_back(gem->rowsToFall());
        return falls;
    }

    const Ref<PuzzleView> board = make<PuzzleView>();
    DiamondGrid grid;
    const Ref<BoomController> controller = make<BoomController>(*board, grid);
    Seconds time{};
    BoomDiamonds cells;
    Point point;
    BoomController::Diamonds specials;
};

TEST_F(Cascade, GoesFromComboToCombo)
{
    deal({"......", "......", "WWW...", "......", "FFFHHH"});
    goOff();
    EXPECT_EQ(heard, (Heard{"fire 0", "heart 300", "water 600", "all 900"}));
    EXPECT_THAT(specials, IsEmpty());
    EXPECT_THAT(falls(0), ElementsAre(1, 2, 2)) << "by what has gone below";
    EXPECT_THAT(falls(5), ElementsAre(1, 1, 1, 1));
}

TEST_F(Cascade, WaitsForASpecialGemToAppear)
{
    deal({"......", "......", "......", "......", "FFFFF."});
    goOff();
    EXPECT_EQ(heard, (Heard{"fire 0", "all 740"}));
    ASSERT_THAT(specials, SizeIs(1));
    EXPECT_EQ(specials[0]->element(), "specialrow");
    EXPECT_EQ(specials[0]->cell(), (Cell{2, 0}));
    EXPECT_THAT(falls(2), ElementsAre(0, 0, 0, 0, 0));
    EXPECT_THAT(falls(0), ElementsAre(1, 1, 1, 1));
}

TEST_F(Cascade, ASpecialGemFallsWithWhatWentBelowIt)
{
    deal({"...F..", "...F..", "...F..", "...F..", "...F.."});
    goOff();
    ASSERT_THAT(grid[3], SizeIs(1));
    EXPECT_EQ(grid[3][0]->element(), "specialcolumn");
    EXPECT_EQ(grid[3][0]->rowsToFall(), 2);
}

TEST_F(Cascade, ShowsAComboAtItsMiddleGem)
{
    deal({"......", "......", "F.....", "F.....", "FFF..."});
    goOff();
    EXPECT_THAT(cells, SizeIs(5));
    using namespace PuzzleUtil;
    EXPECT_DOUBLE_EQ(point.x, getXByColumn(2) + ITEM_WIDTH / 2);
    EXPECT_DOUBLE_EQ(point.y, getYByRow(0) + ITEM_WIDTH / 2);
}

TEST_F(Cascade, SpecialGemsBlastTheirSurroundingsAtOnce)
{
    struct Case {
        std::vector<std::string> rows;
        std::vector<Cell> specials;
        std::size_t blast;
    };
    for (const auto& [rows, places, blast] :
         {Case{{"......", "......", "......", "......", "p....."}, {{0, 0}}, 4},
          {{"......", "......", "..p...", "......", "......"}, {{2, 2}}, 9},
          {{"......", "......", ".....p", "......", "......"}, {{5, 2}}, 6},
          {{"......", "......", "...c..", "r.....", "......"}, {{0, 1}, {3, 2}}, 10}})
    {
        deal(rows);
        BoomController::Diamonds gems;
        for (const Cell place : places) gems.push_back(grid.at(place));
        controller->boomSpecial(gems);
        pass();
        EXPECT_EQ(heard, (Heard{"special 0", "special gone 300"}));
        EXPECT_THAT(cells, SizeIs(blast));
        EXPECT_DOUBLE_EQ(point.x, PuzzleUtil::getXByColumn(places[0].column) + PuzzleUtil::ITEM_WIDTH / 2);
    }
}

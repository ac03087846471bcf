#include "battle/board/PuzzleUtil.h"
#include "battle/board/TouchController.h"
#include "display/Application.h"
#include "presentation/PresentationTest.h"

#include <SDL.h>

/// A gem in the hand, moved with the events that a window gets.
struct Dragging : PresentationTest {
    Dragging()
    {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        application.emplace("test", 640, 960);
        cutAtlas();
        Stage::game()->addChild(board->initWithFrame({640, 500}));
        for (int column = 0; column < 6; ++column)
            for (int row = 0; row < 5; ++row)
                grid[column].push_back(board->diamondsContainer->addChild(
                    make<PuzzleDiamond>((column + row) % 2 ? "fire" : "water", Cell{column, row})));
        held = grid.at({0, 4});
    }

    static Point middle(Cell cell)
    {
        using namespace PuzzleUtil;
        return {getXByColumn(cell.column) + ITEM_WIDTH / 2, getYByRow(cell.row) + ITEM_HEIGHT / 2};
    }

    static void event(Uint32 type, Point at)
    {
        SDL_Event event{};
        event.type = type;
        if (type == SDL_MOUSEMOTION) {
            event.motion.x = int(at.x);
            event.motion.y = int(at.y);
        }
        else {
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = int(at.x);
            event.button.y = int(at.y);
        }
        SDL_PushEvent(&event);
    }

    std::optional<Application> application;
    const Ref<PuzzleView> board = make<PuzzleView>();
    DiamondGrid grid;
    const Ref<TouchController> hand = make<TouchController>(*board, grid);
    Ref<PuzzleDiamond> held;
};

TEST_F(Dragging, TheGemIsUnderTheFingerInTheFrameOfTheTouch)
{
    for (const Seconds frame : {1.0s / 60, 1.0s / 30}) {
        Point at = middle(held->cell());
        event(SDL_MOUSEBUTTONDOWN, at);
        for (const Point by : {Point{0, 0}, {80, 10}, {100, 0}, {-160, 110}, {-200, 90}}) {
            at = at + by;
            event(SDL_MOUSEMOTION, at);
            application->frame(frame);
            const Rect picture = board->dragDiamondLayer->children().at(0)->bounds(nullptr);
            EXPECT_NEAR(picture.x + picture.width / 2, at.x, 1);
            EXPECT_NEAR(picture.y + picture.height / 2, at.y, 1);
            EXPECT_EQ(held->cell(), PuzzleUtil::getCellByPoint(at));
        }
        event(SDL_MOUSEBUTTONUP, at);
        application->frame(frame);
        EXPECT_EQ(board->dragDiamondLayer->childCount(), 0u);
    }
}

// A whole round within one frame must not become a short cut.
TEST_F(Dragging, FollowsEveryTurnOfAFastFinger)
{
    const std::vector<Cell> way{{1, 4}, {2, 4}, {2, 3}, {2, 2}, {1, 2}, {0, 2}};
    std::vector<Ref<PuzzleDiamond>> passed;
    for (const Cell cell : way) passed.push_back(grid.at(cell));
    event(SDL_MOUSEBUTTONDOWN, middle(held->cell()));
    for (const Cell cell : way) event(SDL_MOUSEMOTION, middle(cell));
    event(SDL_MOUSEBUTTONUP, middle(way.back()));
    int ends = 0;
    hand->signalStopMove.add(listener, [&ends] { ++ends; });
    application->frame(1.0s / 30);

    EXPECT_EQ(held->cell(), way.back());
    EXPECT_EQ(passed[0]->cell(), (Cell{0, 4}));
    for (std::size_t i = 1; i < way.size(); ++i) EXPECT_EQ(passed[i]->cell(), way[i - 1]);
    EXPECT_EQ(ends, 1);
}

TEST_F(Dragging, ATouchWhoseEndWasLostDoesNotSwallowTheNextOne)
{
    int ends = 0;
    hand->signalStopMove.add(listener, [&ends] { ++ends; });
    event(SDL_MOUSEBUTTONDOWN, middle({0, 4}));
    event(SDL_MOUSEMOTION, middle({1, 4}));
    event(SDL_MOUSEBUTTONDOWN, middle({3, 0}));
    event(SDL_MOUSEMOTION, middle({4, 0}));
    const auto next = grid.at({3, 0});
    application->frame(1.0s / 30);
    EXPECT_EQ(held->cell(), (Cell{1, 4}));
    EXPECT_EQ(next->cell(), (Cell{4, 0}));
    EXPECT_EQ(ends, 1);
}

TEST_F(Dragging, EndsWithTheWindowOutOfSight)
{
    int ends = 0;
    hand->signalStopMove.add(listener, [&ends] { ++ends; });
    event(SDL_MOUSEBUTTONDOWN, middle({0, 4}));
    event(SDL_MOUSEMOTION, middle({1, 4}));
    SDL_Event minimized{};
    minimized.type = SDL_WINDOWEVENT;
    minimized.window.event = SDL_WINDOWEVENT_MINIMIZED;
    SDL_PushEvent(&minimized);
    application->frame(1.0s / 30);
    EXPECT_EQ(held->cell(), (Cell{1, 4}));
    EXPECT_EQ(ends, 1) << "the next press may begin a move";
}

TEST_F(Dragging, WhenTheTimeIsUpTheFingerMovesNothingAnyMore)
{
    event(SDL_MOUSEBUTTONDOWN, middle({0, 4}));
    event(SDL_MOUSEMOTION, middle({1, 4}));
    application->frame(1.0s / 30);
    hand->stopDiamond();
    event(SDL_MOUSEMOTION, middle({3, 4}));
    event(SDL_MOUSEBUTTONUP, middle({3, 4}));
    application->frame(1.0s / 30);
    EXPECT_EQ(held->cell(), (Cell{1, 4}));
    EXPECT_EQ(board->dragDiamondLayer->childCount(), 0u);
}

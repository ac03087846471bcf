#include "driver/BattlePlayer.h"

#include "base/Text.h"
#include "battle/MainGameViewController.h"
#include "battle/board/PuzzleUtil.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "presentation/TutorialManager.h"
#include "rules/PuzzlePlayer.h"

#include <stdexcept>

namespace {
constexpr Seconds patience = 20s;
constexpr Seconds defeat = 10s; ///< until its scene asks for an answer
constexpr Seconds perCell = 0.12s;

/// The middle of a cell, on the screen.
Point placeOf(Cell cell)
{
    using namespace PuzzleUtil;
    return GameModel::getInstance().puzzleViewController->view()->localToStage(
        {getXByColumn(cell.column) + ITEM_WIDTH / 2, getYByRow(cell.row) + ITEM_HEIGHT / 2});
}
}

const Node* BattlePlayer::under(Point point) const
{
    return Stage::game()->gate().open() ? Stage::game()->hit(point) : nullptr;
}

bool BattlePlayer::canMove() const
{
    const auto& battle = GameModel::getInstance();
    if (!battle.puzzleViewController || !battle.puzzleViewController->view()->stage()) return false;
    const auto* node = under(placeOf({2, 2}));
    return node && node->name() == "board";
}

void BattlePlayer::move()
{
    const auto& battle = GameModel::getInstance();
    const auto move = findMove(battle.puzzleViewController->getPuzzle(), _combos);
    Point at = placeOf(move.gem);
    _application.touch(Touch::began, at);
    _step(perCell);
    for (const Cell next : move.way) {
        const Point to = placeOf(next);
        constexpr int parts = 4;
        for (int i = 1; i <= parts; ++i) {
            _application.touch(Touch::moved,
                               {std::lerp(at.x, to.x, double(i) / parts), std::lerp(at.y, to.y, double(i) / parts)});
            _step(perCell / parts);
        }
        at = to;
    }
    _application.touch(Touch::ended, at);
    ++_result.turns;
}

BattlePlayer::Result BattlePlayer::play(int moves)
{
    Seconds waited{};
    std::string awaited;
    bool begun = false;
    while (_result.turns < moves) {
        if (canMove()) {
            waited = 0s;
            move();
            continue;
        }
        const auto& battle = GameModel::getInstance();
        if (!battle.mainGameViewController && begun) break;
        begun = begun || battle.mainGameViewController;
        if (const auto* troop = battle.playerHeroViewController.get(); troop && troop->maxHP() > 0) {
            _result.lowestLife = std::min(_result.lowestLife, troop->hp() / troop->maxHP());
            if (troop->isDeath() && waited > defeat) break;
        }
        const Point middle{Stage::game()->size().width / 2, Stage::game()->size().height / 2};
        if (const auto* node = under(middle); node && node->isInside(TutorialManager::getInstance())) {
            _application.touch(Touch::began, middle);
            _application.touch(Touch::ended, middle);
        }
        const std::string awaits = join(Done::waiting(), ';');
        if (std::exchange(awaited, awaits) != awaits) waited = 0s;
        if (waited > patience) throw std::runtime_error("The battle stands still and waits for " + awaits);
        _step(0.1s);
        waited += 0.1s;
        _result.time += 0.1s;
    }
    return _result;
}

#include "battle/board/PuzzleViewController.h"

#include "base/Random.h"
#include "battle/GameModel.h"
#include "battle/GameTimePossitionEnum.h"
#include "battle/board/PuzzleUtil.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/turn/PlayerAttackStepController.h"
#include "model/Elements.h"
#include "model/GameInitialData.h"
#include "model/ResumeManager.h"
#include "rules/PassiveSkillArchiveController.h"

#include <map>

using namespace PuzzleSetting;
using namespace PuzzleUtil;

namespace {
/// The gems that fall on this board: all in a duel, else those that the level allows.
std::vector<std::string_view> elementsOfBattle()
{
    const auto level = GameModel::getInstance().isDuel() ? nullptr : GameInitialData::levelData;
    std::vector<std::string_view> elements;
    const auto add = [&](bool LevelData::*flag, std::string_view element) {
        if (!level || (*level).*flag) elements.push_back(element);
    };
    add(&LevelData::gem_fire, Elements::FIRE);
    add(&LevelData::gem_water, Elements::WATER);
    add(&LevelData::gem_forest, Elements::FOREST);
    add(&LevelData::gem_dark, Elements::DARK);
    add(&LevelData::gem_light, Elements::LIGHT);
    add(&LevelData::gem_heart, Elements::HEART);
    if (elements.empty()) elements.push_back(Elements::HEART);
    return elements;
}
}

void PuzzleViewController::loadView()
{
    _puzzleView = make<PuzzleView>();
    view(_puzzleView->initWithFrame({PUZZLE_WIDTH, 500}));
    _puzzleFade = _puzzleView->addChild(make<Quad>(PUZZLE_WIDTH, 520, 0));
    _puzzleFade->alpha(0);
    _puzzleFade->touchable(false);
    GameModel::getInstance().signalFreeze.add(this, [this](bool frozen) { _puzzleView->touchable(!frozen); });

    _touchController = make<TouchController>(*_puzzleView, _diamonds);
    addDragTimeListener();
    _boomController = make<BoomController>(*_puzzleView, _diamonds);
    _boomController->signalBoomCombo_NumBoom_Type.add(
        this, [](const BoomDiamonds& cells, const std::string& type, Point point) {
            GameModel::getInstance().playerAttackStepController->combo(cells, type, point);
        });
    _boomController->signalAllComboComplete.add(
        this, [this](const BoomController::Diamonds& specials) { addNewDiamonds(specials); });
    _boomController->signalSpecialComplete.add(this, [this] {
        _specialDiamonds.clear();
        addNewDiamonds({});
    });
    firstPuzzleRandom();
}

void PuzzleViewController::initialize()
{
    const auto& troop = *GameModel::getInstance().playerHeroViewController.get();
    _maxMovePuzzleTime =
        GameTimePossitionEnum::TIME_MOVE_PUZZLE_SECOND + troop.passiveSkillController().getTimeMoveIncrease();
}

void PuzzleViewController::firstPuzzleRandom()
{
    _availableElements = elementsOfBattle();
    const auto& resume = ResumeManager::core();
    const Puzzle puzzle = resume.IsResume ? resume.state().puzzleLists : dealPuzzle(_availableElements);
    for (int column = 0; column < NUM_COLUMN; ++column)
        for (int row = 0; row < NUM_ROW; ++row) {
            const auto gem = make<PuzzleDiamond>(puzzle[column][row], Cell{column, row});
            _diamonds[column].push_back(_puzzleView->diamondsContainer->addChild(gem));
            if (Elements::isSpecialGem(gem->element())) _specialDiamonds.push_back(gem);
        }
}

std::string PuzzleViewController::getRandomType() const
{
    return std::string(_availableElements[chance::below(static_cast<int>(_availableElements.size()))]);
}

// A move.

void PuzzleViewController::addDragTimeListener()
{
    _touchController->signalStartMove.add(this, [this] { startMove(); });
    _touchController->signalStopMove.add(this, [this] { stopMove(); });
}

void PuzzleViewController::removeDragTimeListener()
{
    _touchController->signalStartMove.removeAll();
    _touchController->signalStopMove.removeAll();
}

void PuzzleViewController::startMove()
{
    _currentCountTime = 0;
    _puzzleView->startCountDown();
    _countDown = _puzzleView->eachFrame().add(this, [this](double seconds) { updateCountDownTime(seconds); });
    updateCountDownTime(0);
}

void PuzzleViewController::updateCountDownTime(double seconds)
{
    _currentCountTime += seconds;
    _puzzleView->updateCount(_currentCountTime, _maxMovePuzzleTime);
    _puzzleView->updateCountPosition(_touchController->getCurrentPosition());
    if (_currentCountTime >= _maxMovePuzzleTime) _touchController->stopDiamond();
}

void PuzzleViewController::stopMove()
{
    _countDown.cut();
    _puzzleView->stopCountDown();
    GameModel::getInstance().playerAttackStepController->startTurn();
    boom();
}

void PuzzleViewController::forceStopDragStopTimeMoveAndStartBoom()
{
    _touchController->dropDiamond();
    stopMove();
}

// The cascade.

void PuzzleViewController::boom()
{
    auto& turn = *GameModel::getInstance().playerAttackStepController.get();
    auto booms = BoomFinder::getBoom(_diamonds.puzzle());
    if (std::ranges::any_of(booms, [](const Boom& boom) { return boom.cells.size() >= NUM_MIN_TO_ATTACK_ALL; }))
        turn.markMoreOrEqual5();
    if (!booms.empty())
        _boomController->boom(std::move(booms));
    else if (!_specialDiamonds.empty())
        _boomController->boomSpecial(_specialDiamonds);
    else
        turn.endCombo();
}

void PuzzleViewController::addNewDiamonds(const BoomController::Diamonds& specials)
{
    _specialDiamonds.insert(_specialDiamonds.end(), specials.begin(), specials.end());
    for (int column = 0; column < NUM_COLUMN; ++column) {
        const int missing = NUM_ROW - static_cast<int>(_diamonds[column].size());
        for (int above = 0; above < missing; ++above) {
            const auto gem = make<PuzzleDiamond>(getRandomType(), Cell{column, NUM_ROW + above});
            gem->removeUnderRow(missing);
            _diamonds[column].push_back(_puzzleView->diamondsContainer->addChild(gem));
        }
    }
    startGravity();
}

void PuzzleViewController::startGravity()
{
    int farthest = 0;
    for (const auto& column : _diamonds)
        for (const auto& gem : column) {
            farthest = std::max(farthest, gem->rowsToFall());
            gem->startGravity();
        }
    after(farthest * GameTimePossitionEnum::ANIMATE_FALL_TIME_PER_CELL, this, [this] { boom(); });
}

// Skills that change gems, and boards that come from elsewhere.

/// Of several with as many gems it isn't the one that they become, or the skill would do nothing.
std::string PuzzleViewController::getMostElement(std::string_view becoming) const
{
    std::map<std::string, int> counts;
    for (const auto& column : _diamonds)
        for (const auto& gem : column) ++counts[gem->element()];
    const auto rank = [&](const auto& count) { return std::pair(count.second, count.first != becoming); };
    return std::ranges::max_element(counts, {}, rank)->first;
}

void PuzzleViewController::changeElementToElement(std::string from, const std::string& to, Done onComplete)
{
    if (from == MOST_ELEMENT) from = getMostElement(to);
    GameModel::getInstance().freeze();
    _isChanging = true;
    AllDone all({"gems that change", this, [this, onComplete] {
                     _isChanging = false;
                     GameModel::getInstance().unfreeze();
                     onComplete();
                 }});
    for (const auto& column : _diamonds)
        for (const auto& gem : column)
            if (gem->element() == from) gem->scaleChangeDiamond(to, all.one("a gem that changes"));
}

void PuzzleViewController::setPuzzle(const Puzzle& puzzle, Done onComplete)
{
    AllDone all(std::move(onComplete));
    for (int column = 0; column < NUM_COLUMN; ++column)
        for (int row = 0; row < NUM_ROW; ++row)
            _diamonds[column][row]->scaleChangeDiamond(puzzle[column][row], all.one("a gem of another board"));
}

void PuzzleViewController::freezePuzzle(bool value)
{
    _puzzleFade->touchable(value);
    tween(_puzzleFade, 0.15s).to(prop::alpha, value ? 0.5 : 0);
    _puzzleView->touchable(!value);
}

void PuzzleViewController::destroy()
{
    if (_touchController) _touchController->destroy();
    if (_boomController) _boomController->destroy();
    UIViewController::destroy();
}

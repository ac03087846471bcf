#include "battle/duel/DuelGameViewController.h"

#include "api/DuelAliveAPI.h"
#include "api/DuelRoomLeaveAPI.h"
#include "api/SyncEnergyAPI.h"
#include "base/DataError.h"
#include "battle/GameModel.h"
#include "battle/GameTimePossitionEnum.h"
#include "battle/MainGameViewController.h"
#include "battle/board/PuzzleViewController.h"
#include "battle/combatants/GameBattleViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/duel/OpponentHeroViewController.h"
#include "battle/screen/MessagePopup.h"
#include "battle/screen/SettingBarViewController.h"
#include "model/GameDualData.h"
#include "model/Module.h"
#include "rules/PassiveSkillArchiveController.h"

namespace {
constexpr Seconds turnTime{GameTimePossitionEnum::TIME_DUEL_STRATEGIC_SECOND}, waitingTime = turnTime + 5s;

GameModel& battle()
{
    return GameModel::getInstance();
}

void leave()
{
    make<DuelRoomLeaveAPI>(GameDualData::roomDataID)->load();
    battle().leave(Module::PAGE_WORLD);
}
}

void DuelGameViewController::initialize()
{
    _nextAlive = every(3s, this, [] { make<DuelAliveAPI>()->load(); });
    make<DuelAliveAPI>()->load();
    _bonus = battle().playerHeroViewController->passiveSkillController().getDuelStrategicTimeIncrease();
    syncEnergy();

    _poll = make<DuelTurnAPI>(GameDualData::roomDataID, "", true, 0);
    _poll->onComplete(this, [this] { polled(); });
    _poll->onError(this, [this](const APIErrorEvent& error) { leaveWith(error.errorMessage); });
    if (!GameDualData::isFirstPlay) battle().freezeCardAndPuzzle();
}

// The opponent's first turn may have been over for long. It is shown to somebody who can see it.
void DuelGameViewController::begin()
{
    if (_isOver) return;
    if (!GameDualData::isFirstPlay) {
        startEnemyTime();
        return _poll->load();
    }
    battle().unfreezeCardAndPuzzle();
    startTime();
}

void DuelGameViewController::syncEnergy()
{
    const auto request = make<SyncEnergyAPI>();
    request->onError(this, [this](const APIErrorEvent&) { after(1s, this, [this] { syncEnergy(); }); });
    request->load();
}

// The clocks.

void DuelGameViewController::startTime()
{
    cancel(_clock);
    _isPlayersTurn = true;
    battle().settingBarViewController->startClock(turnTime.count() + _bonus, true);
    _clock = after(turnTime + Seconds(_bonus), this, [this] { timeOver(); });
}

void DuelGameViewController::timeOver()
{
    _isPlayersTurn = false;
    signalTimeOver.dispatch();
    forceEndTurn();
}

void DuelGameViewController::forceEndTurn()
{
    if (battle().isFreeMoveActive) {
        stopTime();
        battle().mainGameViewController->forceStopFreeMoveSkill();
        _clock = after(1s, this, [this] { startEnemyTime(); });
        return;
    }
    if (!Done::waiting().empty()) { // a skill is at work, and may end the turn by itself
        _clock = after(100ms, this, [this] { forceEndTurn(); });
        return;
    }
    startEnemyTime();
    battle().puzzleViewController->forceStopDragStopTimeMoveAndStartBoom();
}

void DuelGameViewController::startEnemyTime()
{
    cancel(_clock);
    _isPlayersTurn = false;
    battle().settingBarViewController->startClock(waitingTime.count() + _bonus, false);
    _clock = after(waitingTime, this, [this] { stopTime(); });
}

void DuelGameViewController::stopTime()
{
    cancelAndClear(_clock);
    _isPlayersTurn = false;
    battle().settingBarViewController->stopClock();
}

// The player's turn goes out.

void DuelGameViewController::endPlayerTurnAPI()
{
    if (_isOver) return; // given up while it went on
    stopTime();
    const bool isLost = battle().playerHeroViewController->isDeath();
    const bool isWon = !isLost && battle().enemyGroupViewController->isDeath();
    _post = make<DuelTurnAPI>(GameDualData::roomDataID, "post", true, 0, battle().duelAllPackageData.toText(),
                              isLost  ? "lose"
                              : isWon ? "win"
                                      : "norm");
    _post->onComplete(this, [this] { posted(*_post); });
    _post->onError(this, [this](const APIErrorEvent& error) { leaveWith(error.errorMessage); });
    _post->load();
}

void DuelGameViewController::posted(const DuelTurnAPI& reply)
{
    if (reply.status == "discon") return leaveWith(reply.description);
    tellTurn(reply);
    if (reply.status == "end") return end(reply.duel_result_win);
    startEnemyTime();
    poll();
}

// The opponent's comes in.

void DuelGameViewController::poll()
{
    cancel(_nextPoll);
    _nextPoll = after(1s, this, [this] { _poll->load(); });
}

void DuelGameViewController::polled()
{
    if (_isOver) return;
    if (_poll->status == "discon") return leaveWith(_poll->description);
    tellTurn(*_poll);
    if (_poll->status == "end") return replay([this] { end(_poll->duel_result_win); });
    if (!_poll->myturn) return poll();
    replay([this] {
        battle().unfreezeCardAndPuzzle();
        startTime();
    });
}

void DuelGameViewController::replay(std::function<void()> then)
{
    cancelAndClear(_nextPoll);
    const std::string turn = _poll->attackData["data"].toText();
    if (turn.empty()) return then(); // the opponent gave up before the first one
    _opponent->startTurn(turn, {"the opponent's turn", this, std::move(then)});
}

void DuelGameViewController::tellTurn(const DuelTurnAPI& reply)
{
    if (reply.turn.isList())
        battle().gameBattleViewController->addTurn(static_cast<int>(reply.turn.toList().size()) + 1);
}

// The end.

void DuelGameViewController::end(bool isWon)
{
    if (std::exchange(_isOver, true)) return;
    stopTime();
    battle().duelEnd(isWon);
}

void DuelGameViewController::leaveWith(const std::string& message)
{
    if (std::exchange(_isOver, true)) return;
    stopTime();
    cancelAndClear(_nextAlive); // the other player need not wait until this one has read it
    battle().unfreeze();
    battle().signalEnd.dispatch();
    MessagePopup::show(message, {this, leave});
}

void DuelGameViewController::giveUp()
{
    _isOver = true;
    stopTime();
    halt();
    leave();
}

void DuelGameViewController::halt()
{
    for (TimerId* timer : {&_clock, &_nextPoll, &_nextAlive}) cancelAndClear(*timer);
    for (const Ref<Object>& part : std::initializer_list<Ref<Object>>{_poll, _post, _opponent})
        if (part) part->destroy();
}

void DuelGameViewController::destroy()
{
    if (ended()) return;
    halt();
    Object::destroy();
}

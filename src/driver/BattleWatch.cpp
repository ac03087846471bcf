#include "driver/BattleWatch.h"

#include "base/Text.h"
#include "battle/GameModel.h"
#include "display/Stage.h"
#include "driver/Screen.h"
#include "model/GameValue.h"
#include "model/ResumeManager.h"

#include <stdexcept>

namespace {
constexpr Seconds patience = 20s, longestTurn = 240s;
}

std::string difference(const BattleState& saved, const BattleState& present)
{
    const auto cards = [](const BattleState& state) {
        std::string text;
        for (const auto& card : state.playercardturnLists) text += str(card.turn, card.isready ? "R " : " ");
        return text;
    };
    const auto buffs = [](const std::vector<BuffState>& all) {
        std::string text;
        for (const auto& buff : all)
            text += str(buff.isplayer ? "card " : "monster ", buff.index, " skill ", buff.skillID, " for ",
                        buff.aliveActiveRound, "; ");
        return text;
    };
    std::string found;
    const auto compare = [&found](std::string_view what, const auto& before, const auto& now) {
        if (before != now) found += str(what, " was ", before, " and is ", now, ". ");
    };
    if (saved.puzzleLists != present.puzzleLists) found += "The board differs. ";
    compare("The stage", saved.currentbattleindex, present.currentbattleindex);
    compare("The gold", saved.numcoin, present.numcoin);
    compare("The number of cards", saved.numcard, present.numcard);
    compare("The life", saved.playerhp, present.playerhp);
    compare("The countdown", cards(saved), cards(present));
    compare("The player's buffs", buffs(saved.playerBuffLists), buffs(present.playerBuffLists));
    for (const auto& [index, monster] : present.monsters) {
        const auto name = str("Monster ", index, "'s ");
        const auto& before = saved.monsters.at(index);
        compare(name + "life", before.hp, monster.hp);
        compare(name + "turn", before.turn, monster.turn);
        compare(name + "skill", before.remainturn, monster.remainturn);
        compare(name + "gold", before.coinonceperdead, monster.coinonceperdead);
        compare(name + "card", before.cardonceperdead, monster.cardonceperdead);
        compare(name + "buffs", buffs(before.monbufflists), buffs(monster.monbufflists));
    }
    // The later forms of one that transforms wait for their turn.
    if (GameModel::getInstance().battleCondition == GameValue::CONDITION_TRANSFORM) return found;
    for (const auto& [index, monster] : saved.monsters)
        if (monster.hp > 0 && !present.monsters.contains(index)) found += str("Monster ", index, " is missing. ");
    return found;
}

void BattleWatch::pass(Seconds time)
{
    _passed += time;
    if (_passed < 1s) return;
    time = std::exchange(_passed, 0s);

    std::vector<const Node*> shown;
    const Screen screen;
    for (const auto& seen : screen.nodes()) shown.push_back(seen.node);
    auto awaited = Done::waiting();
    const bool isDuel = GameModel::getInstance().isDuel(); // where the other player takes their time
    _still = shown == _shown && awaited == _awaited && !isDuel ? _still + time : 0s;
    _shown = std::move(shown);
    _awaited = std::move(awaited);
    _locked = isDuel ? 0s : _locked + time;
    if (_still <= patience && _locked <= longestTurn) return;
    auto& gate = Stage::game()->gate();
    const Node* const touched = Stage::game()->hit({Stage::game()->size().width / 2, Stage::game()->size().height / 2});
    throw std::runtime_error(str(_still > patience ? "nothing has moved for 20 seconds" : "no move has been possible",
                                 "; the battle waits for ", _awaited.empty() ? "nothing" : join(_awaited, ';'),
                                 ". Touches ",
                                 !gate.open() ? "are held off by " + gate.holders().front()
                                 : touched    ? "reach " + touched->kind()
                                              : "reach nothing"));
}

void BattleWatch::mayMove()
{
    _locked = 0s;
    if (!Done::waiting().empty()) return;
    auto& resume = ResumeManager::core();
    if (!resume.CheckResume()) throw std::runtime_error("the battle can't be taken up again");
    if (const auto found = difference(resume.state(), GameModel::getInstance().state()); !found.empty())
        throw std::runtime_error("the battle was not saved as it stands. " + found);
}

#include "driver/CrashTrial.h"

#include "base/File.h"
#include "base/Json.h"
#include "base/Text.h"
#include "battle/GameModel.h"
#include "driver/Screen.h"
#include "model/ApplicationCommands.h"
#include "model/BattleSnapshot.h"
#include "model/GameInitialData.h"
#include "model/GameValue.h"
#include "model/Module.h"
#include "model/ResumeManager.h"

#include <fstream>
#include <iostream>
#include <stdexcept>

namespace {
constexpr Seconds frame = 1.0s / 60;
constexpr Seconds patience = 60s;

/// Empty for a battle that hasn't been played since the program's start.
std::string describe(const BattleState& state)
{
    if (state.monsters.empty()) return {};
    return toJson(toValue(BattleFigures(), state)) + toJson(toValue(state.monsters));
}

/// A monster that was down but not cleared away still leaves its gold and card behind.
BattleState withDrops(BattleState state)
{
    const auto& level = *GameInitialData::levelData;
    const auto& stage = level.battleStage[state.currentbattleindex];
    const bool transforms = level.battleCondition[state.currentbattleindex] == GameValue::CONDITION_TRANSFORM;
    for (const auto& [index, monster] : state.monsters) {
        const bool givesWay = transforms && index + 1 < std::ssize(stage); // to its next form, with all that it has
        if (monster.hp > 0 || givesWay) continue;
        if (!monster.coinonceperdead) state.numcoin += stage[index].rewardCoin;
        if (!monster.cardonceperdead) state.numcard += stage[index].rewardCardID > 0;
    }
    return state;
}
}

CrashTrial::CrashTrial(Application& application, Adventurer::World world, std::function<void()> crash) :
    _application(application), _world(std::move(world)), _crash(std::move(crash)),
    _file(settings::home() / "crashes.json")
{
    if (std::filesystem::exists(_file)) _note = parseJson(readFile(_file), _file.string());
    bind<ChangeModuleCommand>(_life, [this](const ChangeModuleCommand& command) {
        if (!command.variable.isText() || command.variable.toText() != Module::PAGE_END_BATTLE) return;
        Value victories = _note["victories"];
        const Value serial = GameInitialData::levelData->serial;
        if (std::ranges::find(victories.toList(), serial) == victories.toList().end()) victories.push(serial);
        _note.set("victories", victories);
    });
}

CrashTrial::~CrashTrial()
{
    _life->destroy();
}

void CrashTrial::play(int times, unsigned seed)
{
    const int crashes = _note["crashes"].toInt();
    if (crashes > 0) takeUp();
    if (crashes == times) return countReports();

    std::minstd_rand random(seed + crashes);
    Seconds left(std::uniform_real_distribution(0., 60.)(random));
    auto world = _world;
    world.pass = [&](Seconds time, bool waits) {
        for (; time > 0s; time -= frame) {
            _world.pass(std::min(time, frame), waits);
            left -= frame;
            if (left < 0s && (inBattle() || ResumeManager::core().CheckResume())) crash();
        }
    };
    Adventurer(_application, seed + crashes, world).play(3600s);
    throw std::runtime_error("an hour has passed without a battle");
}

void CrashTrial::crash()
{
    auto& resume = ResumeManager::core();
    _note.set("crashes", _note["crashes"].toInt() + 1);
    _note.set("offered", resume.CheckResume());
    _note.set("state", describe(resume.state()));
    std::ofstream(_file) << toJson(_note);
    _crash();
}

void CrashTrial::await(const char* what, const std::function<bool()>& isSo)
{
    BattlePlayer player(_application, 1, [this](Seconds time) { _world.pass(time, true); });
    for (Seconds waited{}; !isSo(); waited += frame) {
        if (waited > patience) throw std::runtime_error(str("after the crash there was no ", what));
        player.listen();
        _world.pass(frame, true);
    }
}

void CrashTrial::takeUp()
{
    await("menu", [] { return Screen().find("@world") && Stage::game()->gate().open(); });
    _world.pass(2s, true);
    const bool offered = Screen().find("$continueunfinishbattle") != nullptr;
    if (offered != _note["offered"].toBool())
        throw std::runtime_error(offered ? "a battle is offered that was over" : "the battle is lost");
    if (!offered) return;

    auto& resume = ResumeManager::core();
    _world.tap("@ok");
    await("battle", [&] { return resume.IsResume && !resume.state().monsters.empty(); });
    const auto saved = resume.state();
    if (const auto known = _note["state"].toText(); !known.empty() && describe(saved) != known)
        throw std::runtime_error("the battle was saved as " + known + " and read as " + describe(saved));
    await("end of the resuming", [&] { return !resume.IsResume; });
    if (const auto found = difference(withDrops(saved), GameModel::getInstance().state()); !found.empty())
        throw std::runtime_error("the battle doesn't stand as it was saved. " + found);
}

/// Each victory counts on the server, but for one that is still to be reported.
void CrashTrial::countReports()
{
    _world.pass(30s, true);
    std::string serials;
    int count = 0;
    for (const auto& serial : _note["victories"].toList()) {
        if (ResumeManager::core().CheckResume() && serial == Value(GameInitialData::levelData->serial)) continue;
        serials += str(count++ ? ",'" : "'", serial.toText(), "'");
    }
    _world.askServer(str("trial?sql=INSERT+INTO+secret+SELECT+NULL+WHERE+", count,
                         "<>(SELECT+count(*)+FROM+battle+WHERE+won+AND+serial+IN(", serials, "))"));
    std::cout << _note["crashes"].toInt() << " crashes, " << count << " victories reported" << std::endl;
}

#include "driver/Adventurer.h"

#include "api/StartLevel.h"
#include "base/Random.h"
#include "base/Settings.h"
#include "base/Text.h"
#include "battle/MainGameViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "display/Device.h"
#include "driver/Screen.h"
#include "model/ApplicationCommands.h"
#include "model/GameInitialData.h"
#include "model/GameMetaData.h"
#include "model/Module.h"
#include "model/TutorialProgressStore.h"
#include "model/UserData.h"
#include "model/WorldMapData.h"

#include <ranges>

namespace {
constexpr int hiredCompanion = 10347; ///< the tavern's, whom everybody may take along

/// Whether a touch comes to a node, or to the button that it is a part of.
bool isReached(const Screen::Seen& seen)
{
    const Point pixels{seen.centre().x * Screen::scale(), seen.centre().y * Screen::scale()};
    const Node* const touched = seen.node->stage()->hit(pixels);
    return touched && (touched->isInside(seen.node) || seen.node->isInside(touched));
}
}

bool inBattle()
{
    auto* const battle = GameModel::getInstance().mainGameViewController.get();
    return battle && battle->view()->stage();
}

Adventurer::Adventurer(Application& application, unsigned seed, World world) :
    _application(application), _world(std::move(world)), _random(seed)
{
    chance::seed(seed);
    bind<ChangeModuleCommand>(_life, [this](const ChangeModuleCommand& command) {
        _inQuest = command.module == Module::MODULE_GAME;
        _quests += _inQuest;
        _victories += command.variable.isText() && command.variable.toText() == Module::PAGE_END_BATTLE;
    });
}

Adventurer::~Adventurer()
{
    _life->destroy();
    hideFiles(false);
}

void Adventurer::play(Seconds time)
{
    _world.askServer("trial?trouble=10");
    for (_played = 0s; _played < time;) {
        suffer();
        inBattle() ? fight() : walk();
    }
    _world.askServer("trial?trouble=0");
}

void Adventurer::pass(Seconds time)
{
    for (constexpr Seconds glance = 0.25s; time > 0s; time -= glance) {
        const Seconds now = std::min(time, glance);
        hideFiles(_inQuest && inBattle() && chance(0.05));
        _world.pass(now, !chance(0.1));
        _watch.pass(now);
        _played += now;
    }
}

// In a battle. Anything may be touched at any moment, but the player wants to win.

void Adventurer::fight()
{
    BattlePlayer player(_application, 1 + below(6), [this](Seconds time) { pass(time); });
    if (!player.canMove()) {
        player.listen();
        return tapAnything();
    }
    _watch.mayMove();
    chance(0.6) ? player.move() : tapAnything();
}

void Adventurer::tapAnything()
{
    const Screen screen;
    std::vector<Point> places;
    for (const auto& seen : screen.nodes())
        if ((!seen.node->name().empty() || !seen.node->text().empty()) && isReached(seen) &&
            (seen.node->name() != "leave" || chance(0.1)))
            places.push_back(seen.centre());
    if (places.empty() || chance(0.2)) places = {{within(0, 640), within(0, 960)}};
    tapAt(places[below(int(places.size()))]);
}

void Adventurer::tapAt(Point point)
{
    const Point pixels{point.x * Screen::scale(), point.y * Screen::scale()};
    _application.touch(Touch::began, pixels);
    pass(Seconds(chance(0.9) ? 0.05 : 0.5));
    _application.touch(Touch::ended, pixels);
    pass(Seconds(within(0.05, 0.6)));
}

bool Adventurer::tapIfThere(const std::string& wanted)
{
    const Screen screen;
    const auto* const seen = screen.find(wanted);
    if (seen) tapAt(seen->centre());
    return seen;
}

// Between the battles: the shortest way into the next one.

void Adventurer::walk()
{
    _watch.end();
    if (tapIfThere("@ok") || tapIfThere("OK") || tapIfThere("$ok")) return;
    if (Screen().find("$loginemail")) {
        _world.askServer("trial?trouble=0");
        _world.signIn();
        return _world.askServer("trial?trouble=10");
    }
    const bool idle = UserData::getInstance() && Stage::game()->gate().open() && Screen().find("@world");
    idle ? beginQuest() : pass(0.5s);
}

void Adventurer::beginQuest()
{
    const auto& levels = WorldMapData::LevelData;
    const auto& level = *std::next(levels.begin(), below(int(std::ranges::distance(levels))));
    for (auto& card : GameInitialData::battleDeck.cards) {
        card = nullptr;
        if (chance(0.1)) continue;
        card = make<UserCard>();
        card->cardDataID(1 + below(GameMetaData::totalCards()));
        card->level = card->cardData()->maxLevel();
        card->skillLevel = 1 + below(10);
    }
    for (const Lesson lesson : {Lesson::intro1, Lesson::statusbar, Lesson::skill, Lesson::outro, Lesson::skill_now})
        TutorialProgressStore::setSeen({lesson}, !chance(0.1));
    _world.askServer("trial?sql=UPDATE+player+SET+energyFullAt=0,lifeBottle=3,bagSlot=999+WHERE+computer=0");
    const auto request = make<StartLevel>(level, hiredCompanion);
    request->onComplete(_life, [] { make<ChangeModuleCommand>(Module::MODULE_GAME)->exec(); });
    request->load();
    pass(3s);
}

// Mishaps.

void Adventurer::suffer()
{
    if (chance(0.01)) {
        Device::instance().deactivated.dispatch();
        pass(Seconds(within(0, 10)));
        Device::instance().activated.dispatch();
    }
    if (chance(0.002)) {
        hideFiles(false);
        _application.loseContext();
        _world.pass(3s, true);
        ++_losses;
    }
}

/// Now and then no file of a battle can be read.
void Adventurer::hideFiles(bool hidden)
{
    settings::set("assets", hidden ? "/nowhere" : _assets);
}

std::string Adventurer::story() const
{
    return str(_quests, " battles, ", _victories, " won, ", _quests - _victories,
               " lost, left or broken off; the graphics were lost ", _losses, " times");
}

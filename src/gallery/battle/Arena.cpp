#include "gallery/battle/Arena.h"

#include "api/LevelReader.h"
#include "base/Text.h"
#include "battle/GameModel.h"
#include "battle/MainGameViewController.h"
#include "battle/combatants/PlayerHeroViewController.h"
#include "battle/skills/ActiveSkillPlayerBuff.h"
#include "gallery/menu/GameScreen.h"
#include "model/ActiveSkillTypeList.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentideSetting.h"
#include "model/GameInitialData.h"
#include "model/GameModeEnum.h"
#include "model/PassiveSkillTypeList.h"
#include "presentation/GameSoundManager.h"

#include <deque>

namespace {
/// In the words of the server.
std::string describe(const Arena& arena)
{
    std::string fights;
    for (const auto& fight : arena.fights) {
        fights += str("<battle condition='", fight.condition, "'>");
        for (const auto& monster : fight.monsters)
            fights += str("<monster id='", monster.picture, "' height='2.4' shadow_pitch='0'><slot>", monster.display,
                          "</slot><hp>", monster.life, "</hp><defense>0</defense><element>", monster.element,
                          "</element><attack turn='2'>", monster.attack, "</attack><skill id='", monster.skill,
                          "' turn='2'/><reward_card id='1'/><reward_coin value='50'/></monster>");
        fights += "</battle>";
    }
    return str("<playing id='1' serial='s'><level id='45' climate='", arena.climate, "' is_survival='",
               int(arena.survival), "'><name>Arena</name><scene>", arena.scene, "</scene><battle_group>", fights,
               "</battle_group></level></playing>");
}

template <class Base>
const Skill<Base>* skillOf(const std::vector<Arena::Skill>& skills, std::size_t slot, const Base* byType(int))
{
    static std::deque<Skill<Base>> made; // battles only point to them
    if (slot >= skills.size()) return nullptr;
    const auto& [type, power] = skills[slot];
    return &made.emplace_back("Type " + std::to_string(type), 0, *byType(type), power);
}
}

void Arena::play(Container& page) const
{
    gallery::signIn();
    UserData::getInstance()->lifeBottle(lifeBottles);
    GameSoundManager::getInstance().startLoadAsset();
    for (const Lesson other : {Lesson::intro1, Lesson::statusbar, Lesson::skill, Lesson::outro, Lesson::skill_now})
        TutorialProgressStore::setSeen({other}, !lesson || other < *lesson);
    ArdentideSetting::cmsURL = "server/pictures/";
    GameInitialData::levelData = std::make_shared<LevelData>(readLevel(parseXml(describe(*this))));
    for (std::size_t slot = 0; slot < deck.size(); ++slot) {
        auto& card = GameInitialData::battleDeck.cards[slot];
        card = nullptr;
        if (deck[slot] == 0) continue;
        card = make<UserCard>();
        card->cardDataID(deck[slot]);
        card->level = card->skillLevel = 1;
        if (actives.empty() && passives.empty()) continue;
        static std::deque<CardData> made;
        CardData& data = made.emplace_back(*card->cardData());
        data.activeSkill = skillOf(actives, slot, ActiveSkillTypeList::getActiveSkillByType);
        data.passiveSkill = skillOf(passives, slot, PassiveSkillTypeList::getPassiveSkillByType);
        data.leaderPassiveSkill = nullptr;
        card->cardData(data);
    }

    auto* const screen = gallery::gameScreen(page);
    screen->view()->addChild(make<Quad>(640, 960, 0)); // keeps touches off the page
    const auto battle = make<MainGameViewController>(GameModeEnum::GAME_MODE_SINGLE);
    screen->addChildViewController(battle);
    battle->viewDidAppear(false);
    bind<ChangeModuleCommand>(screen, [screen] { after(0s, screen, [screen] { screen->destroy(); }); });
    if (!skillsReady) return;
    GameModel::getInstance().signalFreeze.add(screen, [turn = -1](bool frozen) mutable {
        if (frozen || std::exchange(turn, GameInitialData::play_turn) == turn) return; // once in a turn
        auto& troop = *GameModel::getInstance().playerHeroViewController.get();
        for (const auto& skill : troop.activeSkillBuffs)
            if (skill && !skill->isReadyToUse()) {
                skill->remainTurn(0);
                skill->checkActivate();
            }
        troop.updateTurn();
    });
}

#include "gallery/GalleryPage.h"
#include "presentation/GameSoundController.h"
#include "presentation/GameSoundManager.h"

namespace {
using Play = void (GameSoundManager::*)();
const std::pair<const char*, Play> sounds[] = {
    {"Screen music", &GameSoundManager::playScreenBGM},
    {"Battle music", &GameSoundManager::playBattleBGM},
    {"Boss music", &GameSoundManager::playBossBGM},
    {"Summon music", &GameSoundManager::playSummonBGM},
    {"Next", &GameSoundManager::playClickNext},
    {"Back", &GameSoundManager::playClickBack},
    {"Gem", &GameSoundManager::playDiamond},
    {"Gem moves", &GameSoundManager::playMoveDiamond},
    {"Special gem", &GameSoundManager::playSparkGem},
    {"Fire", &GameSoundManager::playAttackFire},
    {"Water", &GameSoundManager::playAttackWater},
    {"Forest", &GameSoundManager::playAttackForest},
    {"Light", &GameSoundManager::playAttackLight},
    {"Dark", &GameSoundManager::playAttackDark},
    {"All", &GameSoundManager::playAttackAll},
    {"Coin", &GameSoundManager::playMoney},
    {"Heal", &GameSoundManager::playHealSound},
    {"Life lost", &GameSoundManager::playLostlifeSound},
    {"Skill", &GameSoundManager::playShowSkillIcon},
    {"Buff", &GameSoundManager::playBuffSound},
    {"Debuff", &GameSoundManager::playDeBuffSound},
    {"Fire loop", &GameSoundManager::playSummonFireSound},
    {"Fire loop ends", &GameSoundManager::stopSummonFireSound},
    {"EXP bar", &GameSoundManager::playExpBarSound},
    {"EXP full", &GameSoundManager::playExpBrinkSound},
    {"Item", &GameSoundManager::playGetItemSound},
    {"Enhance", &GameSoundManager::playEnhanceSound},
    {"Evolve", &GameSoundManager::playEvolveSound},
    {"Clear", &GameSoundManager::playClearSound},
    {"Victory", &GameSoundManager::playVictorySound},
    {"Defeat", &GameSoundManager::playDefeatSound},
};

void fill(Container& page)
{
    GameSoundManager::getInstance().startLoadAsset();
    double x = 32, y = 0;
    const auto add = [&](const char* title, std::function<void()> tapped) {
        page.addChild(gallery::button(title, {x, y, 180, 56}, &page, std::move(tapped)));
        x = x > 400 ? 32 : x + 198;
        if (x == 32) y += 66;
    };
    for (const auto& [title, play] : sounds) add(title, [play = play] { (GameSoundManager::getInstance().*play)(); });
    auto& switches = GameSoundController::getInstance();
    add("Music on/off", [&] { switches.bgmEnable(!switches.bgmEnable()); });
    add("Effects on/off", [&] { switches.sfxEnable(!switches.sfxEnable()); });
    page.removedFromStage().add(&page, [] { GameSoundManager::getInstance().reset(); });
}

const GalleryPage page("Sounds", fill);
}

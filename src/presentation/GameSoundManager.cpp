#include "presentation/GameSoundManager.h"

#include "base/Settings.h"
#include "base/Text.h"
#include "model/Elements.h"
#include "presentation/GameSoundController.h"

#include <algorithm>

namespace {
struct Entry {
    const char* id;
    const char* file;
};

constexpr Entry effectFiles[] = {
    {"buttonclickchangepage", "setting/button/button_go02.mp3"},
    {"buttonclickback", "setting/button/button_back02.mp3"},
    {"combotextsound", "battle/combo_tex.mp3"},
    {"attackallsound", "battle/attackmonster/all_eff_01.mp3"},
    {"attackdarksound", "battle/attackmonster/ef_01dark.mp3"},
    {"attackfiresound", "battle/attackmonster/fire_01_1.mp3"},
    {"attackforestsound", "battle/attackmonster/ef_01green.mp3"},
    {"attacklightsound", "battle/attackmonster/ef_01tunder.mp3"},
    {"attackwatersound", "battle/attackmonster/ef_01water.mp3"},
    {"diamondsound", "sfx/yesterday_2.mp3"},
    {"moneysound", "sfx/sfx_coin.mp3"},
    {"movediamondsound", "sfx/sfx_dimon_move.mp3"},
    {"usebuff", "sfx/sfx_skillshow.mp3"},
    {"buffarrowup", "sfx/sfx_skillbuff.mp3"},
    {"buffarrowdown", "sfx/sfx_skilldebuf.mp3"},
    {"getitem", "sound_getitem/sound_getitem.mp3"},
    {"enhancesound", "sound_enhance/sound_enhance.mp3"},
    {"evolvesound", "sound_evolve/sound_evolve.mp3"},
    {"sparkgem", "sfx/sfx_spark_gem.mp3"},
    {"summonbrink", "sound_summon/brink.mp3"},
    {"summonshoot", "sound_summon/shoot.mp3"},
    {"summonfire", "sound_summon/fireloop.mp3"},
    {"summonflipslow", "sound_summon/card_flip/flip_slow.mp3"},
    {"summonflipfast", "sound_summon/card_flip/flip_speed.mp3"},
    {"clear", "sound_clear/clear.mp3"},
    {"enhancespecial", "sound_enhance/enhance_special.mp3"},
    {"expbar", "sound_enhance/expbar.mp3"},
    {"expbring", "sound_enhance/brink.mp3"},
    {"victory", "bgm/bgm_win.mp3"},
    {"defeat", "bgm/bgm_lost.mp3"},
    {"heal", "sfx/heal.mp3"},
    {"lostlife", "sfx/lostlife.mp3"},
    {"openfire", "sfx/first_effect/fire.mp3"},
    {"openwater", "sfx/first_effect/water.mp3"},
    {"openforest", "sfx/first_effect/green.mp3"},
    {"opendark", "sfx/first_effect/dark.mp3"},
    {"openlight", "sfx/first_effect/light.mp3"},
};

constexpr Entry musicFiles[] = {
    {"summonbg", "sound_summon/bg.mp3"},
    {"screenplay", "bgm/bgm_screenplay.mp3"},
    {"battle", "bgm/bgm_battle.mp3"},
    {"boss", "bgm/bgm_boss.mp3"},
};

bool isCardElement(std::string_view element)
{
    return Elements::isGem(element) && element != Elements::HEART;
}

bool effectsOn()
{
    return GameSoundController::getInstance().sfxEnable();
}
}

GameSoundManager& GameSoundManager::getInstance()
{
    static auto& manager = *new GameSoundManager; // outlives everything that still plays at the end
    return manager;
}

void GameSoundManager::startLoadAsset()
{
    const auto path = [](const Entry& entry) { return settings::asset(str("sound/", entry.file)).string(); };
    for (const auto& entry : effectFiles) _effects.load(entry.id, path(entry));
    for (const auto& entry : musicFiles) _music.load(entry.id, path(entry));

    // A dragged gem makes one tick after another; overlapping they would roar.
    for (const char* id : {"diamondsound", "movediamondsound"}) _effects.get(id)->noOverlap(true);
}

void GameSoundManager::reset()
{
    _effects.removeAll();
    _music.removeAll();
    _jingles.clear();
    currentBGM.clear();
}

bool GameSoundManager::play(const std::string& id, double volume)
{
    return effectsOn() && _effects.play(id, volume);
}

void GameSoundManager::playJingle(const std::string& id)
{
    if (!play(id)) return;
    if (Sound* const track = _music.get(currentBGM)) track->pause();
    _jingles.insert(id);
    Signal<>& completed = _effects.get(id)->completed();
    completed.remove(this);
    completed.addOnce(this, [this, id] {
        _jingles.erase(id);
        Sound* const track = _music.get(currentBGM);
        if (track && _jingles.empty() && !_away) track->resume();
    });
}

void GameSoundManager::startBGM(const std::string& id, double volume)
{
    _music.stopAll();
    _music.muted(!GameSoundController::getInstance().bgmEnable());
    _music.play(id, volume, true);
    if (_away) _music.pauseAll();
    currentBGM = id;
}

void GameSoundManager::fadeIn(const std::string& id)
{
    startBGM(id, 0);
    if (Sound* const track = _music.get(id)) track->fadeTo(1, 10s);
}

void GameSoundManager::pauseBGM()
{
    _away = true;
    _music.pauseAll();
}

void GameSoundManager::resumeBGM()
{
    _away = false;
    Sound* const track = _music.get(currentBGM);
    if (!track || !_jingles.empty()) return;
    if (track->paused()) return _music.resumeAll();
    if (currentBGM == "screenplay") playScreenBGM();
    if (currentBGM == "battle") playBattleBGM();
    if (currentBGM == "boss") playBossBGM();
}

bool GameSoundManager::haveBGMisPaused() const
{
    return std::ranges::any_of(std::array{"screenplay", "battle", "boss"}, [this](const char* id) {
        const Sound* const track = _music.get(id);
        return track && track->paused();
    });
}

void GameSoundManager::playComboText(int count)
{
    if (count <= 0) return;
    play("combotextsound");
    if (count > 1) after(400ms, this, [this, count] { playComboText(count - 1); });
}

void GameSoundManager::playSoundByElement(std::string_view element)
{
    if (isCardElement(element)) play(str("attack", element, "sound"));
}

void GameSoundManager::playOpenBuffByElement(std::string_view element)
{
    if (isCardElement(element)) play(str("open", element), 0.5);
}

void GameSoundManager::playSummonFireSound()
{
    if (!effectsOn()) return;
    if (Sound* const track = _music.get("summonbg")) track->volume(0.5);
    _effects.play("summonfire", 1, true);
}

void GameSoundManager::stopSummonFireSound()
{
    if (Sound* const fire = _effects.get("summonfire")) fire->stop();
}

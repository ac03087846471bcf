#pragma once

#include "display/Sound.h"

#include <set>

/// Every sound of the game, by its purpose.
///
///     GameSoundManager::getInstance().playGetItemSound();
///
/// Effects are heard while the player's effects switch is on. Music always runs; its switch only mutes it, so that
/// turning it on is heard at once.
class GameSoundManager : public Object {
public:
    static GameSoundManager& getInstance();

    /// Begins to load all sounds. Until an effect is loaded it is left out.
    void startLoadAsset();

    /// Forgets all sounds.
    void reset();

    // Music. A new track takes the place of the last.

    void playScreenBGM() { fadeIn("screenplay"); }
    void playBattleBGM() { fadeIn("battle"); }
    void playBossBGM() { startBGM("boss", 1); }
    void playSummonBGM() { startBGM("summonbg", 1); }

    /// For a game that leaves the screen, and comes back. A track that wasn't paused begins anew; that of the summoning
    /// plays on.
    void pauseBGM();
    void resumeBGM();
    bool haveBGMisPaused() const;

    void muteBGM() { _music.muted(true); }
    void unmuteBGM() { _music.muted(false); }
    void muteSFX() { _effects.muted(true); }
    void unmuteSFX() { _effects.muted(false); }

    // Buttons.

    void playClickNext() { play("buttonclickchangepage"); }
    void playClickBack() { play("buttonclickback"); }

    // The board.

    void playComboText(int count); ///< one after another, so many times
    void playDiamond() { play("diamondsound", 0.5); }
    void playMoveDiamond() { play("movediamondsound", 0.5); }
    void playSparkGem() { play("sparkgem", 0.5); }

    // The battle.

    void playSoundByElement(std::string_view element); ///< an attack; nothing for a word that is no card's element
    void playOpenBuffByElement(std::string_view element);
    void playAttackAll() { play("attackallsound"); }
    void playAttackDark() { play("attackdarksound"); }
    void playAttackFire() { play("attackfiresound"); }
    void playAttackForest() { play("attackforestsound"); }
    void playAttackLight() { play("attacklightsound"); }
    void playAttackWater() { play("attackwatersound"); }
    void playMoney() { play("moneysound"); }
    void playShowSkillIcon() { play("usebuff"); }
    void playBuffSound() { play("buffarrowup"); }
    void playDeBuffSound() { play("buffarrowdown"); }
    void playHealSound() { play("heal", 0.5); }
    void playLostlifeSound() { play("lostlife", 0.5); }

    // Summoning and growing.

    void playSummonBrinkSound() { play("summonbrink"); }
    void playSummonShootSound() { play("summonshoot"); }
    void playSummonFireSound(); ///< burns until it is stopped, over softer music
    void stopSummonFireSound();
    void playSummonFlipSlowSound() { play("summonflipslow"); }
    void playSummonFlipFastSound() { play("summonflipfast"); }
    void playExpBarSound() { play("expbar"); }
    void playExpBrinkSound() { play("expbring"); }

    // Jingles: the music waits for their end.

    void playGetItemSound() { playJingle("getitem"); }
    void playEnhanceSound() { playJingle("enhancesound"); }
    void playEnhanceSpecialSound() { playJingle("enhancespecial"); }
    void playEvolveSound() { playJingle("evolvesound"); }
    void playClearSound() { playJingle("clear"); }
    void playVictorySound() { playJingle("victory"); }
    void playDefeatSound() { playJingle("defeat"); }

private:
    GameSoundManager() = default;

    bool play(const std::string& id, double volume = 1);
    void playJingle(const std::string& id);
    void startBGM(const std::string& id, double volume);
    void fadeIn(const std::string& id);

    SoundPlayer _effects;
    SoundPlayer _music{SoundPlayer::streamed};
    std::string currentBGM;
    std::set<std::string> _jingles; ///< that play now
    bool _away = false; ///< the game has left the screen, and all music waits for its return
};

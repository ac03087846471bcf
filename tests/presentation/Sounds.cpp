#include "presentation/GameSoundController.h"
#include "presentation/GameSoundManager.h"
#include "presentation/PresentationTest.h"

#include <SDL_mixer.h>

namespace {
/// A silent second, or more, in the simplest form that the sound device reads.
std::string silence(double seconds)
{
    const auto number = [](std::uint32_t value, int bytes) {
        std::string text;
        for (; bytes-- > 0; value >>= 8) text += char(value & 0xFF);
        return text;
    };
    const std::uint32_t size = std::uint32_t(8000 * seconds);
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(8000, 4) +
           number(8000, 4) + number(1, 2) + number(8, 2) + "data" + number(size, 4) + std::string(size, char(128));
}

struct Sounds : PresentationTest {
    Sounds()
    {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        write("sound/sound_getitem/sound_getitem.mp3", silence(1));
        write("sound/sound_clear/clear.mp3", silence(2));
        write("sound/bgm/bgm_boss.mp3", silence(5));
        switches.bgmEnable(true);
        switches.sfxEnable(true);
        sounds.startLoadAsset();
        settle(
            [&, frames = 0]() mutable { return log.size() >= 35 && ++frames > 10; }); // all effects but two are missing
        sounds.playBossBGM();
        stepFrames(0.1s);
    }
    ~Sounds() override { sounds.reset(); }

    GameSoundManager& sounds = GameSoundManager::getInstance();
    GameSoundController& switches = GameSoundController::getInstance();
};

TEST_F(Sounds, MusicWaitsForAJingleThatReallyPlays)
{
    sounds.playVictorySound();
    EXPECT_FALSE(sounds.haveBGMisPaused()) << "its file is missing";
    switches.sfxEnable(false);
    sounds.playGetItemSound();
    EXPECT_FALSE(sounds.haveBGMisPaused()) << "effects are off";
    switches.sfxEnable(true);
    sounds.playGetItemSound();
    EXPECT_TRUE(sounds.haveBGMisPaused());
    stepFrames(1.1s);
    EXPECT_FALSE(sounds.haveBGMisPaused());
}

TEST_F(Sounds, MusicWaitsForTheLastOfSeveralJingles)
{
    sounds.playGetItemSound();
    stepFrames(0.2s);
    sounds.playClearSound();
    stepFrames(1s);
    EXPECT_TRUE(sounds.haveBGMisPaused());
    switches.stopBGM();
    switches.resumeBGM();
    EXPECT_TRUE(sounds.haveBGMisPaused()) << "also when the game was away for a moment";
    stepFrames(2s);
    EXPECT_FALSE(sounds.haveBGMisPaused());
}

TEST_F(Sounds, AJingleThatEndsInTheBackgroundDoesNotBringTheMusicBack)
{
    sounds.playGetItemSound();
    switches.stopBGM();
    stepFrames(2s);
    EXPECT_TRUE(sounds.haveBGMisPaused());
    switches.resumeBGM();
    EXPECT_FALSE(sounds.haveBGMisPaused());
}

TEST_F(Sounds, MusicThatBeginsInTheBackgroundWaitsForTheReturn)
{
    switches.stopBGM();
    sounds.playBossBGM();
    EXPECT_TRUE(sounds.haveBGMisPaused());
    switches.resumeBGM();
    EXPECT_FALSE(sounds.haveBGMisPaused());
}

TEST_F(Sounds, MusicThatIsOffStaysOffWithTheNextTrackAndTheNextStart)
{
    switches.bgmEnable(false);
    sounds.playBossBGM();
    settle([frames = 0]() mutable { return ++frames > 10; });
    EXPECT_EQ(Mix_VolumeMusic(-1), 0);
    Store::closeAll();
    EXPECT_FALSE(Store::open("soundmanage").get("bgmEnable").toBool());
}

TEST_F(Sounds, LoadingASoundAgainEndsTheOneThatPlays)
{
    SoundPlayer player(SoundPlayer::streamed);
    player.load("boss", settings::asset("sound/bgm/bgm_boss.mp3"));
    player.play("boss", 1, true);
    const Ref<Sound> old = player.get("boss");
    EXPECT_TRUE(settle([&] { return old->playing(); }));
    player.load("boss", settings::asset("sound/bgm/bgm_boss.mp3"));
    EXPECT_FALSE(old->playing());
}
}

/*
 * Plays sounds through SDL_mixer. Decoded clips share 32 mixing channels, while streamed music has
 * a single place of its own, which callers address by one more channel number. When no real device
 * opens, SDL's dummy driver takes over, so the same calls still work unheard. Clips free their
 * library data when the last owner lets go.
 */
#include "display/Sound.h"

#include "base/Trace.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <mutex>
#include <stdexcept>

namespace {
constexpr int rate = 44100, channels = 2, bytesPerFrame = 4, mixed = 32;
// Mixing channels are numbered 0 to 31, so 32 cannot be mistaken for one of them.
constexpr int musicChannel = mixed; // beside the others

// Adding a half rounds to the nearest step. MIX_MAX_VOLUME is 128, so 0.3 gives 38.9 and is cut to
// 38.
int loudness(double volume)
{
    return static_cast<int>(volume * MIX_MAX_VOLUME + 0.5);
}

class SdlSoundDevice final : public SoundDevice {
public:
    SdlSoundDevice()
    {
        if (!open()) {
            trace("No sound: ", SDL_GetError());
            // SDL counts its initialisations. If the first one succeeded and only the device was
            // lacking, it must be taken back, or the second open() would keep the old driver and
            // ignore the variable.
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
            SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
            open();
        }
        Mix_AllocateChannels(mixed);
    }

    std::shared_ptr<Clip> decode(const std::string& path) override
    {
        const std::lock_guard lock(_reading);
        Mix_Chunk* chunk = Mix_LoadWAV(path.c_str());
        if (!chunk) refuse(path);
        return std::make_shared<SdlClip>(chunk);
    }

    std::shared_ptr<Clip> stream(const std::string& path) override
    {
        const std::lock_guard lock(_reading);
        SDL_RWops* file = SDL_RWFromFile(path.c_str(), "rb");
        // The last argument hands the file to the library, which closes it.
        Mix_Music* music = file ? Mix_LoadMUSType_RW(file, MUS_NONE, 1) : nullptr; // whatever its name says
        if (!music) refuse(path);
        return std::make_shared<SdlMusic>(music);
    }

    int play(const Clip& clip, double volume, bool loop) override
    {
        if (const auto* music = dynamic_cast<const SdlMusic*>(&clip)) {
            // Music has one volume that can be set before it starts. A mixing channel is known
            // only once the library has picked it, so there the volume follows the start.
            Mix_VolumeMusic(loudness(volume));
            return Mix_PlayMusic(music->music, loop ? -1 : 0) == 0 ? musicChannel : -1;
        }
        // Whatever is not music is taken for an SdlClip, so clips must come from this device.
        const int channel = Mix_PlayChannel(-1, static_cast<const SdlClip&>(clip).chunk, loop ? -1 : 0);
        if (channel >= 0) this->volume(channel, volume);
        return channel;
    }

    void volume(int channel, double volume) override
    {
        channel == musicChannel ? Mix_VolumeMusic(loudness(volume)) : Mix_Volume(channel, loudness(volume));
    }
    void pause(int channel, bool paused) override
    {
        if (channel == musicChannel)
            paused ? Mix_PauseMusic() : Mix_ResumeMusic();
        else
            paused ? Mix_Pause(channel) : Mix_Resume(channel);
    }
    void stop(int channel) override { channel == musicChannel ? Mix_HaltMusic() : Mix_HaltChannel(channel); }

private:
    struct SdlClip final : Clip {
        // Loading converts a chunk to the opened format: 44100 frames of 4 bytes are 176400 bytes
        // a second, so 88200 bytes last 0.5 seconds.
        explicit SdlClip(Mix_Chunk* chunk) : chunk(chunk) { seconds = double(chunk->alen) / (rate * bytesPerFrame); }
        ~SdlClip() override { Mix_FreeChunk(chunk); } // also silences a channel that still plays it
        Mix_Chunk* chunk;
    };

    struct SdlMusic final : Clip {
        explicit SdlMusic(Mix_Music* music) : music(music) { seconds = Mix_MusicDuration(music); }
        ~SdlMusic() override { Mix_FreeMusic(music); }
        Mix_Music* music;
    };

    [[noreturn]] static void refuse(const std::string& path)
    {
        throw std::runtime_error(path + ": not a sound that can be played: " + Mix_GetError());
    }

    static bool open()
    {
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
        // SDL_SetError returns -1, so the comparison yields false and leaves a message for the
        // constructor to trace.
        if (SDL_GetNumAudioDevices(0) == 0) // to try all the same brings eight lines of complaints from ALSA
            return SDL_SetError("there is no sound device") == 0;
        // The final 0 allows no change of format, which the length reckoned in SdlClip relies on.
        return Mix_OpenAudioDevice(rate, AUDIO_S16SYS, channels, 1024, nullptr, 0) == 0;
    }

    std::mutex _reading; // the library opens its decoders with the first file of each kind, one at a time
};
}

// The first call may come from a background load; the language lets only one thread construct the
// static while others wait.
SoundDevice& SoundDevice::instance()
{
    static auto* device = new SdlSoundDevice; // the driver outlives every sound
    return *device;
}

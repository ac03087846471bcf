#include "display/Sound.h"

#include "base/Trace.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <mutex>
#include <stdexcept>

namespace {
constexpr int rate = 44100, channels = 2, bytesPerFrame = 4, mixed = 32;

class SdlSoundDevice final : public SoundDevice {
public:
    SdlSoundDevice()
    {
        if (!open()) {
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
            SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
            if (!open()) trace("No sound: ", SDL_GetError());
        }
        Mix_AllocateChannels(mixed);
    }

    std::shared_ptr<Clip> decode(const std::string& path) override
    {
        static std::mutex reading; // the library opens its decoders with the first file of each kind, one at a time
        const std::lock_guard lock(reading);
        Mix_Chunk* chunk = Mix_LoadWAV(path.c_str());
        if (!chunk) throw std::runtime_error(path + ": not a sound that can be played: " + Mix_GetError());
        return std::make_shared<SdlClip>(chunk);
    }

    int play(const Clip& clip, double volume, bool loop) override
    {
        const int channel = Mix_PlayChannel(-1, static_cast<const SdlClip&>(clip).chunk, loop ? -1 : 0);
        if (channel >= 0) this->volume(channel, volume);
        return channel;
    }

    void volume(int channel, double volume) override
    {
        Mix_Volume(channel, static_cast<int>(volume * MIX_MAX_VOLUME + 0.5));
    }
    void pause(int channel, bool paused) override { paused ? Mix_Pause(channel) : Mix_Resume(channel); }
    void stop(int channel) override { Mix_HaltChannel(channel); }

private:
    struct SdlClip final : Clip {
        explicit SdlClip(Mix_Chunk* chunk) : chunk(chunk) { seconds = double(chunk->alen) / (rate * bytesPerFrame); }
        ~SdlClip() override { Mix_FreeChunk(chunk); } // also silences a channel that still plays it
        Mix_Chunk* chunk;
    };

    static bool open()
    {
        return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
               Mix_OpenAudioDevice(rate, AUDIO_S16SYS, channels, 1024, nullptr, 0) == 0;
    }
};
}

SoundDevice& SoundDevice::instance()
{
    static auto* device = new SdlSoundDevice; // the driver outlives every sound
    return *device;
}

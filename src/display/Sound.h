#pragma once

#include "base/Signal.h"
#include "base/Tween.h"

#include <map>
#include <string>

class SoundPlayer;

/// What makes the noise. The program plays through SDL; without a sound card, and in tests, nothing is heard, but
/// every sound still takes its time and ends.
class SoundDevice {
public:
    virtual ~SoundDevice() = default;

    /// Opens the real device, or a silent one when there is none.
    static SoundDevice& instance();

    struct Clip {
        virtual ~Clip() = default;
        double seconds = 0;
    };
    /// Decodes a file. Any thread may ask for it. Throws a std::runtime_error that names the file.
    virtual std::shared_ptr<Clip> decode(const std::string& path) = 0;

    /// The same for a long one, which is decoded while it plays. One of these is heard at a time.
    virtual std::shared_ptr<Clip> stream(const std::string& path) = 0;

    /// Starts a clip and returns its channel, or -1 when all are busy.
    virtual int play(const Clip& clip, double volume, bool loop) = 0;
    virtual void volume(int channel, double volume) = 0;
    virtual void pause(int channel, bool paused) = 0;
    virtual void stop(int channel) = 0;
};

/// One sound of a player, by its id. It plays at most once at a time.
class Sound final : public Animation {
public:
    Sound(SoundPlayer& player, std::string path) : _player(player), _path(std::move(path)) {}

    bool playing() const { return _playing; }
    bool paused() const { return _paused; }
    void pause();
    void resume();
    void stop(); ///< without completion

    double volume() const { return _volume; }
    void volume(double value);
    void fadeTo(double volume, Seconds time);

    /// Raised when the sound has come to its end by itself.
    Signal<>& completed() { return _completed; }

    /// A new play is ignored while the last one is heard.
    void noOverlap(bool value) { _noOverlap = value; }

private:
    friend class SoundPlayer;
    bool advance(double seconds) override;
    void begin(double volume, bool loop);
    void load();
    void applyVolume();

    SoundPlayer& _player;
    std::string _path;
    std::shared_ptr<SoundDevice::Clip> _clip;
    Signal<> _completed;
    double _volume = 1;
    double _elapsed = 0;
    int _channel = -1;
    bool _loop = false;
    bool _playing = false;
    bool _paused = false;
    bool _noOverlap = false;
    bool _loading = false;
    bool _startWhenLoaded = false;
};

namespace prop {
inline constexpr Property volume =
    property<Sound>([](Sound& s) { return s.volume(); }, [](Sound& s, double v) { s.volume(v); });
}

/// Plays sounds by id, all under one mute switch. Muted sounds go on unheard.
class SoundPlayer {
public:
    /// Short sounds are decoded at once in the background; music while it plays, since it is large.
    enum Keeping { decoded, streamed };
    explicit SoundPlayer(Keeping keeping = decoded) : _keeping(keeping) {}
    ~SoundPlayer() { removeAll(); }
    SoundPlayer(const SoundPlayer&) = delete;

    /// Gives a file an id. A sound that had it before ends.
    void load(const std::string& id, const std::string& path);

    /// The sound of an id, or null.
    Sound* get(const std::string& id) const;

    /// Plays a sound from its start. Returns whether it really starts: not before its file is decoded, unless it is
    /// streamed.
    bool play(const std::string& id, double volume = 1, bool loop = false);

    void stopAll();
    void pauseAll();
    void resumeAll();
    void removeAll();

    bool muted() const { return _muted; }
    void muted(bool value);

private:
    friend class Sound;
    std::map<std::string, Ref<Sound>> _sounds;
    Keeping _keeping;
    bool _muted = false;
};

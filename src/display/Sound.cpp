/*
 * Keeps sounds by id and plays them through the sound device, keeping time on its own. A play
 * either begins at once with a clip that is there, or leaves its volume, loop and a start flag for
 * the background load to find when it finishes. After that the animation clock advances the sound
 * and ends it after the clip's length, even if the device had no free channel. A streamed sound
 * gives its clip up whenever it stops, so its next play loads again.
 */
#include "display/Sound.h"

#include "base/Background.h"
#include "base/Trace.h"

#include <algorithm>

void Sound::load()
{
    if (_clip || _loading) return;
    _loading = true;
    struct Decoded {
        std::shared_ptr<SoundDevice::Clip> clip;
        std::string error;
    };
    // The job gets copies of the path and the mode, and turns an exception into a text, so it
    // touches no member of the sound. The members change only in the second function.
    background<Decoded>(
        this,
        [path = _path, streams = _player._keeping == SoundPlayer::streamed]() -> Decoded {
            auto& device = SoundDevice::instance();
            try {
                return {streams ? device.stream(path) : device.decode(path), {}};
            }
            catch (const std::exception& error) {
                return {nullptr, error.what()};
            }
        },
        [this](Decoded& decoded) {
            _loading = false;
            _clip = decoded.clip;
            if (!_clip) trace(decoded.error);
            // The flag is used up here, so one request starts the sound once, with the volume and
            // loop that play() stored last.
            if (_clip && std::exchange(_startWhenLoaded, false)) begin(_volume, _loop);
        });
}

void Sound::begin(double volume, bool loop)
{
    if (_channel >= 0) SoundDevice::instance().stop(_channel);
    _volume = volume;
    _loop = loop;
    _elapsed = 0;
    _playing = true;
    _channel = SoundDevice::instance().play(*_clip, _player.muted() ? 0 : _volume, loop);
    // A pause may have come while the file was still loading; the new channel has to take it over.
    if (_paused && _channel >= 0) SoundDevice::instance().pause(_channel, true);
    AnimationClock::stage().add(this);
}

// Time is counted here and not asked of the device. With a clip of 1.5 seconds and steps of 0.5,
// the third step reaches 1.5, which is no longer less, and the sound ends.
bool Sound::advance(double seconds)
{
    if (!_playing) return false;
    if (_paused) return true;
    _elapsed += seconds;
    if (_loop || _elapsed < _clip->seconds) return true;
    // Stopping comes before the signal, so a listener that plays the sound again is not refused by
    // _noOverlap, and its new start is not undone.
    stop();
    _completed.dispatch();
    return _playing; // a listener may have started it again
}

void Sound::pause()
{
    // A sound that waits for its file can be paused too; begin() then starts it silent.
    if (_paused || !(_playing || _startWhenLoaded)) return;
    _paused = true;
    if (_channel >= 0) SoundDevice::instance().pause(_channel, true);
}

void Sound::resume()
{
    if (!std::exchange(_paused, false)) return;
    if (_channel >= 0) SoundDevice::instance().pause(_channel, false);
}

void Sound::stop()
{
    // Cleared before the check of _playing, so that a sound still loading does not start after it
    // was stopped.
    _startWhenLoaded = false;
    _paused = false;
    stopTweens(this);
    if (!std::exchange(_playing, false)) return;
    if (_channel >= 0) SoundDevice::instance().stop(std::exchange(_channel, -1));
    // Without its clip a streamed sound counts as not loaded, which sends the next play() through
    // load().
    if (_player._keeping == SoundPlayer::streamed) _clip = nullptr;
}

void Sound::volume(double value)
{
    _volume = std::clamp(value, 0.0, 1.0);
    applyVolume();
}

// Muting sends 0 to the device but leaves _volume alone, so a sound at 0.6 returns to 0.6 when the
// mute is lifted.
void Sound::applyVolume()
{
    if (_channel >= 0) SoundDevice::instance().volume(_channel, _player.muted() ? 0 : _volume);
}

void Sound::fadeTo(double volume, Seconds time)
{
    tween(this, time).to(prop::volume, volume).ease(ease::linear);
}

void SoundPlayer::load(const std::string& id, const std::string& path)
{
    const auto sound = make<Sound>(*this, path);
    if (const auto old = std::exchange(_sounds[id], sound)) {
        old->stop();
        old->destroy();
    }
    if (_keeping == decoded) sound->load();
}

Sound* SoundPlayer::get(const std::string& id) const
{
    const auto found = _sounds.find(id);
    return found == _sounds.end() ? nullptr : found->second.get();
}

bool SoundPlayer::play(const std::string& id, double volume, bool loop)
{
    Sound* sound = get(id);
    if (!sound || (sound->_noOverlap && sound->playing())) return false;
    if (sound->_clip) {
        sound->stop();
        // Asked again because stop() drops the clip of a streamed sound that was playing.
        if (sound->_clip) {
            sound->begin(volume, loop);
            return true;
        }
    }
    // A decoded sound that is not ready is refused, not started late.
    if (_keeping == decoded) return false;
    sound->_volume = volume;
    sound->_loop = loop;
    sound->_startWhenLoaded = true;
    // If a load is already under way this does nothing, and the running one finds the values just
    // stored.
    sound->load();
    return true;
}

void SoundPlayer::stopAll()
{
    for (const auto& [id, sound] : _sounds) sound->stop();
}

void SoundPlayer::pauseAll()
{
    for (const auto& [id, sound] : _sounds) sound->pause();
}

void SoundPlayer::resumeAll()
{
    for (const auto& [id, sound] : _sounds) sound->resume();
}

void SoundPlayer::removeAll()
{
    // The map is emptied first; the exchanged copy holds the sounds until the loop is over.
    for (const auto& [id, sound] : std::exchange(_sounds, {})) {
        sound->stop();
        sound->destroy();
    }
}

void SoundPlayer::muted(bool value)
{
    _muted = value;
    for (const auto& [id, sound] : _sounds) sound->applyVolume();
}

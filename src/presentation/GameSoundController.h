#pragma once

/// The player's two sound switches. They are kept on the device.
class GameSoundController {
public:
    static GameSoundController& getInstance();

    /// Music goes on unheard while it is off.
    bool bgmEnable() const { return _bgmEnable; }
    void bgmEnable(bool value);

    bool sfxEnable() const { return _sfxEnable; }
    void sfxEnable(bool value);

    /// For a game that leaves the screen, and comes back.
    void stopBGM();
    void resumeBGM();

private:
    GameSoundController();

    bool _bgmEnable;
    bool _sfxEnable;
};

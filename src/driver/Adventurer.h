#pragma once

#include "base/Settings.h"
#include "driver/BattlePlayer.h"
#include "driver/BattleWatch.h"

#include <random>

/// Whether a battle is on the screen, also while it loads or fades.
bool inBattle();

/// Plays quest after quest, hastily and with all the bad luck there is: taps skills and menus at any moment, looks
/// away, and finds that pictures are missing, that the graphics are lost, that the line breaks. No battle may mind.
class Adventurer {
public:
    struct World {
        std::function<void(Seconds time, bool waitsForLoads)> pass;
        std::function<void(const std::string& path)> askServer; ///< for a trial
        std::function<void(const std::string& wanted)> tap;
        std::function<void()> signIn;
    };

    Adventurer(Application& application, unsigned seed, World world);
    ~Adventurer();

    /// Throws what goes wrong, and what a battle waits for when it stands still.
    void play(Seconds time);

    /// What became of the battles.
    std::string story() const;

private:
    void pass(Seconds time);
    void fight();
    void walk();
    void beginQuest();
    void suffer();
    void hideFiles(bool hidden);
    void tapAnything();
    bool tapIfThere(const std::string& wanted);
    void tapAt(Point point);
    bool chance(double share) { return within(0, 1) < share; }
    double within(double low, double high) { return std::uniform_real_distribution(low, high)(_random); }
    int below(int limit) { return std::uniform_int_distribution(0, limit - 1)(_random); }

    Application& _application;
    const World _world;
    std::mt19937 _random;
    BattleWatch _watch;
    Seconds _played{};
    const std::string _assets = settings::asset(".").string();
    const Ref<Object> _life = make<Object>();
    bool _inQuest = false;
    int _quests = 0, _victories = 0, _losses = 0;
};

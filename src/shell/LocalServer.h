#pragma once

#include "base/Timer.h"

#include <string>

/// The game's own server on this machine, for whoever names no other. It is a program of its own, is started again when
/// it dies, and ends with the game.
class LocalServer : public Object {
public:
    /// Starts the program, which stands beside the game's own, and waits until it listens. Another game may keep it
    /// waiting for the accounts, so it lets the window live on meanwhile. Throws when the program doesn't listen.
    explicit LocalServer(const std::function<void()>& meanwhile, std::string program = besideTheGame());
    ~LocalServer() override;

    /// Where it listens; the same after every start.
    const std::string& address() const { return _address; }
    int process() const { return _process; }

private:
    static std::string besideTheGame();

    void start(const std::string& port);

    /// Waits for the first line that the program writes: its address. Empty when it ends without one.
    std::string readAddress(const std::function<void()>& meanwhile) const;
    void stop();
    void watch();

    const std::string _program;
    int _process = 0;
    int _lifeline = -1; ///< the server ends when this closes, also when the game is killed
    int _output = -1;
    std::string _address;
    Timer _watch{1s, this, [this] { watch(); }};
};

#pragma once

#include "base/Xml.h"

#include <chrono>
#include <httplib.h>
#include <map>
#include <random>

/// A game that plays against the server as the real one does: with pauses, and sending a request again under the same
/// name when no answer comes.
class Guest {
public:
    using Texts = std::map<std::string, std::string>;

    Guest(int number, int port, std::chrono::milliseconds pause);

    /// Registers, signs in and chooses a character.
    void arrive();

    /// Goes once through what a player does between two battles, and wins one.
    void play();

    /// Whether the account holds what the answers said.
    bool ownsWhatItWasPromised();

    std::vector<double> times; ///< milliseconds to each answer
    std::vector<double> loginTimes;
    int failures = 0; ///< requests without an answer, or with one that makes no sense
    int refusals = 0;

private:
    std::string ask(const std::string& path, Texts parameters);
    std::string sendForm(const std::string& path, const Texts& parameters);
    void rest();

    const std::string _name;
    const std::chrono::milliseconds _pause;
    httplib::Client _line;
    std::minstd_rand _chance;
    std::string _token;
    int _coins = 0; ///< as the answers add up
    int _requests = 0;
};

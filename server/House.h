#pragma once

#include "server/Captchas.h"
#include "server/Database.h"
#include "server/LoginLocks.h"
#include "server/Pace.h"
#include "server/Seal.h"

#include <filesystem>

/// What all requests share.
struct House {
    struct Setup {
        std::filesystem::path store;  ///< the file that keeps everything
        std::filesystem::path assets; ///< the made files of the game
        std::string captcha = {};     ///< what every captcha shows; empty for letters by chance
        std::string gameMaster = {};  ///< the e-mail whose account becomes a game master's
        std::string socialToken = {}; ///< the only access token of a social network that counts
        int pace = 0;                 ///< how often each player may ask in a second; 0 for any number
        bool stepped = false;         ///< games in stepped time play here, and win battles faster than anybody can
    };

    explicit House(Setup setup);

    const Setup setup;
    Database db;
    Captchas captchas;
    Pace pace;
    LoginLocks loginLocks;
    Seal seal;
};

#pragma once

#include "server/operations/Operations.h"

#include <map>
#include <variant>

/// An operation of the game server: a path, who may ask for it, and the function that answers.
struct Route {
    /// Who may ask.
    enum Asker {
        account, ///< anybody signed in
        player,  ///< once they have a character
        gameMaster,
    };

    std::variant<Element (*)(Call&), Value (*)(Call&)> answer;
    Asker asker = player;

    /// A repeated request gets the first answer again. Not needed where a repeat is harmless, as for questions.
    bool answersOnce = false;
};

/// An operation that comes before the login.
using OpenRoute = std::variant<Element (*)(const Request&, House&), Value (*)(const Request&, House&)>;

extern const std::map<std::string_view, Route> routes;
extern const std::map<std::string_view, OpenRoute> openRoutes;

#pragma once

#include "base/Command.h"
#include "base/Value.h"
#include "model/UserData.h"

// What any screen may ask of the application.

/// Shows another module in the place of the current one.
struct ChangeModuleCommand : Command {
    explicit ChangeModuleCommand(std::string_view module, Value variable = {}) :
        module(module), variable(std::move(variable))
    {
    }
    std::string module; ///< a name of Module
    Value variable;     ///< the menu's page to open; or, for the login, {isLostContext: true} to switch without fades
};

/// A player has logged in, at least with a token and a login type.
struct LoginCompletedCommand : Command {
    explicit LoginCompletedCommand(Ref<UserData> user) : user(std::move(user)) {}
    Ref<UserData> user;
};

/// Ends the login and tells the player why.
struct LogoutCommand : Command {
    explicit LogoutCommand(Object* sender, std::string reason = "") : sender(sender), reason(std::move(reason)) {}
    Ref<Object> sender; ///< the login screen shows the reason itself
    std::string reason;
};

struct LoginErrorCommand : Command {
    explicit LoginErrorCommand(std::string message) : message(std::move(message)) {}
    std::string message;
};

/// Sees to it that the player's record is the server's. The menu does so; UserData::inDoubt says until then that it may
/// not be.
struct CheckPlayerCommand : Command {};

/// A request to the server has failed. Only debug builds listen.
struct APIErrorLogCommand : Command {
    APIErrorLogCommand(Object* sender, std::string errorMessage, std::string data) :
        sender(sender), errorMessage(std::move(errorMessage)), data(std::move(data))
    {
    }
    Ref<Object> sender;
    std::string errorMessage;
    std::string data; ///< the reply, if any came
};

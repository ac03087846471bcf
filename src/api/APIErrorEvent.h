#pragma once

#include <string>

/// What a request tells when it fails.
struct APIErrorEvent {
    std::string errorMessage; ///< for the player to read
    int code = 0;
};

/// The codes that have a meaning of their own; all others are only told.
namespace APIErrorCode {
inline constexpr int ERROR = 0;
inline constexpr int VARIABLE_ERROR = 100;
inline constexpr int SESSION_ERROR = 200; ///< the server does not know the login any more
inline constexpr int SERVER_ERROR = 500;
inline constexpr int BATTLE_OVER = 341; ///< the server has forgotten a battle and won't take its victory any more
inline constexpr int ALREADY_FRIENDS = 352;
inline constexpr int BAD_RECEIPT = 360; ///< a purchase that the server will never credit
inline constexpr int REFUSED = 666;     ///< a JSON reply with an error text
}

namespace APIMessage {
inline constexpr auto SERVER_ERROR_WRONG_XML_FOTMAT = "Server Error, wrong XML Format.";
inline constexpr auto SERVER_ERROR = "Server Error, please try again.";
inline constexpr auto CANNOT_CONNECT = "Can't connect to server, please try again.";
inline constexpr auto LOGIN_TO_CONTINUE = "Please login to continue.";
inline constexpr auto DISCONNECTED = "You have been disconnected from server.";
inline constexpr auto CANNOT_LOGIN_TRYAGAIN = "Can't login to server, please try again.";
}

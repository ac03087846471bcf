#pragma once

#include "server/Database.h"

#include <string>

/// Who may play as whom. Passwords are kept as slow salted hashes, logins as hashes of their tokens.
namespace accounts {
struct Login {
    std::string token;         ///< proves the login from now on; only the player has it
    bool hasCharacter = false; ///< the player has chosen a name and an element
};

/// The name of the account that belongs to an e-mail, however that is written.
std::string ofEmail(std::string email);

// These take their time over a password, so they come without a transaction and make their own.

/// Makes an account. Throws a Refusal when the name is taken, unless this very request has taken it.
void create(Database& db, const std::string& name, const std::string& password, const std::string& request);

/// Signs a player in. Throws a Refusal when name or password are wrong.
Login signIn(Database& db, const std::string& name, const std::string& password);

/// Signs in whoever another house has vouched for. The first time makes the account.
Login signInKnown(Database& db, const std::string& name);

/// Makes a game master of the player who has this e-mail. Throws a DataError when nobody has.
void promote(Database& db, const std::string& email);

/// A player's id in the social network that vouched for them; empty for all others.
std::string networkId(Database& db, int player);

/// The player whom a token belongs to. Throws a Refusal when it belongs to nobody.
int whose(Database& db, const std::string& token);
}

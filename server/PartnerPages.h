#pragma once

#include "server/House.h"

// The pages of the partners who publish some editions of the game, for playing those without them.

/// Asks for a partner's account and leads back to the game. A new name makes an account.
Response partnerLogin(const Request& request, House& house);

/// Where that leads; the game reads its address and closes the page.
Response partnerCallback(const Request& request, House& house);

/// Lets a player choose a pack of gems and pay. No money changes hands here.
Response payment(const Request& request, House& house);

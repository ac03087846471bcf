#pragma once

#include "model/Goods.h"
#include "server/Seal.h"
#include "server/rules/Cards.h"

#include <string>
#include <vector>

/// A purchase as the store confirms it.
struct Receipt {
    std::string product;
    std::string transaction; ///< the store's own number for it
    std::string signature;
};

namespace shop {
/// Sells life_bottle, energy_bottle or bag_slot for a gem.
void buy(Player& player, const std::string& type);

/// Draws kinds of cards by the chances that the shop tells.
std::vector<int> drawKinds(const goods::Summon& summon);

/// Summons cards; the free ones once a day.
std::vector<OwnedCard> draw(Database& db, Player& player, const std::string& type);

/// Sells a pack, as the platform's store does where there is one.
Receipt sellPack(const Seal& seal, const std::string& product);

/// Credits a purchase once, however often its receipt comes.
void credit(Database& db, const Seal& seal, Player& player, const Receipt& receipt);

/// Opens a payment at a partner; its id leads to the page. Gems 0 leave the choice to the page.
std::string openPayment(Database& db, int player, const std::string& partner, int gems);

struct Payment {
    std::string id;
    std::string partner;
    int gems = 0;
    bool paid = false;
};

/// Throws a Refusal when there is no such payment.
Payment findPayment(Database& db, const std::string& id);

/// Marks a payment as paid.
void pay(Database& db, const std::string& id, int gems);

/// Hands out what was paid since the last time, and returns how many gems that were.
int collectPayments(Database& db, Player& player, const std::string& partner);
}

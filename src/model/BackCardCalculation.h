#pragma once

/// The four backs of a card that lies face down.
namespace BackCardCalculation {

/// 1 to 4 by the card's stars; 1 for a card that there isn't.
int getBackCardLeventByCardID(int cardId);
}

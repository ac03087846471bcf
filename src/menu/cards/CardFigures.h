#pragma once

#include "display/Container.h"
#include "display/TextField.h"
#include "model/UserCard.h"

/// A card's level, skill level and stats in a small space, beside another state of it.
class CardFigures : public Container {
public:
    static constexpr double panelWidth = 272;
    static constexpr std::uint32_t white = 0xFFFFFF, green = 0x5FEA79, red = 0xFF0000;

    /// Enhancing also tells the experience. Scripts find the figures by the name.
    CardFigures(const char* name, bool hasExp);

    void show(const UserCard& card);

    /// Shows a card that another one becomes, with what rises in green and what falls in red.
    void showBeside(const UserCard& card, const UserCard& present);

    void clear();

    /// Lets all but the experience jump up, one after the other.
    void pop();

    Ref<TextField> level, skillLevel, exp, HP, ATK, RCR;

private:
    Ref<TextField> addText(const char* text, double size, const Rect& place);
    Ref<TextField> addStat(Texture* plate, const char* caption, double x);
};

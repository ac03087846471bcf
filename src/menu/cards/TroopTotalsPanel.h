#pragma once

#include "display/Container.h"
#include "display/TextField.h"
#include "rules/TroopTotals.h"

/// What a troop adds up to: life, recovery, and the attack of each element. In brackets what the skills and the
/// player's element add.
class TroopTotalsPanel : public Container {
public:
    explicit TroopTotalsPanel(const TroopTotals& totals);

private:
    void addSum(const char* caption, const TroopTotals::Total& total, std::uint32_t colour, double x);
    void addAttack(std::string_view element, const TroopTotals::Total& total, std::uint32_t colour, double x);
    void addText(const std::string& text, double size, std::uint32_t colour, HAlign align, const Rect& place);
};

#pragma once

#include "battle/Done.h"
#include "display/Container.h"
#include "display/TextField.h"

/// A number that counts, grows, bounces and fades. Its place is its middle.
class AnimateImageText : public Container {
public:
    explicit AnimateImageText(const std::string& text, std::uint32_t colour = 0xFFFFFF, double size = 36,
                              const std::string& font = "BattleFont");

    void setText(const std::string& text);
    std::string text() const override { return _field->text(); }

    double value() const { return _value; }
    void value(double value); ///< shows its whole part, with separators

    /// countCombo() doesn't make it wider than that.
    double room = std::numeric_limits<double>::infinity();

    // Counting. The number stays.

    void boom(double from, double to, Done onComplete);
    void countCombo(int base, int combo, Done onComplete); ///< to what the combos make of it
    void damageOut(Done onComplete);                       ///< bursts, and can be used again

    // Moments. The text leaves by itself.

    void playerTextAttacked(double from, double to);
    void bounceOut();
    void showCombo(Done onComplete = {});
    void showAndHoldCombo(); ///< until removeHoldCombo()
    void removeHoldCombo();

    void stop();

private:
    Rect freeLanding(double aside) const;

    const Ref<TextField> _field;
    double _value = 0;
    Rect _landing; ///< where it comes down
};

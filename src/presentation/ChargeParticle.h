#pragma once

#include "presentation/FadingParticles.h"

#include <string_view>

/// A ring of an element's sparks, for a card that charges, and a short burst of them.
class ChargeParticle : public FadingParticles {
public:
    /// The number of charges makes show() longer.
    ChargeParticle(std::string_view element, int chargeTimes);

    void show();
    void shack(); ///< a single burst

    void stopParticle() { stopAndRemove(_chargeTimes * 500ms); }
    void delaystopParticle() { stopAndRemove(2s); }

private:
    int _chargeTimes;
};

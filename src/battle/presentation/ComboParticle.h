#pragma once

#include "battle/Done.h"
#include "presentation/FadingParticles.h"

/// An attack on its way to its target.
class ComboParticle : public FadingParticles {
public:
    explicit ComboParticle(std::string_view element);

    /// A plain flight.
    void to(Point place, Done onComplete, Ease ease = ease::sineOut);

    /// A blow, whose sparks burst where it lands; and a skill's, which is wider and takes longer.
    void toCard(Point place, Done onComplete);
    void toWithActive(Point place, Done onComplete);
};

#pragma once

#include "battle/Done.h"
#include "presentation/FadingParticles.h"

/// The power of matched gems on its way to a card.
class PuzzleToCardParticle : public FadingParticles {
public:
    explicit PuzzleToCardParticle(std::string_view element);

    /// Flies from where it is. It is done on arrival, and fades there.
    void to(Point place, Done onComplete);
};

#pragma once

#include "base/Timeline.h"
#include "display/Container.h"
#include "display/Image.h"
#include "display/TextField.h"

/// A card in a row of six: its picture, its badges and countdown above it, the light that sweeps over it while its
/// skill is ready. The picture, the badges and the texts lie on three layers of the row and move together.
class PlayerCard : public Object {
public:
    explicit PlayerCard(bool isLeader);
    PlayerCard* initWithImage(Ref<Image> picture, const std::string& element);

    const Ref<Container> Root_Card = make<Container>();
    const Ref<Container> Root_HUD = make<Container>();
    const Ref<Container> Root_Text = make<Container>();

    double x() const { return Root_Card->x(); }
    double y() const { return Root_Card->y(); }
    void x(double value);
    void y(double value);

    bool isMute() const { return _mute->visible(); }
    void isMute(bool value) { _mute->visible(value); }

    /// The player's cards hop upwards, the opponent's downwards. The places are those where a ready card rests.
    void jump();
    void fall();

    /// The countdown, or "R" once the skill is ready; -1 shows nothing.
    void activeTurn(int value, bool ready);

    void destroy() override;

private:
    void hop(double by, double readyY);
    void cardActive(bool on);
    void sweep();

    bool _active = false;
    double _restingY = 0; ///< where a hop began
    Ref<Timeline> _hop;
    const Ref<Image> _mute;
    const Ref<Image> _ready;
    const Ref<Container> _shine = make<Container>(); ///< a light seen through a window that moves
    TimerId _nextSweep = 0;
    Ref<TextField> _countdown;
};

namespace prop {
inline constexpr Property cardY = property<PlayerCard>([](PlayerCard& card) { return card.y(); },
                                                       [](PlayerCard& card, double value) { card.y(value); });
}

#pragma once

#include "display/Container.h"
#include "display/Image.h"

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

    bool isMute() const { return _isMute; }
    void isMute(bool value);

    void jump(); ///< the player's cards hop upwards,
    void fall(); ///< the opponent's downwards

    /// The countdown, or "R" once the skill is ready; -1 shows nothing.
    void activeTurn(int value, bool ready);

    void destroy() override;

private:
    bool _isMute = false;
};

#pragma once

#include "battle/combatants/PlayerCard.h"
#include "battle/combatants/StatusBarView.h"
#include "presentation/ImageLoader.h"

/// A troop's row of cards with the bars of life and recovery. The opponent's stands at the top of the screen.
class PlayerHeroView : public Container {
public:
    enum class Side { player, opponent };
    explicit PlayerHeroView(Side side = Side::player);
    void destroy() override;

    const Ref<StatusBarView> statusBarView;

    Ref<PlayerCard> addCards(Ref<Image> picture, int slot, const std::string& element);

    /// Tells who it is, for duels.
    void addProfileInfo(const std::string& name);

private:
    const Side _side;
    Ref<ImageLoader> _portrait;
    const Ref<Container> _profile = make<Container>();
    const Ref<Container> _cards = make<Container>();
    const Ref<Container> _hud = make<Container>();
    const Ref<Container> _texts = make<Container>();
};

#pragma once

#include "display/AssetQueue.h"
#include "menu/shop/SummonAnimationView.h"
#include "model/UserCard.h"
#include "presentation/SettingCalloutViewController.h"

/// Reveals the cards that a summoning has brought, over the whole screen. The popup presenter shows it as a plain
/// child; it ends by itself, on a black screen.
class SummonAnimationViewController final : public SettingCalloutViewController {
public:
    /// There must be a card. The type is that of the summoning: "summon_low", "summon_5_gems" or "summon_50_gems".
    SummonAnimationViewController(std::vector<Ref<UserCard>> cards, std::string type, Callback<> onComplete) :
        cards(std::move(cards)), type(std::move(type)), onCompleteFunction(std::move(onComplete))
    {
    }

    void destroy() override;

protected:
    void loadView() override;

private:
    void onAllAssetLoaded();
    std::string resultBack() const;
    SummonAnimationView::Face face(const UserCard& card) const;
    void onAnimationEnd();

    const std::vector<Ref<UserCard>> cards;
    const std::string type;
    Callback<> onCompleteFunction;
    const Ref<AssetQueue> Summon_AM = make<AssetQueue>();
    Ref<SummonAnimationView> _room;
};

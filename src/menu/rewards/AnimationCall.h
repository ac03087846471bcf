#pragma once

#include "kit/UIView.h"
#include "menu/rewards/Celebration.h"

/// The celebrations that play over the menu's pages. Nothing else takes touches meanwhile. Each runs its full length,
/// unless another one or the end of the menu cuts it short; at its end its function is called, once.
///
///     AnimationCall::getInstance()->playAnimation(AnimationCall::GETITEM, "gem", {"gem"}, {5}, {this, [this] {
///     close(); }});
class AnimationCall final : public UIView {
public:
    /// The one overlay. The menu puts it among the popups; what plays lies over them.
    static AnimationCall* getInstance();

    // What is celebrated.
    static constexpr std::string_view GETITEM = "getitem";
    static constexpr std::string_view GETCARD = "getcard"; ///< the item's kind is the card's id
    static constexpr std::string_view ENHANCE = "enhance"; ///< the item's kind is one of the four below
    static constexpr std::string_view EVOLVE = "evolve";
    static constexpr std::string_view SERIES_CLEAR = "seriesclear";
    static constexpr std::string_view EPISODE_CLEAR = "episodeclear";
    static constexpr std::string_view LEVEL_UP = "levelup";

    static constexpr std::string_view CARD_150 = "card150"; ///< extra experience
    static constexpr std::string_view CARD_LEVEL_MAX = "cardlevelmax";
    static constexpr std::string_view CARD_SKILL_UP = "cardskillup";
    static constexpr std::string_view CARD_SKILL_MAX = "cardskillmax";

    // Kinds of items.
    static constexpr std::string_view FRIEND_POINT = "friend point";
    static constexpr std::string_view FRAGMENT = "fragment";
    static constexpr std::string_view EXP = "experience";
    static constexpr std::string_view COIN = "coin";
    static constexpr std::string_view BAGSLOT = "card space";
    static constexpr std::string_view ENERGYBOTTLE = "energy bottle";
    static constexpr std::string_view LIFEBOTTLE = "life bottle";
    static constexpr std::string_view GEM = "gem";
    static constexpr std::string_view CARD = "card";
    static constexpr std::string_view COST = "cost";
    static constexpr std::string_view ENERGY = "energy";

    using Kinds = std::vector<std::string>;
    using Amounts = std::vector<int>;

    /// Plays what the type says. The text names the item of a single gift; a clear lists all kinds with their amounts.
    void playAnimation(std::string_view animateType, const std::string& itemText, const Kinds& itemtype,
                       const Amounts& itemvalue, Callback<> onComplete = {});

    /// An amount of -1 stands for experience that isn't counted.
    void playGetItemAnimation(const std::string& gifttext, std::string_view type, int value,
                              Callback<> onComplete = {});
    void playGetCardAnimation(int cardid, Callback<> onComplete = {});
    void playClearAnimation(std::string_view type, const Kinds& item, const Amounts& value, Callback<> onComplete = {});

    /// A new level of the player, with the limits that have risen.
    void playLevelUp(int before, int level, Callback<> onComplete = {});
    void playEnhanceSpacielAnimation(std::string_view type, Callback<> onComplete = {});

    /// Up to five cards whirl into the main card. They come by slot; an empty slot has none.
    void playEnhanceAnimation(Ref<Texture> mainCardTex, const std::vector<Ref<Texture>>& enhancerTex,
                              Callback<> onComplete = {});

    /// The slaves whirl into the main card, which becomes the result. The pictures of these two cards end with it.
    void playEvolveAnimation(Ref<Texture> mainCardTex, Ref<Texture> resultCardTex,
                             const std::vector<Ref<Texture>>& slaveTex, Callback<> onComplete = {});

protected:
    void layoutSubviews() override;
    void notifyStage(bool added) override;

private:
    AnimationCall();
    friend Ref<AnimationCall> make<AnimationCall>();

    void play(Ref<Celebration> celebration, Callback<> onComplete);
    void finish();
    void showAllSprite();
    void hideAllSprite() { _dim->visible(false); }
    void clearTempSprite();

    Ref<Quad> _dim;
    Ref<Celebration> _celebration;
    Callback<> _onComplete;
};

#pragma once

#include "display/TextField.h"
#include "kit/UIImageButton.h"
#include "kit/UIView.h"
#include "presentation/TouchComposerWithSound.h"

/// What the shop sells: a row of goods with what the player owns of them, and below it the kinds of summoning, which a
/// finger slides sideways.
class ShopView final : public UIView {
public:
    static constexpr int MAX_TYPE_SUMMON = 3;

    UIView* initWithFrame(CGRect frame) override;

    /// Adds the next of the goods.
    Ref<TouchComposerWithSound> addButtonWithIcon(Texture* icon, const std::string& name);

    /// Adds the picture of a summoning at its place on the strip; the touch is that of its summon button.
    Ref<TouchComposerWithSound> addSlideButton(const Bitmap& picture, const std::string& title, int summonID);

    void updateGem();
    void updateLifeBottle();
    void updateEnergyBottle();
    void updateBag();

private:
    static constexpr double summonGap = 450; ///< from one picture to the next

    Ref<TextField> addText(const std::string& text, double size, const Rect& place, std::uint32_t colour);
    void addStatusTexts();
    void slide(const Touch& touch, int summonID);
    void settle();
    void showChances();

    const Ref<Container> root_slide = make<Container>();
    std::array<Ref<UIImageButton>, MAX_TYPE_SUMMON> summonBTNList;
    int currentSummonID = 0;
    int _buttonCount = 0;
    std::optional<Point> _grip; ///< where on the page a finger holds the strip
    double _heldAt = 0;         ///< where the strip was then

    Ref<TextField> gemText, lifebottleText, energybottleText, bagText;
    Ref<Container> _chances;
};

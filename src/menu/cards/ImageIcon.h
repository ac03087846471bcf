#pragma once

#include "display/Image.h"
#include "display/TextField.h"
#include "presentation/TouchComposerWithSound.h"

/// One place of a card grid: a picture with a short text under it, and the marks that a page puts on it.
///
///     const auto icon = make<ImageIcon>(Cardasset::getTextureByID(id), "Lv. 12");
///     icon->initAsTouchAbleObject()->touch->clickNext(this, [=, this] { open(card); });
///     grid->addImageCardWithText(icon);
///
/// It is no node itself: the grid lays all pieces of a kind into one layer, so that they are drawn together.
class ImageIcon : public Object {
public:
    static constexpr double size = 100;

    ImageIcon(Ref<Texture> picture, const std::string& text);

    /// Makes the picture a button.
    ImageIcon* initAsTouchAbleObject();

    /// What updateIconStatus() marks a card as.
    static constexpr std::string_view USED = "Used"; ///< in a slot of the troop; comes before the icon joins its grid
    static constexpr std::string_view OVER_COST = "Over Cost";
    void updateIconStatus(std::string_view status, bool isFilter = false, int troopSlot = 0);

    /// A darkened icon is one that is chosen, or that can't be.
    bool Dim() const { return _isDim; }
    void Dim(bool value);

    /// Whether the icon is drawn. Its grid decides.
    void show() { shown(true); }
    void hide() { shown(false); }

    double x() const { return cardImage->x(); }
    double y() const { return cardImage->y(); }
    void moveTo(double x, double y);

    void destroy() override;

    const Ref<Image> cardImage;
    const Ref<TextField> lvText;
    const Ref<Quad> DimQuad;
    const Ref<Image> DisableImg; ///< says that the card costs too much
    Ref<Image> troopIcon;
    Ref<TouchComposerWithSound> touch;

private:
    void shown(bool value);

    bool _isDim = false;
};

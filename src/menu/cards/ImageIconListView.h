#pragma once

#include "menu/cards/BaseCardView.h"
#include "menu/cards/ImageIcon.h"

/// A grid of card icons. However many there are, only those near the visible area are drawn.
class ImageIconListView : public BaseCardView {
public:
    /// Gives an icon the next place.
    void addImageCardWithText(Ref<ImageIcon> icon);

    /// Empties the grid.
    void clearCard() override;

    void destroy() override;

protected:
    void showItemInArea() override;
    void layoutSubviews() override;

    std::vector<Ref<ImageIcon>> imageCard; ///< by place; once laid out, cards before empty slots

private:
    void orderByKind();

    // From the lowest to the highest.
    const Ref<Container> _pictures = addContent(make<Container>());
    const Ref<Container> _texts = addContent(make<Container>());
    const Ref<Container> _dims = addContent(make<Container>());
    const Ref<Container> _troopMarks = addContent(make<Container>());
    const Ref<Container> _costBars = addContent(make<Container>());
};

#pragma once

#include "api/FightingPartnerData.h"
#include "display/TextPicture.h"
#include "presentation/ImageLoaders.h"
#include "presentation/MenuItemView.h"

/// Another player as a row of a list, with the card that they bring along.
class SelectCompanionItemView : public MenuItemView {
public:
    explicit SelectCompanionItemView(const FightingPartnerData& player);
    void destroy() override;

    /// The card's picture.
    const Ref<Image> card;

private:
    void write(const std::string& text, const std::string& font, double size, HAlign align, const Rect& place);

    const Ref<Container> _plate = make<Container>();
    const Ref<ImageLoaders> _pictures = make<ImageLoaders>();
};

#include "display/Image.h"
#include "gallery/GalleryPage.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/ImageText.h"
#include "presentation/StyledLabel.h"

namespace {
void fill(Container& page)
{
    const auto& words = WordDataManager::WordCode;
    page.addChild(make<Image>(Bigasset::bg_popup_3slide))->height(300);
    page.addChild(make<Image>(Bigasset::bar_red_long))->y(320);
    double y = 20;
    for (const auto style : {StyledLabel::STYLE_KOZUKA_BROWN, StyledLabel::STYLE_TRAJANPRO_BROWN,
                             StyledLabel::STYLE_TROJANPRO_WHITE, StyledLabel::STYLE_KOZUKA_H_DROPSHADOW}) {
        const auto label = page.addChild(make<StyledLabel>(words.weeklyranking + " 12", 0.8, style));
        label->moveTo(20, y);
        const auto small = page.addChild(make<StyledLabel>("", 1, style, 0, 0, 0));
        small->setText("1234567", 100, true);
        small->setAlignToRight();
        small->moveTo(540, y);
        y += style == StyledLabel::STYLE_TRAJANPRO_BROWN ? 200 : 60;
    }
    const auto plain = page.addChild(make<ImageText>("ImageText", ImageText::HELVETICA_FONT, 30, 0xFFD070));
    plain->setAlignCenter(0, 640);
    plain->y(440);
}

const GalleryPage headings("Headings", fill);
}

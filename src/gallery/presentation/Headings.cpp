#include "display/Image.h"
#include "gallery/GalleryPage.h"
#include "model/WordDataManager.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"
#include "presentation/ImageText.h"
#include "presentation/StyledLabel.h"

namespace {
void fill(Container& page)
{
    double y = 0;
    const auto add = [&](StyledLabel::Style style, Texture* ground) {
        const auto plate = page.addChild(make<Image>(ground));
        plate->moveTo(40, y);
        plate->height(60);
        page.addChild(make<StyledLabel>(WordDataManager::WordCode.weeklyranking, 0.8, style))->moveTo(70, y + 10);
        const auto fitted = page.addChild(make<StyledLabel>("", 1, style));
        fitted->setText("1234567", 110, true);
        fitted->setAlignToRight();
        fitted->moveTo(570, y + 12);
        y += 80;
    };
    add(StyledLabel::STYLE_KOZUKA_BROWN, Bigasset::bg_popup_3slide);
    add(StyledLabel::STYLE_TRAJANPRO_BROWN, Bigasset::bg_popup_3slide);
    add(StyledLabel::STYLE_TROJANPRO_WHITE, Bigasset::bar_red_long);
    add(StyledLabel::STYLE_KOZUKA_H_DROPSHADOW, Bigasset::bar_red_long);
    ArdentideUtil::CreateBattleFont();
    ArdentideUtil::CreateKozukaBrownFont();
    page.removedFromStage().add(&page, [] {
        ArdentideUtil::ClearBattleFont();
        ArdentideUtil::ClearKozukaBrownFont();
    });
    for (const char* font : {"Futura", "BattleFont", "KozukaBrown"}) {
        page.addChild(make<Quad>(560, 100, 0xB0A080))->moveTo(40, y);
        const auto sample = page.addChild(
            make<TextField>(560, 100, "#42 #* 1,234,567 +50% -8/10\nMystic Mountain x2.5", font, 34, 0xFFFFFF));
        sample->moveTo(40, y);
        y += 110;
    }
    const auto plain = page.addChild(make<ImageText>("Device font", ImageText::HELVETICA_FONT, 30, 0xFFD070));
    plain->setAlignCenter(0, 640);
    plain->y(y);
}

const GalleryPage headings("Headings", fill);
}

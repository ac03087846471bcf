#include "menu/quests/SeriesButton.h"

#include "display/TextField.h"
#include "presentation/Bigasset.h"

SeriesButton* SeriesButton::Init(int seriesID, const std::string& name, int hardLevel, bool isNew)
{
    _seriesID = seriesID;
    raiseFlag(Bigasset::series_flag, 2);
    pivot(1, fillImage->height());

    const double textX = fillImage->width() + 5;
    const auto label = caption->addChild(make<TextField>(0, 0, name, "KozukaBrown", 22, 0xFFFFFF));
    label->autoSize(AutoSize::both);
    label->hAlign(HAlign::left);
    label->vAlign(VAlign::top);
    label->x(textX);
    for (int i = 0; i < hardLevel; ++i) {
        const auto star = caption->addChild(make<Image>(Bigasset::red_star));
        star->moveTo(textX + i * star->width(), label->height() + 5);
    }
    if (isNew) addNewTag(-5, -0.75 * Bigasset::tag_new->height() - 5, 0.75s);
    caption->flatten();
    addTouchArea(0);
    return this;
}

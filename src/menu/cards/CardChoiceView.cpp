#include "menu/cards/CardChoiceView.h"

#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"

void CardChoiceView::addInfomationBar(Texture* icon, const std::string& chosen)
{
    constexpr double height = 56, lineHeight = 34; // no room for a second line
    const double y = frame().height - height + 6;  // the last row's texts stay in view
    const auto bar = addChild(make<Image>(Bigasset::status_navigate_bar));
    bar->scaleX(-1);
    bar->moveTo(frame().width, y + (height - bar->height()) / 2);

    const auto addText = [&](double x, double width) {
        const auto field = addChild(make<TextField>(width, lineHeight, "", "Futura", 26, 0xFFFFFF));
        field->hAlign(HAlign::left);
        field->autoScale(true);
        field->moveTo(x, y + (height - lineHeight) / 2);
        return field;
    };
    double x = 160;
    if (icon) {
        const auto picture = addChild(make<Image>(icon));
        picture->moveTo(x, y + (height - picture->height()) / 2);
        x += picture->width() + 6;
    }
    _chosen = addText(x, 300 - x);
    const auto coin = addChild(make<Image>(Bigasset::battle_iconstatus_coin));
    coin->moveTo(310, y + (height - coin->height()) / 2);
    _gold = addText(348, 130);
    _gold->name("gold");
    updateTexts(chosen, "0");

    const auto ok = addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_to_left), WordDataManager::WordCode.ok,
                                               WordDataManager::CorrectFont("Kozuka"), 24, -4));
    ok->name("ok");
    ok->moveTo(frame().width - ok->width(), y);
    okTouch = make<TouchComposerWithSound>(ok)->initAsAlphaButtonWithSound();
}

void CardChoiceView::updateTexts(const std::string& chosen, const std::string& gold)
{
    _chosen->text(chosen);
    _gold->text(gold);
}

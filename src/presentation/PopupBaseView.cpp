#include "presentation/PopupBaseView.h"

#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

namespace {
Ref<ButtonLabel> button(Texture* picture, const std::string& text, const char* name)
{
    const auto button = make<ButtonLabel>(make<Image>(picture), text, WordDataManager::CorrectFont("Kozuka"), 24);
    button->name(name);
    return button;
}
}

BG9Slide* PopupBaseView::addBg(double height, double frameWidth, Ref<Image> icon, BG9Slide::Border type, bool isQuad,
                               double y)
{
    bg = addChild(make<BG9Slide>(height, std::move(icon), type, isQuad));
    bg->moveTo((frameWidth - bg->bg_width()) / 2, y);
    return bg;
}

TextField* PopupBaseView::add1LineText(const std::string& text, double viewWidth, double y)
{
    const auto label = addChild(make<TextField>(500, 200, text, WordDataManager::CorrectFont("Kozuka"), 24, darkBrown));
    label->autoScale(true);
    label->touchable(false); // its box reaches over what stands near
    label->moveTo(viewWidth / 2 - 250, y + 35 - 100);
    return label;
}

void PopupBaseView::add1Button(Ref<ButtonLabel> button, double viewWidth, double y)
{
    addChild(button)->moveTo((viewWidth - button->width()) / 2, y);
}

void PopupBaseView::add2Button(Ref<ButtonLabel> first, Ref<ButtonLabel> second, double viewWidth, double y)
{
    addChild(first)->moveTo(viewWidth / 2 - first->width() - 10, y);
    addChild(second)->moveTo(viewWidth / 2 + 10, y);
}

Ref<ButtonLabel> PopupBaseView::redButton(const std::string& text)
{
    return button(Bigasset::btn_red_withborder, text, "ok");
}

Ref<ButtonLabel> PopupBaseView::yellowButton(const std::string& text)
{
    return button(Bigasset::btn_yellow, text, "cancel");
}

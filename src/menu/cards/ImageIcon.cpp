#include "menu/cards/ImageIcon.h"

#include "base/Text.h"
#include "presentation/ArdentideUtil.h"
#include "presentation/Bigasset.h"

namespace {
/// The font of icons has a sign for "Lv. " and one for the highest level.
std::string withSigns(std::string_view text)
{
    constexpr std::string_view level = "Lv. ";
    if (text == "Lv. MAX") return "*";
    const auto place = text.find(level);
    if (place == text.npos) return ArdentideUtil::addCommaOnText(text);
    return ArdentideUtil::addCommaOnText(str(text.substr(0, place), '#', text.substr(place + level.size())));
}
}

ImageIcon::ImageIcon(Ref<Texture> picture, const std::string& text) :
    cardImage(make<Image>(std::move(picture))),
    lvText(make<TextField>(70, 22, withSigns(text), "Futura", 24, 0xFFFFFF)), DimQuad(make<Quad>(size, size, 0x000000)),
    DisableImg(make<Image>(Bigasset::icon_costbar))
{
    cardImage->width(size);
    cardImage->height(size);
    lvText->hAlign(HAlign::right);
    lvText->vAlign(VAlign::bottom);
    lvText->autoScale(true);
    DimQuad->alpha(0.5);
    for (Node* mark : {static_cast<Node*>(DimQuad), static_cast<Node*>(DisableImg)}) {
        mark->touchable(false);
        mark->visible(false);
    }
}

ImageIcon* ImageIcon::initAsTouchAbleObject()
{
    touch = make<TouchComposerWithSound>(cardImage)->initAsAlphaButtonWithSound();
    return this;
}

void ImageIcon::updateIconStatus(std::string_view status, bool isFilter, int troopSlot)
{
    if (status == USED) troopIcon = ArdentideUtil::getTroopIconByIndex(troopSlot);
    if (status == OVER_COST) DisableImg->visible(true);
    if (isFilter) Dim(true);
}

void ImageIcon::Dim(bool value)
{
    _isDim = value;
    DimQuad->visible(value);
}

void ImageIcon::shown(bool value)
{
    cardImage->visible(value);
    lvText->visible(value);
    DimQuad->visible(value && _isDim);
}

void ImageIcon::moveTo(double x, double y)
{
    cardImage->moveTo(x, y);
    lvText->moveTo(x + 30, y + size);
    DimQuad->moveTo(x, y);
    DisableImg->moveTo(x, y + (size - DisableImg->height()) / 2);
    if (troopIcon) troopIcon->moveTo(x, y + size + 3);
}

void ImageIcon::destroy()
{
    if (ended()) return;
    if (touch) touch->destroy();
    for (Node* piece : std::initializer_list<Node*>{cardImage, lvText, DimQuad, DisableImg, troopIcon})
        if (piece) piece->destroy();
    Object::destroy();
}

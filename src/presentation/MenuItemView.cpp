#include "presentation/MenuItemView.h"

#include "display/TextField.h"
#include "kit/UIViewHelper.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"

namespace {
constexpr double pageWidth = 640;
}

MenuItemView* MenuItemView::initAsTextLabelMenuItem(const std::string& label, Ref<Texture> iconTexture,
                                                    Background BgColor)
{
    const auto text = make<TextField>(400, 90, label, WordDataManager::CorrectFont("Kozuka"), 22, 0xFFFFFF);
    displayView = text;
    if (iconTexture) {
        initIconBackground(make<Image>(iconTexture), BgColor);
        leftElementByLeftPadding(*text, withIconLeftPadding);
    }
    else {
        initDefaultBackground();
        centerElementByLeftPadding(*text, 0);
        text->x(pageWidth / 2);
    }
    addChild(text);
    touchable(true);
    return this;
}

void MenuItemView::addBar(Ref<Texture> bar)
{
    background = addChild(make<Image>(bar));
    background->x((pageWidth - background->width()) / 2);
}

void MenuItemView::initDefaultBackground()
{
    addBar(Bigasset::list_menu_A);
}

void MenuItemView::initIconBackground(Ref<Node> icon, Background BgColor)
{
    addBar(BgColor == BG_LIST_TYPE_A ? Bigasset::list_menu_A : Bigasset::list_menu_B);
    const auto flag = addChild(make<Image>(Bigasset::iconbg_flag));
    flag->moveTo(background->x() - 3, -3);
    icon->width(80);
    icon->height(80);
    addChild(icon)->moveTo(flag->width() / 2 - 3, 3);
}

void MenuItemView::leftElementByLeftPadding(Node& element, double leftPadding)
{
    element.x(leftPadding);
    element.y((bHeight - element.height()) / 2);
    if (const auto text = dynamic_cast<TextField*>(&element)) {
        text->y(bHeight / 2 - 4);
        text->hAlign(HAlign::left);
        text->pivot(0, std::trunc(text->height() / 2));
    }
}

void MenuItemView::centerElementByLeftPadding(Node& element, double leftPadding)
{
    element.x(leftPadding + (bWidth - leftPadding - element.width()) / 2);
    element.y((bHeight - element.height()) / 2);
    if (const auto text = dynamic_cast<TextField*>(&element)) {
        text->y(bHeight / 2 - 4);
        text->hAlign(HAlign::center);
        text->pivot(std::trunc(text->width() / 2), std::trunc(text->height() / 2));
    }
}

void MenuItemView::touchable(bool value)
{
    if (value && !_touches) {
        _touches = touched().add(
            this, [this](const Touch& touch) { UIViewHelper::processTouch(*this, *touchResponder, touch); });
        touchResponder->addEventListener(UITouchEvent::TOUCH_BEGAN, this, [this] { alpha(0.6); });
        touchResponder->addEventListener(UITouchEvent::TOUCH_END, this, [this] { alpha(1); });
    }
    if (!value) {
        _touches.cut();
        if (touchResponder->touchesBegin) alpha(1); // the end of the touch doesn't reach the row any more
        touchResponder->touchesBegin = false;
        touchResponder->removeEventListener(UITouchEvent::TOUCH_BEGAN, this);
        touchResponder->removeEventListener(UITouchEvent::TOUCH_END, this);
    }
    touchResponder->dispatchEvent({value ? UITouchEvent::READY : UITouchEvent::CANCEL});
    Container::touchable(value);
}

void MenuItemView::destroy()
{
    touchResponder->destroy();
    Container::destroy();
}

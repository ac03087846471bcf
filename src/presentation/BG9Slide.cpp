#include "presentation/BG9Slide.h"

#include "presentation/Bigasset.h"

namespace {
Ref<UI9Slice> panel(UI9Slice::Type type, std::initializer_list<Texture*> pieces)
{
    std::vector<Ref<Image>> images;
    for (Texture* piece : pieces) images.push_back(make<Image>(piece));
    const auto panel = make<UI9Slice>(type);
    panel->initWithImages(std::move(images));
    return panel;
}
}

BG9Slide::BG9Slide(double height, Ref<Image> icon, Border border, bool hasQuad) :
    borlder(border), bgSprite(addChild(make<Container>()))
{
    Texture* const piece = Bigasset::bg_popup_3slide;
    bg = bgSprite->addChild(panel(UI9Slice::THREE_SCALE_VERTICAL, {piece, piece, piece}));
    bg->height(height);
    if (hasQuad) initWithQuad(150);
    if (border != NONE) {
        Texture* const above = border == WITH_JEWEL_UP     ? Bigasset::topbar_head_up
                               : border == WITH_JEWEL_DOWN ? Bigasset::topbar_head_down
                               : border == UP              ? Bigasset::topbar_up
                                                           : Bigasset::topbar_down;
        const bool overlaps = border == WITH_JEWEL_DOWN || border == DOWN;
        buttom = addChild(make<Image>(overlaps ? Bigasset::bottombar_up : Bigasset::bottombar_down));
        top = addChild(make<Image>(above));
        updateBolder();
    }
    if (icon) addChild(icon)->moveTo((bg->width() - icon->width()) / 2, -50);
}

void BG9Slide::updateBolder()
{
    switch (borlder) {
    case WITH_JEWEL_UP: top->y(-30), buttom->y(bg_height()); break;
    case WITH_JEWEL_DOWN: top->y(-34), buttom->y(bg_height() - 25); break;
    case UP: top->y(-23), buttom->y(bg_height()); break;
    case DOWN: top->y(-13), buttom->y(bg_height() - 25); break;
    case NONE: break;
    }
}

BG9Slide* BG9Slide::initWithQuad(int height, double y)
{
    using B = Bigasset;
    const auto quad = bgSprite->addChild(
        panel(UI9Slice::NINE_SCALE, {B::bg_popup_9slide_0, B::bg_popup_9slide_1, B::bg_popup_9slide_2,
                                     B::bg_popup_9slide_3, B::bg_popup_9slide_4, B::bg_popup_9slide_5,
                                     B::bg_popup_9slide_6, B::bg_popup_9slide_7, B::bg_popup_9slide_8}));
    quad->width(bg->width());
    quad->height(height);
    quad->y(y);
    return this;
}

BG9Slide* BG9Slide::initWithDoubleQuad(int height, double y)
{
    unflatten();
    for (const double x : {10, 286}) creatQuad(x, y, 264, height);
    return this;
}

void BG9Slide::creatQuad(double x, double y, double width, double height, double alpha)
{
    using B = Bigasset;
    const auto quad = bgSprite->addChild(
        panel(UI9Slice::NINE_SCALE, {B::bg_9slide_typeB_0, B::bg_9slide_typeB_1, B::bg_9slide_typeB_2,
                                     B::bg_9slide_typeB_3, B::bg_9slide_typeB_4, B::bg_9slide_typeB_5,
                                     B::bg_9slide_typeB_6, B::bg_9slide_typeB_7, B::bg_9slide_typeB_8}));
    quad->width(width);
    quad->height(height);
    quad->moveTo(x, y);
    quad->alpha(alpha);
}

#include "menu/frame/BottomMenuView.h"

#include "base/Text.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/CountBadge.h"

UIView* BottomMenuView::initWithFrame(CGRect frame)
{
    constexpr double small = 0.6, normal = 1, big = 1.7;
    myPageTouch = button("my page", 0, 5, small);
    troopTouch = button("troop", 47, 33, normal);
    manageTouch = button("cards", 143, 9, normal);
    shopTouch = button("shop", 407, 9, normal);
    socialTouch = button("social", 504, 33, normal);
    menuTouch = button("menu", 585, 5, small);
    worldTouch = button("world", 245, 22, big);

    _badge = addChild(make<Container>());
    _badge->moveTo(549, 84);
    _badge->touchable(false);
    loadTexture();
    return UIView::initWithFrame(frame);
}

Ref<TouchComposerWithSound> BottomMenuView::button(const char* name, double x, double y, double size)
{
    const auto area = addChild(make<Image>(Bigasset::btn_menudown));
    area->name(name);
    area->moveTo(x, y);
    area->scale(size);
    area->alpha(0);
    _buttons.push_back(area);
    return make<TouchComposerWithSound>(area)->initAsButtonWithBehaviorWithSound(
        this, [](Node& pressed) { pressed.alpha(0.6); }, [](Node& released) { released.alpha(0); });
}

void BottomMenuView::buttonsTouchable(bool value)
{
    for (const auto& button : _buttons) button->touchable(value);
}

void BottomMenuView::updateNumberOnSocial(int count)
{
    if (const auto old = std::exchange(_count, nullptr)) old->destroy();
    if (count <= 0) return removeParticleNotice();
    _count = _badge->addChild(make<CountBadge>(count));
    _count->moveTo(12, -45);
    _count->name(str("social ", count));
    addParticleNotice();
}

void BottomMenuView::addParticleNotice()
{
    if (_notice) return;
    _notice = make<UiParticle>("notice");
    _badge->addChildAt(_notice, 0);
    _notice->orbit(36, 36);
}

void BottomMenuView::removeParticleNotice()
{
    if (const auto notice = std::exchange(_notice, nullptr)) notice->destroy();
}

void BottomMenuView::loadTexture()
{
    if (_loader) _loader->destroy();
    _loader = make<ImageLoader>(str("spritesheet/", WordDataManager::core().language(), "/worldmenu.png"), this,
                                [this](Bitmap& picture) { show(picture); });
}

void BottomMenuView::show(const Bitmap& picture)
{
    if (_menu) _menu->destroy();
    _menu = make<Image>(Texture::fromBitmap(picture));
    addChildAt(_menu, 0);
}

#include "gallery/tavern/HeroListView.h"

#include "gallery/tavern/Pieces.h"
#include "kit/TouchComposer.h"

namespace {
constexpr double rowHeight = 96;
constexpr double footerHeight = 120;

struct HeroRow : Container {
    explicit HeroRow(const Hero& hero)
    {
        addChild(pieces::image("list_menu_A"));
        const auto sign = addChild(pieces::image("diamond_" + hero.element));
        sign->scale(0.76);
        sign->moveTo(14, 5);
        addChild(pieces::text(hero.name, {110, 0, 340, 90}, 30));
        addChild(pieces::text(str(hero.attack), {450, 0, 100, 90}, 26, 0xFFD070));
    }
};
}

UIView* HeroListView::initWithFrame(CGRect frame)
{
    background(make<UIColor>()->initWithTexture(pieces::texture("bg_app")));

    _list = addChild(make<UIScrollView>());
    _list->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    _list->autoresisingMarginBottom(footerHeight);
    _list->clipsToBounds(true);
    _list->initWithFrame({frame.width, frame.height - footerHeight});

    const auto footer = addChild(make<UIView>());
    footer->autoresizingMask = UIViewAutoresizing::FLEXIBLE_WIDTH | UIViewAutoresizing::FLEXIBLE_TOP_MARGIN;
    footer->initWithFrame({frame.width, footerHeight});
    footer->addChild(pieces::button("Hire", {221, 14}, this, [this] { hireChosen.dispatch(); }));
    return UIView::initWithFrame(frame);
}

void HeroListView::addHero(const Hero& hero)
{
    const double y = _list->numContents() * rowHeight + 6;
    const auto row = _list->addContent(make<HeroRow>(hero));
    row->moveTo(40, y);
    make<TouchComposer>(row)->initAsAlphaButton()->click(this, [this, hero] { heroChosen.dispatch(hero); });
}

#include "gallery/tavern/HeroListView.h"

#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "presentation/MenuItemView.h"
#include "presentation/TouchComposerWithSound.h"

namespace {
constexpr double rowHeight = 96;
constexpr double footerHeight = 120;
}

UIView* HeroListView::initWithFrame(CGRect frame)
{
    background(make<UIColor>()->initWithTexture(Bigasset::bg_app));

    _list = addChild(make<UIScrollView>());
    _list->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    _list->autoresisingMarginBottom(footerHeight);
    _list->clipsToBounds(true);
    _list->initWithFrame({frame.width, frame.height - footerHeight});

    const auto footer = addChild(make<UIView>());
    footer->autoresizingMask = UIViewAutoresizing::FLEXIBLE_WIDTH | UIViewAutoresizing::FLEXIBLE_TOP_MARGIN;
    footer->initWithFrame({frame.width, footerHeight});
    const auto hire = footer->addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_red), "Hire", "Kozuka", 26));
    hire->moveTo(221, 14);
    make<TouchComposerWithSound>(hire)->initAsAlphaButtonWithSound()->clickNext(this,
                                                                                [this] { hireChosen.dispatch(); });
    return UIView::initWithFrame(frame);
}

void HeroListView::addHero(const Hero& hero)
{
    const auto row = make<MenuItemView>();
    row->initAsTextLabelMenuItem(hero.name, hero.sign);
    row->touchResponder->addEventListener(UITouchEvent::TOUCH_TAB, this, [this, hero] { heroChosen.dispatch(hero); });
    row->y(_list->numContents() * rowHeight + 10);
    _list->addContent(row);
}

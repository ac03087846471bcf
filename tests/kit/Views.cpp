#include "KitTest.h"

#include "kit/UIView.h"
#include "kit/UIViewHelper.h"
#include "kit/UIWindow.h"

namespace {
using Mask = UIViewAutoresizing;

struct Views : KitTest {
    struct Counting : UIView {
        int layouts = 0;
        int fits = 0;
        void layoutSubviews() override
        {
            ++layouts;
            UIView::layoutSubviews();
        }
        void sizeThatFits() override { ++fits; }
    };

    Ref<Counting> parent = make<Counting>();
    Ref<Counting> child = make<Counting>();
};

TEST_F(Views, FollowTheirParentByMaskAndMargins)
{
    // Down one axis; the other one follows the same rules and is checked by turning the mask.
    const struct {
        unsigned mask;
        double before, after, parent, child;
        double place, length;
    } cases[] = {
        {Mask::NONE | Mask::FLEXIBLE_HEIGHT, 0, 0, 100, 30, 7, 30},
        {0, 10, 20, 100, 30, 7, 30},
        {Mask::FLEXIBLE_HEIGHT, 10, 20, 100, 30, 10, 70},
        {Mask::FLEXIBLE_HEIGHT | Mask::FLEXIBLE_TOP_MARGIN, 10, 20, 100, 30, 0, 80},
        {Mask::FLEXIBLE_HEIGHT | Mask::FLEXIBLE_BOTTOM_MARGIN, 10, 20, 100, 30, 10, 90},
        {Mask::FLEXIBLE_HEIGHT | Mask::FLEXIBLE_TOP_MARGIN | Mask::FLEXIBLE_BOTTOM_MARGIN, 10, 20, 100, 30, 10, 70},
        {Mask::FLEXIBLE_TOP_MARGIN, 10, 20, 100, 30, 50, 30},
        {Mask::FLEXIBLE_BOTTOM_MARGIN, 10, 20, 100, 30, 10, 30},
        {Mask::FLEXIBLE_TOP_MARGIN | Mask::FLEXIBLE_BOTTOM_MARGIN, 0, 0, 101, 50, 25, 50},
        {Mask::FLEXIBLE_TOP_MARGIN | Mask::FLEXIBLE_BOTTOM_MARGIN, 0, 0, 100, 120, -10, 120},
        {Mask::FLEXIBLE_TOP_MARGIN | Mask::FLEXIBLE_BOTTOM_MARGIN, 0, 0, 100, 121, -11, 121},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << "mask " << c.mask << " in " << c.parent);
        parent->frame({500, c.parent});
        child->frame({30, c.child});
        child->moveTo(3, 7);
        child->autoresizingMask = c.mask;
        child->autoresizingMargins({c.before, 0, c.after, 0});
        UIViewHelper::processAutoresizeSubview(*parent, *child);
        EXPECT_EQ(child->y(), c.place);
        EXPECT_EQ(child->frame().height, c.length);
        EXPECT_EQ(child->x(), 3);

        parent->frame({c.parent, 500});
        child->frame({c.child, 30});
        child->moveTo(7, 3);
        child->autoresizingMask = (c.mask & Mask::NONE) | (c.mask & ~Mask::NONE) >> 3;
        child->autoresizingMargins({0, c.after, 0, c.before});
        UIViewHelper::processAutoresizeSubview(*parent, *child);
        EXPECT_EQ(child->x(), c.place);
        EXPECT_EQ(child->frame().width, c.length);
        EXPECT_EQ(child->y(), 3);
    }
}

TEST_F(Views, LayOutOnceBeforeTheyAreDrawnParentsFirst)
{
    game->addChild(parent);
    parent->addChild(child);
    child->autoresizingMask = Mask::FLEXIBLE_SIZE;
    parent->initWithFrame({100, 100});
    parent->frame({300, 200});
    parent->frame({300, 200});
    EXPECT_EQ(parent->fits, 2);
    EXPECT_EQ(parent->layouts, 0);
    frame();
    EXPECT_EQ(parent->layouts, 1);
    EXPECT_EQ(child->frame(), (CGRect{300, 200})) << "in the same frame";
    EXPECT_EQ(child->layouts, 1);

    parent->visible(false);
    parent->frame({50, 50});
    frame();
    EXPECT_EQ(parent->layouts, 1) << "a hidden view waits";
    parent->visible(true);
    frame();
    EXPECT_EQ(child->frame(), (CGRect{50, 50}));
}

TEST_F(Views, MeasureByTheirFrameAndScale)
{
    parent->addChild(make<Quad>(5000, 5000));
    parent->initWithFrame({100, 40});
    parent->scaleX(2);
    EXPECT_EQ(parent->width(), 200);
    parent->width(50);
    EXPECT_EQ(parent->frame(), (CGRect{50, 40}));
    EXPECT_EQ(parent->width(), 100);
    EXPECT_EQ(make<UIView>()->initWithFrame()->frame(), CGRect{});
    EXPECT_EQ(child->addChild(make<Quad>(30, 20))->parent()->width(), 0);
    EXPECT_EQ(child->initWithFrame()->frame(), (CGRect{30, 20}));
}

TEST_F(Views, TakeTouchesAlsoWhereTheyAreCutOff)
{
    game->addChild(parent);
    parent->initWithFrame({100, 100});
    parent->clipsToBounds(true);
    const auto item = parent->addChild(make<Quad>(100, 300));
    item->touched().add(parent, hear("touched"));
    touch(Touch::began, 50, 150);
    EXPECT_EQ(heard, Heard{"touched"});
}

TEST_F(Views, TakeNoTouchWhenScaledToNothing)
{
    const auto below = game->addChild(make<Quad>(100, 100));
    const auto emptyBar = game->addChild(make<Container>())->addChild(make<Quad>(8, 100));
    emptyBar->scaleY(0);
    EXPECT_EQ(game->hit({50, 50}), below.get());
}

TEST_F(Views, CarryTheirOverlaysOnTheLayerAbove)
{
    const auto window = make<UIWindow>(nullptr);
    game->addChild(window)->scale(2);
    const auto below = make<UIView2D>(), above = make<UIView2D>();
    parent->ui2dview(below);
    child->ui2dview(above);
    parent->addChild(child)->moveTo(30, 5);
    EXPECT_EQ(below->parent(), nullptr);
    window->addChild(parent)->moveTo(10, 20);
    parent->alpha(0.5);
    frame();
    EXPECT_EQ(above->localToStage({0, 0}), (Point{80, 50}));
    EXPECT_EQ(above->alpha(), 0.5);
    EXPECT_EQ(window->stage2d()->childAt(0), below);
    parent->removeFromParent();
    EXPECT_EQ(window->stage2d()->childCount(), 0u);
}
}

#include "KitTest.h"

#include "kit/UISplitViewController.h"

namespace {
struct Split : KitTest {
    ~Split() override { split->destroy(); }

    Ref<UIViewController> add(const Rect& place)
    {
        const auto part = make<UIViewController>();
        part->view(make<UIView>()->initWithFrame({place.width, place.height}));
        part->view()->moveTo(place.x, place.y);
        split->addChildViewController(part);
        return part;
    }

    Ref<UISplitViewController> split = make<UISplitViewController>();
};

TEST_F(Split, PansToThePartThatIsAskedFor)
{
    game->addChild(split->view());
    const auto right = add({640, 0, 640, 960}), wide = add({100.5, 0, 700, 960});
    EXPECT_EQ(split->childViewControllers().size(), 1u);
    const UIView* plane = right->parentViewController()->view();

    split->showViewControllerAnimated(wide, true, {split, hear("wide")});
    EXPECT_FALSE(split->view()->touchable());
    frame(0.99s);
    EXPECT_TRUE(split->isBetweenTransition());
    frame(0.02s);
    EXPECT_EQ(plane->x(), -160) << "its far edge, on a whole point";
    EXPECT_TRUE(split->view()->touchable());
    EXPECT_EQ(heard, Heard{"wide"});

    split->showViewControllerAnimated(right, false, {split, hear("right")});
    EXPECT_EQ(heard, (Heard{"wide", "right"}));
    EXPECT_EQ(plane->x(), -640);
}
}

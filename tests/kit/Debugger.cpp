#include "KitTest.h"

#include "base/Trace.h"
#include "kit/UIDebugger.h"

namespace {
struct Debugger : KitTest {
    Node* bar() const { return native->childCount() ? native->childAt(0) : nullptr; }
    std::string shown() const { return static_cast<Container*>(bar())->childAt(1)->text(); }
};

TEST_F(Debugger, CollectsWhatIsTracedAndScrollsWhenDragged)
{
    UIDebugger::showDebugger();
    EXPECT_EQ(bar(), nullptr) << "nothing to show yet";
    UIDebugger::log("Hub", "opened");
    trace("line ", 1);
    EXPECT_EQ(shown(), "[Hub] opened\nline 1\n");
    EXPECT_EQ(bar()->bounds(nullptr), (Rect{0, 0, 640, 288}));

    for (int i = 2; i <= 100; ++i) trace("line ", i);
    EXPECT_TRUE(shown().starts_with("[Hub] opened\n"));
    native->touch(Touch::began, {10, 10});
    native->touch(Touch::moved, {10, 5000});
    EXPECT_EQ(bar()->y(), 960 - 288);
    EXPECT_TRUE(shown().ends_with("line 100\n"));
    native->touch(Touch::moved, {10, -50});
    EXPECT_EQ(bar()->y(), 0);

    UIDebugger::hideDebugger();
    EXPECT_FALSE(bar()->visible());
    UIDebugger::clear();
    trace("hidden lines are kept");
    UIDebugger::showDebugger();
    EXPECT_EQ(shown(), "hidden lines are kept\n");
}
}

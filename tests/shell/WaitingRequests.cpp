/*
 * Tests that input reopens only once every request holding it has ended, whether held by freezing
 * or by the spinner.
 */
#include "api/RequestHost.h"
#include "presentation/PresentationTest.h"
#include "shell/ArdentideAppDelegate.h"

namespace {
TEST_F(PresentationTest, EachRequestHoldsTheInputOnItsOwnAccount)
{
    AppDelegate::initCG<ArdentideAppDelegate>(640, 960);
    const auto buying = make<Object>(), reading = make<Object>();
    // Needs both gates, so EXPECT_FALSE(open()) passes when just one of them is closed.
    const auto open = [this] { return game->gate().open() && native->gate().open(); };
    const std::pair<void (*)(const Object*), void (*)(const Object*)> waits[] = {
        {[](const Object* request) { requestHost.freeze(request); },
         [](const Object* request) { requestHost.unFreeze(request); }},
        {[](const Object* request) { requestHost.showSpinner(request); },
         [](const Object* request) { requestHost.hideSpinner(request); }},
    };
    for (const auto& [begin, end] : waits) {
        begin(buying);
        begin(reading);
        // Holds go by request, not by call: reading begins twice but ends once, and that must
        // suffice.
        begin(reading); // its second try
        end(reading);
        // Only buying still holds here.
        EXPECT_FALSE(open());
        end(buying);
        EXPECT_TRUE(open());
    }
    game->childAt(game->childCount() - 1)->destroy();
}
}

#include "shell/GoogleAnalyticsManager.h"

#include <gmock/gmock.h>

#include <stdexcept>
#include <vector>

namespace {
struct Tracker : AnalyticsTracker {
    Hit buildView(const std::string& name) override { return build(name); }
    Hit buildEvent(const std::string& category, const std::string& action, const std::string& label) override
    {
        return build(category + '/' + action + '/' + label);
    }
    void send(const Hit& hit) override
    {
        sent.push_back(*static_cast<std::string*>(hit.get()));
        if (fails) throw std::runtime_error("no line");
    }
    Hit build(const std::string& name)
    {
        ++built;
        return std::make_shared<std::string>(name);
    }
    std::vector<std::string> sent;
    int built = 0;
    bool fails = false;
};

TEST(Analytics, ReportsEverythingAndDisturbsNobody)
{
    auto& analytics = GoogleAnalyticsManager::core();
    analytics.TrackView("nobody listens");
    AnalyticsTracker::instance = std::make_unique<Tracker>();
    auto& tracker = static_cast<Tracker&>(*AnalyticsTracker::instance);
    tracker.fails = true;
    for (int i = 0; i < 2; ++i) {
        analytics.TrackView("QZ_World");
        analytics.TrackEvent("a", "bc", "d");
        analytics.TrackEvent("ab", "c", "d");
    }
    EXPECT_THAT(tracker.sent, testing::ElementsAre("QZ_World", "a/bc/d", "ab/c/d", "QZ_World", "a/bc/d", "ab/c/d"));
    EXPECT_EQ(tracker.built, 3);
    AnalyticsTracker::instance = nullptr;
}
}

#include "shell/GoogleAnalyticsManager.h"

#include <exception>

GoogleAnalyticsManager& GoogleAnalyticsManager::core()
{
    static GoogleAnalyticsManager manager;
    return manager;
}

void GoogleAnalyticsManager::TrackView(const std::string& view_name, bool oneTimeTrack)
{
    track(viewDict, view_name, oneTimeTrack, [&](AnalyticsTracker& tracker) { return tracker.buildView(view_name); });
}

void GoogleAnalyticsManager::TrackEvent(const std::string& category, const std::string& action,
                                        const std::string& label, bool oneTimeTrack)
{
    track(eventDict, {category, action, label}, oneTimeTrack,
          [&](AnalyticsTracker& tracker) { return tracker.buildEvent(category, action, label); });
}

template <class Key, class Build>
void GoogleAnalyticsManager::track(std::map<Key, AnalyticsTracker::Hit>& hits, const Key& key, bool oneTimeTrack,
                                   Build build)
{
    if (!AnalyticsTracker::instance) return;
    AnalyticsTracker& tracker = *AnalyticsTracker::instance;
    try {
        if (oneTimeTrack) return tracker.send(build(tracker));
        auto& hit = hits[key];
        if (!hit) hit = build(tracker);
        tracker.send(hit);
    }
    catch (const std::exception&) {
        // nobody but the service would care
    }
}

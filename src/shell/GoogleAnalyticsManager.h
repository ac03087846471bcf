#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>

/// The device's connection to a service that counts how the game is used. A port installs one; the desktop has none.
class AnalyticsTracker {
public:
    static inline std::unique_ptr<AnalyticsTracker> instance;

    virtual ~AnalyticsTracker() = default;

    /// Something to report, ready to be sent as often as it happens.
    using Hit = std::shared_ptr<void>;
    virtual Hit buildView(const std::string& name) = 0;
    virtual Hit buildEvent(const std::string& category, const std::string& action, const std::string& label) = 0;
    virtual void send(const Hit& hit) = 0;
};

/// Reports which screens players see and what they do there. It never disturbs the game: without a service, or when
/// that fails, nothing happens.
class GoogleAnalyticsManager {
public:
    static GoogleAnalyticsManager& core();

    /// What is reported one time only is not kept for the next.
    void TrackView(const std::string& view_name, bool oneTimeTrack = false);
    void TrackEvent(const std::string& category, const std::string& action, const std::string& label,
                    bool oneTimeTrack = false);

private:
    template <class Key, class Build>
    void track(std::map<Key, AnalyticsTracker::Hit>& hits, const Key& key, bool oneTimeTrack, Build build);

    std::map<std::string, AnalyticsTracker::Hit> viewDict;
    std::map<std::array<std::string, 3>, AnalyticsTracker::Hit> eventDict;
};

#include "driver/RandomPlayer.h"

#include "base/Text.h"
#include "display/GlyphAtlas.h"
#include "driver/Screen.h"
#include "model/UserData.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include <malloc.h>

namespace {
constexpr Seconds longestStandstill = 600s; // a finger that slips off loses many a tap
constexpr double growthAllowed = 4e6; // what caches may still gain once most was seen

/// Without the pages of letters: each comes at once, and how late depends on what is read.
double bytesHeld()
{
    const auto memory = mallinfo2();
    return double(memory.uordblks + memory.hblkhd) - double(GlyphAtlas::shared().bytes());
}
}

void RandomPlayer::play(Seconds time)
{
    // Screens come and go, so the least of each third counts. The first one fills the caches.
    constexpr int thirds = 3;
    std::array<double, thirds> least;
    least.fill(std::numeric_limits<double>::infinity());
    for (_played = _changed = 0s; _played < time;) {
        touch();
        checkLife();
        if (!UserData::getInstance()) continue; // the login screen has other pictures
        double& held = least[std::min(int(_played / time * thirds), thirds - 1)];
        held = std::min(held, bytesHeld());
    }
    const double growth = least[2] - least[1];
    if (std::isfinite(growth) && growth > growthAllowed)
        throw std::runtime_error(str("the game holds ", std::lround(growth / 1e3), " kB more"));
}

void RandomPlayer::touch()
{
    Point finger = somewhere();
    _application.touch(Touch::began, finger);
    if (chance(0.2)) {
        pass(1.0s / 60);
        finger = somewhere();
        _application.touch(Touch::moved, finger);
    }
    pass(Seconds(within(0.02, 0.3)));
    _application.touch(Touch::ended, finger);
    pass(Seconds(chance(0.05) ? within(1, 10) : within(0.02, 0.7))); // now and then the player looks on
}

void RandomPlayer::pass(Seconds time)
{
    _step(time, !chance(0.1));
    _played += time;
}

void RandomPlayer::checkLife()
{
    const Screen screen;
    std::vector<const Node*> shown;
    for (const auto& seen : screen.nodes()) shown.push_back(seen.node);
    if (shown != _shown) {
        _shown = std::move(shown);
        _changed = _played;
    }
    if (_played - _changed > longestStandstill) throw std::runtime_error("for minutes no touch has changed anything");
}

/// Any point of any node, so that small ones are found as well.
Point RandomPlayer::somewhere()
{
    const Screen screen;
    const Rect area = screen.nodes()[_random() % screen.nodes().size()].area;
    return {within(area.x, area.right()) * Screen::scale(), within(area.y, area.bottom()) * Screen::scale()};
}

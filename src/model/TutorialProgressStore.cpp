#include "model/TutorialProgressStore.h"

#include "base/Store.h"
#include "base/Text.h"

#include <algorithm>
#include <array>

namespace {
constexpr std::array allParts{1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19};

Store& store()
{
    return Store::open("tutorial");
}
}

namespace TutorialProgressStore {

bool seen(int part)
{
    return store().get(str("part", part)).toBool();
}

void setSeen(std::initializer_list<int> parts, bool seen)
{
    for (const int part : parts) store().set(str("part", part), seen);
    store().flush();
}

bool complete()
{
    return std::ranges::all_of(allParts, seen);
}

void prepareLogin()
{
    if (seen(14) || seen(15) || seen(16) || seen(17)) setSeen({14, 15, 16, 17, 18}, false);
    if (!seen(1)) restart();
}

void restart()
{
    store().clear();
    store().flush();
}

void skipByLevel(int level)
{
    if (level >= 2) setSeen({1, 2, 4});
    if (level >= 3) setSeen({5, 6, 7, 10, 11, 12, 13});
    if (level >= 5) setSeen({8, 9});
}

void levelCleared(const std::string& serial)
{
    if (store().get("lastcleared") == Value(serial)) return;
    store().set("lastcleared", serial);
    if (!seen(1))
        setSeen({1});
    else if (!seen(6))
        setSeen({6});
    else if (!seen(7))
        setSeen({7, 13});
    else if (!seen(8))
        setSeen({8});
}
}

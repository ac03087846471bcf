#include "model/TutorialProgressStore.h"

#include "base/Store.h"
#include "base/Text.h"

namespace {
Store& store()
{
    return Store::open("tutorial");
}

std::string key(Lesson lesson)
{
    return str("part", int(lesson));
}
}

namespace TutorialProgressStore {
using enum Lesson;

bool seen(Lesson lesson)
{
    return store().get(key(lesson)).toBool();
}

void setSeen(std::initializer_list<Lesson> lessons, bool seen)
{
    for (const Lesson lesson : lessons) store().set(key(lesson), seen);
    store().flush();
}

bool complete()
{
    for (int number = 1; number <= int(evolve); ++number)
        if (number != 3 && !seen(Lesson(number))) return false; // there is no third
    return true;
}

void prepareLogin()
{
    // The rules of stages are told every time.
    setSeen({boss_condition_over5gem, boss_condition_over6combo, boss_condition_over2gemset,
             boss_condition_respawn_to_defence, boss_condition_sharelife},
            false);
    if (!seen(welcome)) restart();
}

void restart()
{
    store().clear();
    store().flush();
}

void skipByLevel(int level)
{
    if (level >= 2) setSeen({welcome, intro1, endbattle});
    if (level >= 3) setSeen({selectfriend, statusbar, skill, selectepisode, selectseries, selectlevel, skill_now});
    if (level >= 5) setSeen({outro, enhance});
}

void levelCleared(const std::string& serial)
{
    if (store().get("lastcleared") == Value(serial)) return;
    store().set("lastcleared", serial);
    if (!seen(welcome))
        setSeen({welcome});
    else if (!seen(statusbar))
        setSeen({statusbar});
    else if (!seen(skill))
        setSeen({skill, skill_now});
    else if (!seen(outro))
        setSeen({outro});
}
}

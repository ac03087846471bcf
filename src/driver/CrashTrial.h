#pragma once

#include "base/Value.h"
#include "driver/Adventurer.h"

/// Lets the program crash at any moment of a battle, again and again, and sees to it that the next start offers the
/// battle exactly as it was saved, and that each victory is reported.
class CrashTrial {
public:
    /// A crash doesn't return: the program starts anew and comes back to play().
    CrashTrial(Application& application, Adventurer::World world, std::function<void()> crash);

    ~CrashTrial();

    void play(int times, unsigned seed);

private:
    void await(const char* what, const std::function<bool()>& isSo);
    void crash();
    void takeUp();
    void countReports();

    Application& _application;
    const Adventurer::World _world;
    const std::function<void()> _crash;
    const Ref<Object> _life = make<Object>();
    const std::filesystem::path _file; ///< holds what the next start has to know
    Value _note;
};

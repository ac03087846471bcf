#pragma once

#include "base/Callback.h"

#include <string>
#include <vector>

/// What a battle goes on with once something has been shown.
///
///     animate->levelClear({"the victory", this, [this] { report(); }});
///
/// The first call counts, later ones do nothing. When everybody who could have called it has gone (a tween was stopped,
/// a picture was taken off the screen), it goes on by itself with the next frame: a battle never waits for what can't
/// come any more. Once its owner has ended nothing happens.
class Done {
public:
    Done() = default; ///< nobody waits

    /// Says in a few words what is waited for.
    Done(std::string what, Object* owner, std::function<void()> next);

    void operator()() const;

    /// Nobody waits any more: nothing goes on, whoever calls.
    void forget();

    /// True while somebody waits.
    explicit operator bool() const;

    /// What battles wait for at this moment, the oldest first.
    static std::vector<std::string> waiting();

private:
    friend class AllDone;
    struct Wait;
    std::shared_ptr<Wait> _wait;
};

/// Goes on when each of several things is done.
///
///     AllDone all(onComplete);
///     for (const auto& monster : monsters) monster->updateHPStatus(all.one("a monster's life"));
///
/// It counts from the end of its scope on, so that things that are done at once don't end it early. Without any it
/// goes on at the end of the scope.
class AllDone {
public:
    explicit AllDone(Done whole);
    ~AllDone();
    AllDone(const AllDone&) = delete;
    AllDone& operator=(const AllDone&) = delete;

    Done one(std::string what);

private:
    struct Count;
    std::shared_ptr<Count> _count;
};

#pragma once

#include "base/Callback.h"
#include "base/Timer.h"

/// Runs work on another thread and hands its result to the owner between two frames.
///
///     background<Bitmap>(this, [path] { return decode(path); }, [this](Bitmap& picture) { show(picture); });
///
/// The work must touch nothing but what it captured by value. Work that can fail returns its error; what it throws all
/// the same is traced, and a default-constructed result arrives.
template <class Result>
void background(Object* owner, std::function<Result()> work, std::function<void(Result&)> done);

/// Calls a function between two frames; any thread may ask for it.
void post(std::function<void()> function);

/// Delivers what has finished since the last frame. The frame loop does this.
void deliverBackground();

/// Waits until some work has finished, if there is any, at most this long. A stepped clock uses it so that loading
/// takes no game time.
void settleBackground(Seconds patience);

/// Announces work that runs elsewhere (a transfer, say), so that settleBackground() waits for it as well.
class BackgroundWork {
public:
    BackgroundWork();
    ~BackgroundWork();
    BackgroundWork(const BackgroundWork&) = delete;
};

namespace detail {
void runInBackground(std::function<void()> work);

/// Traces the exception that is being handled, from any thread.
void traceFailure();
}

template <class Result>
void background(Object* owner, std::function<Result()> work, std::function<void(Result&)> done)
{
    // The callback may hold objects, which only this thread may let go of: the worker just passes it back.
    auto* callback = new Callback<Result&>(owner, std::move(done));
    detail::runInBackground([work = std::move(work), callback] {
        auto result = std::make_shared<Result>();
        try {
            *result = work();
        }
        catch (...) {
            detail::traceFailure();
        }
        post([result, callback] {
            callback->finish(*result);
            delete callback;
        });
    });
}

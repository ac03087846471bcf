#pragma once

#include "base/Callback.h"

#include <string>

class AsyncTaskManager;

/// One step of a queue. It is over when its function returns, or, if it waits, when it is released.
class AsyncTask : public Object {
public:
    /// The function may take the task or nothing.
    template <class F>
    AsyncTask(std::string name, Object* owner, F function, bool autoRelease = true) :
        name(std::move(name)), _function(owner, std::move(function)), _autoRelease(autoRelease)
    {
    }

    const std::string name;
    bool errorAsWarning = false; ///< an error doesn't hold the queue

    /// For the function: the step goes on after it returns, until release().
    void wait() { _autoRelease = false; }

    /// The step is over; the queue moves on.
    void release();

    /// The step has failed. The queue waits: run() tries the step again, release() leaves it out.
    void error(const std::string& message);

    /// Reports something and moves on.
    void warningThenNext(const std::string& message);

    /// Ends the whole queue.
    void taskManagerComplete();

private:
    friend class AsyncTaskManager;
    void run();

    Callback<AsyncTask&> _function;
    Weak<AsyncTaskManager> _manager;
    bool _autoRelease;
    bool _running = false;
};

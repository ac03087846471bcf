#pragma once

#include "base/Signal.h"
#include "base/Timer.h"
#include "display/Bitmap.h"
#include "kit/AsyncTask.h"

/// Runs steps one after another, each in a frame of its own.
///
///     tasks->addBitmapDataLoaderAsTask("spritesheet/bigasset.png", this, [this](Bitmap& sheet) { cut(sheet); });
///     tasks->addTask(this, [this] { buildCatalogue(); }, "catalogue");
///     tasks->signalComplete.add(this, [this] { begin(); });
///     tasks->run();
class AsyncTaskManager : public Object {
public:
    enum Event { RUN, PAUSE, STOP };

    /// Between two steps the queue rests for a multiple of the time that the last one took, at most maxDelayTime.
    explicit AsyncTaskManager(double coolDownTimeMultiplier = 0) : _coolDownTimeMultiplier(coolDownTimeMultiplier) {}

    template <class F>
    void addTask(Object* owner, F function, std::string name = {}, bool autoRelease = true)
    {
        addAsyncTask(make<AsyncTask>(std::move(name), owner, std::move(function), autoRelease));
    }
    void addAsyncTask(Ref<AsyncTask> task);

    /// Loads a picture that ships with the game, or from an http address.
    void addBitmapDataLoaderAsTask(const std::string& url, Object* owner, std::function<void(Bitmap&)> callback);

    /// Loads the bytes of a file that ships with the game.
    void addAtfDataLoaderAsTask(const std::string& url, Object* owner, std::function<void(std::string&)> callback);

    /// Starts, or goes on after a pause or an error. Throws when there is nothing to do.
    void run();
    /// Starts no further step.
    void pause();
    /// Forgets all steps.
    void stop();
    /// Ends the queue as if all steps were done.
    void complete();

    void error(const std::string& message);
    void warning(const std::string& message) { signalWarning.dispatch(message); }

    bool isRunning() const { return _isRunning; }
    std::size_t totalTask() const { return _tasks.size(); }
    std::size_t currentTask() const { return _current; }
    Seconds maxDelayTime = 1ms;

    Signal<> signalComplete;
    Signal<std::size_t, std::size_t> signalProgress; ///< steps done, and all; 0 and 0 at the end
    Signal<const std::string&> signalError;
    Signal<const std::string&> signalWarning;
    Signal<Event> signalEvent;

private:
    friend class AsyncTask;
    void next(const AsyncTask* task);
    void schedule();
    void clear();

    std::vector<Ref<AsyncTask>> _tasks;
    std::size_t _current = 0;
    bool _isRunning = false;
    bool _stepping = false; ///< a step is under way and has not failed
    double _coolDownTimeMultiplier;
    Seconds _timeDelay{0}; ///< what the last step took
    std::int64_t _stepBegan = 0;
    TimerId _timer = 0;
};

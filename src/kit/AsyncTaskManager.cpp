#include "kit/AsyncTaskManager.h"

#include "base/Trace.h"
#include "base/WallClock.h"
#include "display/PictureLoad.h"

#include <algorithm>
#include <stdexcept>

void AsyncTaskManager::addAsyncTask(Ref<AsyncTask> task)
{
    task->_manager = this;
    _tasks.push_back(std::move(task));
}

void AsyncTaskManager::addBitmapDataLoaderAsTask(const std::string& url, Object* owner,
                                                 std::function<void(Bitmap&)> callback)
{
    const Callback<Bitmap&> use(owner, std::move(callback));
    const auto load = [this, url, use](AsyncTask& task) {
        loadPicture(url, this, [task = Ref(&task), use](LoadedPicture& loaded) {
            if (!loaded.error.empty()) return task->error(loaded.error);
            use(loaded.bitmap);
            task->release();
        });
    };
    addTask(this, load, "addBitmapAssetByURL " + url, false);
}

void AsyncTaskManager::addAtfDataLoaderAsTask(const std::string& url, Object* owner,
                                              std::function<void(std::string&)> callback)
{
    const Callback<std::string&> use(owner, std::move(callback));
    const auto load = [this, url, use](AsyncTask& task) {
        loadData(url, this, [task = Ref(&task), use](LoadedFile& loaded) {
            if (!loaded.error.empty()) return task->error(loaded.error);
            use(loaded.data);
            task->release();
        });
    };
    addTask(this, load, "addAtfAssetByURL " + url, false);
}

void AsyncTaskManager::run()
{
    if (_tasks.empty()) throw std::logic_error("addTask First!!!");
    if (_isRunning && (_timer || _stepping)) return;
    _isRunning = true;
    schedule();
    signalEvent.dispatch(RUN);
}

void AsyncTaskManager::schedule()
{
    cancel(_timer);
    _timer = after(std::min(maxDelayTime, _timeDelay * _coolDownTimeMultiplier), this, [this] {
        _timer = 0;
        const auto task = _tasks[_current];
        _stepBegan = wallClock::sinceStart();
        _stepping = true;
        trace("[AsyncTaskManager] Task ", task->name, " is about to run.");
        task->run();
    });
}

void AsyncTaskManager::next(const AsyncTask* task)
{
    if (_current >= _tasks.size() || _tasks[_current] != task) return; // the queue has ended meanwhile
    const auto took = wallClock::sinceStart() - _stepBegan;
    _timeDelay = std::chrono::milliseconds(took);
    _stepping = false;
    trace("[AsyncTaskManager] Task ", task->name, " is done after ", took, "ms.");
    if (++_current == _tasks.size()) return complete();
    schedule();
    signalProgress.dispatch(_current, _tasks.size());
}

void AsyncTaskManager::pause()
{
    cancelAndClear(_timer);
    signalEvent.dispatch(PAUSE);
}

void AsyncTaskManager::clear()
{
    cancelAndClear(_timer);
    _isRunning = _stepping = false;
    _current = 0;
    _tasks.clear();
}

void AsyncTaskManager::stop()
{
    clear();
    signalEvent.dispatch(STOP);
}

void AsyncTaskManager::complete()
{
    clear();
    signalProgress.dispatch(0, 0);
    signalComplete.dispatch();
}

void AsyncTaskManager::error(const std::string& message)
{
    _stepping = false;
    pause();
    signalError.dispatch(message);
}

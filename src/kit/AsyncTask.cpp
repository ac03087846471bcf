#include "kit/AsyncTask.h"

#include "kit/AsyncTaskManager.h"

void AsyncTask::run()
{
    _running = true;
    const bool ownerHasEnded = !_function;
    _function(*this);
    if (_autoRelease || ownerHasEnded) release();
}

void AsyncTask::release()
{
    if (std::exchange(_running, false) && _manager) _manager->next(this);
}

void AsyncTask::error(const std::string& message)
{
    if (errorAsWarning) return warningThenNext(message);
    if (_manager) _manager->error(message);
}

void AsyncTask::warningThenNext(const std::string& message)
{
    if (_manager) _manager->warning(message);
    release();
}

void AsyncTask::taskManagerComplete()
{
    if (_manager) _manager->complete();
}

#include "presentation/MovieSkeinController.h"

#include "presentation/MovieSkeinManager.h"

void MovieSkeinController::play(Completion onComplete, bool autoDispose)
{
    _onComplete = std::move(onComplete);
    _autoDispose = autoDispose;
    _movie->joinClock();
    _movie->playOnce();
    MovieSkeinManager::getInstance().addFunctionNeedEnterFrame(this);
}

void MovieSkeinController::playOnceSync()
{
    const bool takenAway = !_movie->onClock();
    if (!takenAway && !_movie->atEnd()) return;
    _onComplete.finish(*this);
    _autoDispose ? destroy() : stop();
}

void MovieSkeinController::stop()
{
    MovieSkeinManager::getInstance().removeFunctionNeedEnterFrame(this);
    _onComplete = {};
    if (!_movie) return;
    _movie->stop();
    _movie->leaveClock();
}

void MovieSkeinController::destroy()
{
    stop();
    if (_movie && _movie->parent()) _movie->destroy();
    _movie = nullptr;
    Object::destroy();
}

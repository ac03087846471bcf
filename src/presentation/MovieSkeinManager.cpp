#include "presentation/MovieSkeinManager.h"

#include "display/Stage.h"

MovieSkeinManager& MovieSkeinManager::getInstance()
{
    static auto* manager = new MovieSkeinManager;
    return *manager;
}

void MovieSkeinManager::addFunctionNeedEnterFrame(MovieSkeinController* controller)
{
    if (std::ranges::find(_playing, controller, &Ref<MovieSkeinController>::get) == _playing.end())
        _playing.push_back(controller);
    if (!_listening) _listening = Stage::game()->eachFrame().add(Stage::game(), [this] { enterFrame(); });
}

void MovieSkeinManager::removeFunctionNeedEnterFrame(MovieSkeinController* controller)
{
    const auto found = std::ranges::find(_playing, controller, &Ref<MovieSkeinController>::get);
    if (found == _playing.end()) return;
    if (found - _playing.begin() < std::ptrdiff_t(_next)) --_next;
    _playing.erase(found);
    if (_playing.empty()) _listening.cut();
}

void MovieSkeinManager::enterFrame()
{
    for (_next = 0; _next < _playing.size();) {
        const Ref<MovieSkeinController> controller = _playing[_next++];
        controller->playOnceSync();
    }
    _next = 0;
}

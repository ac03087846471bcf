#include "api/APIRequest.h"

void APIRequest::onComplete(Object* owner, std::function<void()> function)
{
    _completeListeners.emplace_back(owner, std::move(function));
}

void APIRequest::onError(Object* owner, std::function<void(const APIErrorEvent&)> function)
{
    _errorListeners.emplace_back(owner, std::move(function));
}

void APIRequest::tellComplete()
{
    if (repeats()) {
        for (const auto& listener : std::vector(_completeListeners)) listener();
        return;
    }
    // A listener may load the request again and add new listeners, which must not be forgotten with the old ones.
    auto errorListeners = std::exchange(_errorListeners, {});
    try {
        for (auto& listener : std::exchange(_completeListeners, {})) listener.finish();
    }
    catch (...) {
        _errorListeners = std::move(errorListeners);
        throw;
    }
}

void APIRequest::tellError(const APIErrorEvent& event)
{
    if (repeats()) {
        for (const auto& listener : std::vector(_errorListeners)) listener(event);
        return;
    }
    _completeListeners.clear();
    for (auto& listener : std::exchange(_errorListeners, {})) listener.finish(event);
}

void APIRequest::forgetListeners()
{
    _completeListeners.clear();
    _errorListeners.clear();
}

#pragma once

#include "api/APIRequest.h"
#include "base/Timer.h"

#include <functional>
#include <optional>
#include <stdexcept>

/// Asks the game's server as the pages do, and lets time pass until it has answered.
class Requests {
public:
    using Step = std::function<void(Seconds time)>;

    explicit Requests(Step step) : _step(std::move(step)) {}

    /// Returns what the server refuses it with; nothing when it agrees.
    template <class Request>
    std::optional<std::string> refusal(const Ref<Request>& request) const
    {
        bool answered = false;
        std::optional<std::string> refusal;
        const auto asking = make<Object>();
        request->onComplete(asking, [&] { answered = true; });
        request->onError(asking, [&](const APIErrorEvent& error) {
            answered = true;
            refusal = error.errorMessage;
        });
        request->load();
        while (!answered) _step(0.05s);
        return refusal;
    }

    /// Throws when the server refuses.
    template <class Request>
    Ref<Request> send(Ref<Request> request) const
    {
        if (const auto reason = refusal(request)) throw std::runtime_error("The server refuses: " + *reason);
        return request;
    }

private:
    const Step _step;
};

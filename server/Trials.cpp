#include "server/Trials.h"

#include "base/Number.h"
#include "base/Random.h"
#include "base/WallClock.h"
#include "server/Operator.h"

#include <chrono>
#include <thread>

Response Trials::prepare(const Request& request)
{
    const std::lock_guard lock(_mutex);
    if (request.parameters.contains("clock"))
        wallClock::freeze(static_cast<std::int64_t>(toNumber(request.text("clock"))) * 1000);
    else if (request.parameters.contains("forward")) {
        wallClock::freeze(wallClock::milliseconds());
        wallClock::advance(static_cast<std::int64_t>(toNumber(request.text("forward"))) * 1000);
    }
    else if (request.parameters.contains("seed"))
        chance::seed(toUint(request.text("seed")));
    else if (request.parameters.contains("sql")) {
        Transaction transaction(_db);
        _db.run(request.text("sql"));
        transaction.commit();
    }
    else
        _waiting.emplace(request.text("path"), request.parameters);
    return {"ready"};
}

std::optional<Response> Trials::pass(const Request& request, const Answer& answer)
{
    if (!_on) return answer(request);
    if (request.path == "trial") return prepare(request);

    Request::Texts mishap;
    {
        const std::lock_guard lock(_mutex);
        if (const auto found = _waiting.find(request.path); found != _waiting.end())
            mishap = std::move(_waiting.extract(found).mapped());
    }
    std::this_thread::sleep_for(std::chrono::milliseconds(toInt(mishap["delay"])));
    if (const auto& text = mishap["refuse"]; !text.empty()) return refuse(request, {toInt(mishap["code"]), text, text});
    if (mishap["cut"] == "before") return {};
    auto response = answer(request);
    if (mishap["cut"] == "after") return {};
    return response;
}

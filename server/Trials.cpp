#include "server/Trials.h"

#include "base/Number.h"
#include "base/Random.h"
#include "base/WallClock.h"
#include "server/Operator.h"

#include <array>
#include <chrono>
#include <thread>

Response Trials::prepare(const Request& request)
{
    const std::lock_guard lock(_mutex);
    if (request.parameters.contains("clock"))
        wallClock::freeze(static_cast<std::int64_t>(toNumber(request.text("clock"))) * 1000);
    else if (request.parameters.contains("forward"))
        wallClock::advance(static_cast<std::int64_t>(toNumber(request.text("forward"))) * 1000);
    else if (request.parameters.contains("seed"))
        chance::seed(toUint(request.text("seed")));
    else if (request.parameters.contains("trouble"))
        _trouble = toInt(request.text("trouble"));
    else if (request.parameters.contains("sql")) {
        Transaction transaction(_db);
        _db.run(request.text("sql", 4096));
        transaction.commit();
    }
    else if (request.parameters.size() == 1)
        _waiting.erase(request.text("path"));
    else
        _waiting.emplace(request.text("path"), request.parameters);
    return {"ready"};
}

std::optional<Response> Trials::pass(const Request& request, const Answer& answer)
{
    if (!_on) return answer(request);
    if (request.path == "trial") return prepare(request);

    auto mishap = mishapFor(request.path);
    if (const auto& text = mishap["refuse"]; !text.empty()) return refuse(request, {toInt(mishap["code"]), text, text});
    if (mishap["cut"] == "before") return {};
    auto response = answer(request);
    if (mishap["cut"] == "after") return {};
    std::this_thread::sleep_for(std::chrono::milliseconds(toInt(mishap["delay"])));
    return response;
}

Request::Texts Trials::mishapFor(const std::string& path)
{
    const std::lock_guard lock(_mutex);
    if (const auto found = _waiting.find(path); found != _waiting.end())
        return found->second.contains("always") ? found->second : std::move(_waiting.extract(found).mapped());
    if (_trouble == 0 || !path.starts_with("api/") || chance::below(_trouble) > 0) return {};
    static const std::array<Request::Texts, 4> mishaps{
        {{{"delay", "50"}}, {{"refuse", "Not now"}, {"code", "3"}}, {{"cut", "before"}}, {{"cut", "after"}}}};
    return mishaps[chance::below(int(mishaps.size()))];
}

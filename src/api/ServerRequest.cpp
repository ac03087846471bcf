#include "api/ServerRequest.h"

#include "base/Crypto.h"
#include "base/Encoding.h"
#include "base/Text.h"
#include "base/WallClock.h"
#include "model/ApplicationCommands.h"
#include "model/ArdentideSetting.h"

#include <algorithm>

namespace {
/// A request that may have been carried out although no reply came.
struct Unanswered {
    std::string id;
    ServerRequest::Record toldBy;
};

auto& unanswered()
{
    static std::map<std::pair<std::string, std::map<std::string, std::string>>, Unanswered> wishes;
    return wishes;
}

/// A number that grows from try to try, so that no answer comes from a cache.
std::string nextNoCache()
{
    static const auto TIME_NOCACHE = wallClock::milliseconds();
    static std::int64_t last = 0;
    last = std::max<std::int64_t>(last + 1, TIME_NOCACHE + wallClock::sinceStart());
    return str(last);
}
}

ServerRequest::ServerRequest(std::string path, Parameters uv, bool post) :
    uv(std::move(uv)), _path(std::move(path)), _post(post)
{
}

void ServerRequest::load()
{
    if (!isWanted()) return destroy();
    // The server answers a repeat with the reply that got lost.
    const auto earlier = unanswered().extract(wish());
    _asksAgain = bool(earlier);
    uv["requestid"] = earlier ? earlier.mapped().id : toHex(secureRandom(16));
    _trip.reset();
    _wasFirst = Trip::underWay == 0;
    if (!changesNothing) _trip.emplace();
    _departure = Trip::departures;
    send();
}

bool ServerRequest::isLeftOpen() const
{
    return unanswered().contains(wish());
}

void ServerRequest::recordSeen(Record record)
{
    std::erase_if(unanswered(), [record](const auto& wish) { return wish.second.toldBy == record; });
}

std::pair<std::string, ServerRequest::Parameters> ServerRequest::wish() const
{
    auto asked = uv;
    for (const char* ofTheTry : {"requestid", "nocache", "captcha"}) asked.erase(ofTheTry);
    return {_path, std::move(asked)};
}

void ServerRequest::send()
{
    cancelAndClear(_timeoutReload);
    _loading.cut();
    uv["nocache"] = nextNoCache();
    const HttpRequest request{ArdentideSetting::baseURL + _path, uv, _post, cookies};
    _loading = fetch(request, this, [self = Ref(this)](HttpReply& reply) { self->receive(reply); });
    showSpinner();
}

void ServerRequest::receive(HttpReply& reply)
{
    if (!isWanted()) return endSilently();
    if (!reply.error.empty()) return ioErrorHandler();
    reloadCount = 0;
    if (isSnapshot && !wasAlone()) return fail("Something else was under way.", APIErrorCode::ERROR);
    _raw = std::move(reply.body);
    gotData(_raw);
}

void ServerRequest::accept(const std::function<void()>& read)
{
    try {
        read();
    }
    catch (const std::exception& problem) {
        errorLog(problem.what(), _raw);
        return fail(APIMessage::SERVER_ERROR_WRONG_XML_FOTMAT, APIErrorCode::SERVER_ERROR);
    }
    const bool isOld = _asksAgain;
    succeed();
    if (isOld) doubt();
}

void ServerRequest::refuse(const std::string& description, int code)
{
    errorLog(description, _raw);
    fail(description, code);
}

void ServerRequest::fail(const std::string& description, int code)
{
    errorHandler(description, code);
    doubt();
}

void ServerRequest::ioErrorHandler()
{
    if (!reloadIfFailed) errorLog("Reload Failed");
    if (!reloadIfFailed || reloadCount >= maxReloadCount) {
        if (!isAboutNow) unanswered().insert_or_assign(wish(), Unanswered{uv["requestid"], toldBy});
        return fail(APIMessage::CANNOT_CONNECT, APIErrorCode::SERVER_ERROR);
    }
    ++reloadCount;
    reloadComingUp();
}

void ServerRequest::reloadComingUp()
{
    errorLog(str("Fail to load ", _path, ", reload..."));
    _timeoutReload = after(RELOAD_TIME_OUT, this, [self = Ref(this)] {
        if (self->isWanted())
            self->send();
        else
            self->endSilently();
    });
}

void ServerRequest::destroy()
{
    if (_loading || _timeoutReload) arrive();
    forgetListeners();
    Object::destroy();
}

void ServerRequest::errorHandler(const std::string& description, int code)
{
    error({description, code});
}

void ServerRequest::arrive()
{
    _trip.reset();
    hideSpinner();
}

void ServerRequest::complete()
{
    arrive();
    try {
        tellComplete();
    }
    catch (const std::exception& problem) {
        errorLog(problem.what(), _raw);
        fail(problem.what(), APIErrorCode::ERROR);
    }
}

void ServerRequest::error(const APIErrorEvent& event)
{
    arrive();
    tellError(event);
}

void ServerRequest::endSilently()
{
    arrive();
    forgetListeners();
}

void ServerRequest::errorLog(const std::string& message, const std::string& data)
{
    const bool secret = data.find("xtoken") != std::string::npos;
    make<APIErrorLogCommand>(this, message, secret ? "(a reply with a login)" : data)->exec();
}

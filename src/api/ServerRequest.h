#pragma once

#include "api/APIRequest.h"
#include "base/Http.h"
#include "base/Timer.h"

#include <optional>

/// What all requests to the game server have in common. An operation derives from one of the four bases: BaseAPI and
/// BaseJSONAPI by the form of the reply, BaseCheckXTokenAPI and BaseCheckXTokenJSONAPI when it needs the login.
///
///     auto request = make<SellCardAPI>(cards);
///     request->onComplete(this, [this] { showCoins(); });
///     request->onError(this, [this](const APIErrorEvent& error) { alert(error.errorMessage); });
///     request->load();
///
/// A request keeps itself alive until it has been answered. It may be loaded again and again.
class ServerRequest : public APIRequest {
public:
    /// Sends the request; if it is still under way, it is closed first. It never completes inside this call. After a
    /// broken connection, whoever asks for the same again gets what the server has done already.
    void load();

    /// Closes the request; nothing more is told.
    void destroy() override;

    /// Whether an earlier load of the same got no answer. The next one may bring it, and costs nothing then.
    bool isLeftOpen() const;

    /// Says that the player has seen one of the records as the server has it. Whoever asks again for what it tells of
    /// wants it once more.
    enum class Record { none, player, chat };
    static void recordSeen(Record record);

    /// The text of the last reply.
    const std::string& raw() const { return _raw; }

    int maxReloadCount = 2;
    bool reloadIfFailed = true; ///< tries again when the connection breaks

protected:
    using Parameters = std::map<std::string, std::string>;

    ServerRequest(std::string path, Parameters uv, bool post);

    /// Reads a reply and takes the road of success or failure.
    virtual void gotData(const std::string& data) = 0;

    /// Reads a successful reply with the function, then succeeds. What the function throws makes the reply malformed.
    void accept(const std::function<void()>& read);

    /// Fails because of what the reply says.
    void refuse(const std::string& description, int code);

    /// What a success leads to.
    virtual void succeed() { complete(); }

    /// What every failure leads to.
    virtual void errorHandler(const std::string& description, int code = APIErrorCode::ERROR);

    /// A broken connection.
    virtual void ioErrorHandler();

    /// Tries again after RELOAD_TIME_OUT.
    void reloadComingUp();

    virtual void showSpinner() {}
    virtual void hideSpinner() {}

    /// The game may know other things than the server now: a load has failed, or was answered with what the server had
    /// kept for an earlier one.
    virtual void doubt() {}

    /// Whether no other request that may change something was on its way together with this one. Otherwise this answer
    /// may be the older one.
    bool wasAlone() const { return _wasFirst && _departure == Trip::departures; }

    /// False once nobody can use the reply any more; it is dropped then.
    virtual bool isWanted() const { return true; }

    /// The three ends of a load. Each hides the spinner first.
    void complete();
    void error(const APIErrorEvent& event);
    void endSilently();

    void errorLog(const std::string& message, const std::string& data = {});

    static constexpr auto RELOAD_TIME_OUT = 6s;

    Parameters uv;
    bool cookies = false;
    bool isAboutNow = false;      ///< means what is so at present: each load is one of its own
    bool changesNothing = false;  ///< only looks: makes no other answer old, and leaves no doubt when it fails
    bool isSnapshot = false;      ///< takes over the player's whole record, and so fails unless it was alone
    Record toldBy = Record::none; ///< the record that shows what it has done
    int reloadCount = 0;          ///< how often the connection broke since the last reply

private:
    /// Lasts while a request that may change something is on its way.
    struct Trip {
        Trip() { ++underWay, ++departures; }
        ~Trip() { --underWay; }
        Trip(const Trip&) = delete;
        static inline int underWay = 0, departures = 0;
    };

    void send();
    void receive(HttpReply& reply);

    /// The one way to fail: whatever it was, the server may have done something.
    void fail(const std::string& description, int code);

    /// Lets the player go on.
    void arrive();

    /// What is asked for, whichever try it is.
    std::pair<std::string, Parameters> wish() const;

    const std::string _path;
    const bool _post;
    bool _asksAgain = false; ///< repeats an earlier load whose answer got lost
    std::optional<Trip> _trip;
    bool _wasFirst = true;
    int _departure = 0;
    std::string _raw;
    Callback<HttpReply&> _loading;
    TimerId _timeoutReload = 0;
};

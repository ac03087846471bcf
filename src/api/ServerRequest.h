#pragma once

#include "api/APIRequest.h"
#include "base/Http.h"
#include "base/Timer.h"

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

    /// Says that the player has seen their record as the server has it. Whoever asks again for what it tells of wants
    /// it once more.
    static void recordSeen();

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

    /// True for a load that repeats an earlier one whose answer got lost. The server may have kept that answer, which
    /// tells of the player as they were then.
    bool asksAgain() const { return _asksAgain; }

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
    bool isAboutNow = false; ///< means what is so at present: each load is one of its own
    bool isOnRecord = false; ///< the player's record tells what it has done
    int reloadCount = 0; ///< how often the connection broke since the last reply

private:
    void send();
    void receive(HttpReply& reply);

    /// What is asked for, whichever try it is.
    std::pair<std::string, Parameters> wish() const;

    const std::string _path;
    const bool _post;
    bool _asksAgain = false;
    std::string _raw;
    Callback<HttpReply&> _loading;
    TimerId _timeoutReload = 0;
};

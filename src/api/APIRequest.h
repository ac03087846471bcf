#pragma once

#include "api/APIErrorEvent.h"
#include "base/Callback.h"

/// Tells the outcome of a request to whoever listens.
class APIRequest : public Object {
public:
    /// Called when the next load has succeeded. The outcome of a load forgets both kinds of listeners, unless the
    /// request repeats by itself: then they hear of every load.
    void onComplete(Object* owner, std::function<void()> function);
    void onError(Object* owner, std::function<void(const APIErrorEvent&)> function);

protected:
    /// True for a request that is loaded again and again.
    virtual bool repeats() const { return false; }

    /// Throws what a listener throws; those for errors are kept then.
    void tellComplete();
    void tellError(const APIErrorEvent& event);
    void forgetListeners();

private:
    std::vector<Callback<>> _completeListeners;
    std::vector<Callback<const APIErrorEvent&>> _errorListeners;
};

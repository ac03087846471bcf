#pragma once

#include "api/RequestHost.h"
#include "model/ApplicationCommands.h"
#include "model/UserData.h"

/// What the player sees while a request runs.
enum class Indicator {
    spinner, ///< a spinner over a screen that takes no touches
    freeze,  ///< a screen that takes no touches
    none,    ///< nothing at all: requests that repeat by themselves
};

/// Adds the player's login to one of the two plain bases. A reply belongs to the login that asked for it: after a
/// logout it is dropped, and a screen that is still there then asks in vain.
template <class Base>
class WithLogin : public Base {
protected:
    using typename Base::Parameters;

    WithLogin(std::string path, Parameters uv, Indicator indicator) :
        Base(std::move(path), std::move(uv), false), indicator(indicator), _player(UserData::getInstance())
    {
        if (_player) this->uv["xtoken"] = _player->xToken;
        this->uv["lang"] = requestHost.language();
        this->changesNothing = repeats();
    }

    void showSpinner() override
    {
        if (indicator == Indicator::spinner) requestHost.showSpinner(this);
        if (indicator == Indicator::freeze) requestHost.freeze(this);
    }

    void hideSpinner() override
    {
        if (indicator == Indicator::spinner) requestHost.hideSpinner(this);
        if (indicator == Indicator::freeze) requestHost.unFreeze(this);
    }

    /// The player who asked. A reply is read only while they are signed in.
    UserData& player() const { return *_player.get(); }

    bool isWanted() const override { return _player && _player.get() == UserData::getInstance(); }

    /// Has the menu find out what the server knows of the player.
    void doubt() override
    {
        if (!isWanted() || this->changesNothing) return;
        player().inDoubt = true;
        make<CheckPlayerCommand>()->exec();
    }

    bool repeats() const override { return indicator == Indicator::none; }

    const Indicator indicator;

private:
    const Weak<UserData> _player;
};

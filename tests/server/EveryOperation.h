#pragma once

#include "server/ServerTest.h"

#include <functional>

/// One good request for every operation that needs a login, and a player who may send them.
class EveryOperation : public ServerTest {
protected:
    struct Case {
        std::string path;
        std::function<Texts()> parameters; ///< also puts in place what the operation needs
    };

    EveryOperation();

    /// Gives the player all that a request could cost, and returns its parameters.
    Texts prepare(const Case& request);

    /// True when the reply has the operation's form and reports a success.
    static bool succeeded(const std::string& path, const std::string& reply);

    /// Everything that is stored, but for the answers that are kept for repeats.
    std::string everything();

    const Guest mira = player("Mira");
    const Guest tobin = player("Tobin");
    const std::string partner = mira.xml("api/games/fightingpartner").child("player").attribute("id");
    const std::vector<Case> cases;

private:
    std::vector<Case> makeCases();
    XmlNode startBattle() const;
    Texts paidAt(const std::string& partnerHouse);
    std::string tobinsRoom() const;
    std::string duelUnderWay() const;
};

#pragma once

#include <optional>
#include <string>

/// What a partner's login page hands over: who signed in there, with the partner's proof of it.
struct PartnerLogin {
    std::string game, sid, id, website, time, key;

    /// Reads it from the address to which the partner's page leads in the end. That begins with LOGIN_COMPLETE and
    /// names all six; any other address gives nothing.
    static std::optional<PartnerLogin> read(std::string_view address, std::string_view LOGIN_COMPLETE);
};

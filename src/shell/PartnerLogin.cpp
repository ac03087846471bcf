#include "shell/PartnerLogin.h"

#include "base/Encoding.h"
#include "base/Text.h"

#include <map>

std::optional<PartnerLogin> PartnerLogin::read(std::string_view address, std::string_view LOGIN_COMPLETE)
{
    if (!address.starts_with(LOGIN_COMPLETE)) return std::nullopt;
    address = address.substr(0, address.find('#'));
    address.remove_prefix(std::min(address.find('?'), address.size() - 1) + 1);

    std::map<std::string, std::string> values;
    for (const auto& piece : split(address, '&')) {
        const auto equals = piece.find('=');
        if (equals != std::string::npos)
            values.emplace(piece.substr(0, equals), parseUrlPart(piece.substr(equals + 1)));
    }
    PartnerLogin login;
    const std::pair<const char*, std::string&> wanted[]{{"game", login.game}, {"sid", login.sid},
                                                        {"id", login.id},     {"website", login.website},
                                                        {"time", login.time}, {"key", login.key}};
    for (const auto& [name, value] : wanted) {
        value = values[name];
        if (value.empty()) return std::nullopt;
    }
    return login;
}

#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

/// What a client asks for. Everything in it may be wrong or hostile.
struct Request {
    using Texts = std::map<std::string, std::string, std::less<>>;

    std::string path; ///< without the leading slash
    std::string host; ///< the address by which the client reached this server
    std::string from; ///< the client's own
    bool post = false;
    Texts parameters; ///< of the address and of a form
    Texts cookies;

    /// A parameter; empty when it is missing. Throws a Refusal when it is longer than allowed.
    const std::string& text(std::string_view name, std::size_t limit = 256) const;

    /// A whole number of at most nine digits. Throws a Refusal for anything else.
    int number(std::string_view name) const;

    /// Whole numbers separated by commas. Throws a Refusal for anything else and for more than the limit.
    std::vector<int> numbers(std::string_view name, std::size_t limit) const;

    bool flag(std::string_view name) const { return text(name) == "true"; }
};

struct Response {
    std::string body;
    std::string type = "text/html; charset=utf-8";
    int status = 200;
    std::string cookie = {};   ///< name=value, to be set
    std::string location = {}; ///< where a redirection leads
};

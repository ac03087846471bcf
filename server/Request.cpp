#include "server/Request.h"

#include "base/Text.h"
#include "server/rules/Refusal.h"

namespace {
int parse(std::string_view text)
{
    constexpr std::size_t digits = 9; // more may not fit an int
    int number = 0;
    const auto* const end = text.data() + text.size();
    const auto [read, error] = std::from_chars(text.data(), end, number);
    if (text.empty() || text.size() > digits || error != std::errc() || read != end) throw refusals::malformed;
    return number;
}
}

const std::string& Request::text(std::string_view name, std::size_t limit) const
{
    static const std::string nothing;
    const auto parameter = parameters.find(name);
    if (parameter == parameters.end()) return nothing;
    if (parameter->second.size() > limit) throw refusals::malformed;
    return parameter->second;
}

int Request::number(std::string_view name) const
{
    return parse(text(name));
}

std::vector<int> Request::numbers(std::string_view name, std::size_t limit) const
{
    std::vector<int> numbers;
    for (const auto& piece : split(text(name), ',')) numbers.push_back(parse(piece));
    if (numbers.size() > limit) throw refusals::malformed;
    return numbers;
}

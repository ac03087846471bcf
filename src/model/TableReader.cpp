#include "model/TableReader.h"

#include <charconv>
#include <cmath>

namespace {
// Cuts off and returns what stands before the separator, or everything.
std::string_view take(std::string_view& text, char separator)
{
    const auto end = text.find(separator);
    const auto taken = text.substr(0, end);
    text.remove_prefix(end == text.npos ? text.size() : end + 1);
    return taken;
}

template <class Number>
Number parse(std::string_view text)
{
    Number value = 0;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}
}

TableReader::TableReader(std::string_view table) : _rows(table)
{
    take(_rows, '\n');
}

bool TableReader::next()
{
    _row = take(_rows, '\n');
    return !_row.empty();
}

std::string_view TableReader::cell()
{
    return take(_row, '\t');
}

std::string TableReader::text()
{
    return std::string(cell());
}

int TableReader::number()
{
    return parse<int>(cell());
}

bool TableReader::flag()
{
    return cell() == "true";
}

int TableReader::millionths()
{
    return static_cast<int>(std::lround(parse<double>(cell()) * 1e6));
}

std::vector<int> TableReader::numbers()
{
    std::vector<int> found;
    auto rest = cell();
    for (std::size_t end; !rest.empty(); rest.remove_prefix(std::min(end + 1, rest.size()))) {
        end = std::min(rest.find_first_not_of("0123456789"), rest.size());
        found.push_back(parse<int>(rest.substr(0, end)));
    }
    return found;
}

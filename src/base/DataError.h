#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

/// Data that cannot be read: a broken file, reply, package or stored value. The message says where and what
/// is wrong.
class DataError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;

    /// "words/en/hint.xml: line 3: a tag is not closed". Without a source only the problem is told.
    DataError(std::string_view source, std::string_view problem) :
        std::runtime_error(source.empty() ? std::string(problem) : std::string(source).append(": ").append(problem))
    {
    }
};

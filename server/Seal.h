#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Makes digests that nobody else can make, to recognise later what the server once handed out.
class Seal {
public:
    explicit Seal(std::string secret = "") : _secret(std::move(secret)) {}

    /// Seals a statement of several texts.
    std::string of(const std::vector<std::string>& statement) const;

    /// Takes the same time for every wrong seal.
    bool fits(const std::vector<std::string>& statement, std::string_view seal) const;

private:
    std::string _secret;
};

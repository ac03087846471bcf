#pragma once

#include "server/EveryOperation.h"

/// Measures what an operation costs on a server where so many are registered.
class Costs : public EveryOperation {
public:
    explicit Costs(int registered);

    std::vector<std::string> operations() const;

    /// Milliseconds that a request takes without the way there and back.
    double time(const std::string& operation);

    /// The folder of this server's installation.
    const std::filesystem::path& folder() const { return home.path; }

private:
    void TestBody() override {}

    int _newcomers = 0;
};

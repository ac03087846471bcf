#pragma once

#include "server/EveryOperation.h"

/// Measures what an operation costs on a server where so many are registered.
class Costs : public EveryOperation {
public:
    explicit Costs(int registered);

    std::vector<std::string> operations() const;

    /// Milliseconds that a request takes without the way there and back.
    double time(const std::string& operation);

    /// Gives two players as much as the rules let them gather, and returns what each may ask with their login, the
    /// dearest operations first.
    std::vector<std::pair<std::string, Texts>> dearest(std::size_t count);

    /// Gives everybody room for all cards that they may win, and all their energy.
    void provide();

    /// The folder of this server's installation.
    const std::filesystem::path& folder() const { return home.path; }

private:
    void TestBody() override {}
    double time(const Guest& guest, const std::string& operation, const Texts& parameters);
    void hoard(const Guest& guest);

    int _newcomers = 0;
};

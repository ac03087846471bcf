#include "Costs.h"

#include "Crowd.h"

#include <chrono>

namespace {
constexpr std::string_view firstOperation = "api/user/begining"; // it has no case, since it takes a new account
}

Costs::Costs(int registered)
{
    wallClock::release();
    settleCrowd(house.db, registered);
    mira.become([](Player& player) { player.status = UserStatus::GM; });
}

std::vector<std::string> Costs::operations() const
{
    std::vector<std::string> operations{std::string(firstOperation)};
    for (const auto& each : cases) operations.push_back(each.path);
    return operations;
}

double Costs::time(const std::string& operation)
{
    const bool isFirst = operation == firstOperation;
    const auto guest = isFirst ? newcomer(str("newcomer", ++_newcomers)) : mira;
    const auto parameters = isFirst ? Texts{{"name", "Newcomer"}, {"element", "fire"}}
                                    : prepare(*std::ranges::find(cases, operation, &Case::path));
    const auto start = std::chrono::steady_clock::now();
    guest.ask(operation, parameters);
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

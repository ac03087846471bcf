#include "server/Turns.h"

Turns::Turn::Turn(Turns& turns, const std::string& login) : _turns(turns), _login(login)
{
    std::unique_lock lock(turns._mutex);
    turns._ended.wait(lock, [&] { return turns._underWay.insert(login).second; });
}

Turns::Turn::~Turn()
{
    {
        const std::lock_guard lock(_turns._mutex);
        _turns._underWay.erase(_login);
    }
    _turns._ended.notify_all();
}

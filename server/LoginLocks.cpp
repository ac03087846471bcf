#include "server/LoginLocks.h"

LoginLocks::Lock::Lock(LoginLocks& locks, const std::string& login) : _locks(locks), _login(login)
{
    std::unique_lock lock(locks._mutex);
    locks._ended.wait(lock, [&] { return locks._underWay.insert(login).second; });
}

LoginLocks::Lock::~Lock()
{
    {
        const std::lock_guard lock(_locks._mutex);
        _locks._underWay.erase(_login);
    }
    _locks._ended.notify_all();
}

#pragma once

#include <string>
#include <sys/types.h>

/// The server as a program of its own, so that it can be killed.
class Child {
public:
    /// Starts it in an installation folder; port 0 takes a free one.
    Child(const std::string& home, int port);
    ~Child();
    Child(const Child&) = delete;

    int port() const { return _port; }

    /// Ends it at once, without a chance to write anything down.
    void kill();

private:
    pid_t _process = 0;
    int _port = 0;
};

#pragma once

#include "base/Child.h"

/// The server as a program of its own.
class ServerChild : public Child {
public:
    /// Starts it in an installation folder; port 0 takes a free one.
    ServerChild(const std::string& home, int port, const std::string& option);

    int port() const { return _port; }

private:
    int _port = 0;
};

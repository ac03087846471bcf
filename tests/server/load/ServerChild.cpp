#include "ServerChild.h"

// All players come from this machine, and faster than any real one.
ServerChild::ServerChild(const std::string& home, int port) :
    Child({SERVER_PROGRAM, "--home", home, "--port", std::to_string(port), "--captcha", "TIDE", "--trials", "--lines",
           "100000"})
{
    const auto address = readLine();
    if (!address) throw std::runtime_error("the server does not start");
    _port = std::stoi(address->substr(address->rfind(':') + 1));
}

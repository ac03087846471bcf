#include "ServerChild.h"

ServerChild::ServerChild(const std::string& home, int port, const std::string& option) :
    Child({SERVER_PROGRAM, "--home", home, "--port", std::to_string(port), "--captcha", "TIDE", "--trials", option})
{
    const auto address = readLine();
    if (!address) throw std::runtime_error("the server does not start");
    _port = std::stoi(address->substr(address->rfind(':') + 1));
}

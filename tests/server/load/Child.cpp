#include "Child.h"

#include <csignal>
#include <spawn.h>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>

Child::Child(const std::string& home, int port)
{
    int line[2];
    if (pipe(line) != 0) throw std::runtime_error("no pipe");
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, line[1], STDOUT_FILENO);
    posix_spawn_file_actions_addclose(&actions, line[0]);
    const std::string portText = std::to_string(port);
    // All players come from this machine, and faster than any real one.
    const char* const arguments[] = {SERVER_PROGRAM, "--home", home.c_str(), "--port",  portText.c_str(), "--captcha",
                                     "TIDE",         "--pace", "0",          "--lines", "100000",         nullptr};
    const int error = posix_spawn(&_process, SERVER_PROGRAM, &actions, nullptr, const_cast<char**>(arguments), environ);
    posix_spawn_file_actions_destroy(&actions);
    close(line[1]);
    std::string address;
    for (char letter; error == 0 && read(line[0], &letter, 1) == 1 && letter != '\n';) address += letter;
    close(line[0]);
    if (address.empty()) throw std::runtime_error("the server does not start");
    _port = std::stoi(address.substr(address.rfind(':') + 1));
}

Child::~Child()
{
    kill();
}

void Child::kill()
{
    if (_process == 0) return;
    ::kill(_process, SIGKILL);
    waitpid(_process, nullptr, 0);
    _process = 0;
}

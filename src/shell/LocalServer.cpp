#include "shell/LocalServer.h"

#include "base/Settings.h"
#include "base/Text.h"
#include "base/Trace.h"

#include <SDL_filesystem.h>

#include <stdexcept>

#include <fcntl.h>
#include <poll.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

LocalServer::LocalServer(const std::function<void()>& meanwhile, std::string program) : _program(std::move(program))
{
    start("0");
    _address = readAddress(meanwhile);
    if (_address.empty()) throw std::runtime_error("the game's server does not start");
    _watch.start();
}

LocalServer::~LocalServer()
{
    stop();
}

std::string LocalServer::besideTheGame()
{
    char* folder = SDL_GetBasePath();
    std::string program = str(folder, "ardenttide-server");
    SDL_free(folder);
    return program;
}

void LocalServer::start(const std::string& port)
{
    std::vector<std::string> options{_program, "--port=" + port, "--attended", "--home=" + settings::home().string()};
    for (const char* name : {"assets", "captcha", "gamemaster", "socialtoken", "trials"})
        if (const auto value = settings::text(name); !value.empty()) options.push_back(str("--", name, '=', value));
    std::vector<char*> arguments;
    for (auto& option : options) arguments.push_back(option.data());
    arguments.push_back(nullptr);

    int input[2], output[2];
    if (pipe2(input, O_CLOEXEC) != 0 || pipe2(output, O_CLOEXEC) != 0)
        throw std::runtime_error("there are too many open files to start the game's server");
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, input[0], STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&files, output[1], STDOUT_FILENO);
    if (posix_spawn(&_process, _program.c_str(), &files, nullptr, arguments.data(), environ) != 0) _process = 0;
    posix_spawn_file_actions_destroy(&files);
    _lifeline = input[1];
    _output = output[0];
    close(input[0]);
    close(output[1]);
}

std::string LocalServer::readAddress(const std::function<void()>& meanwhile) const
{
    constexpr int frameTime = 16; // milliseconds
    pollfd output{.fd = _output, .events = POLLIN, .revents = 0};
    while (poll(&output, 1, frameTime) == 0) meanwhile();
    std::string line;
    for (char letter; read(_output, &letter, 1) == 1 && letter != '\n';) line += letter;
    return line;
}

void LocalServer::stop()
{
    close(std::exchange(_lifeline, -1));
    close(std::exchange(_output, -1));
    if (_process) waitpid(std::exchange(_process, 0), nullptr, 0);
}

void LocalServer::watch()
{
    if (_process && waitpid(_process, nullptr, WNOHANG) == 0) return;
    trace("The game's server has ended; starting it again");
    _process = 0;
    stop();
    const auto port = _address.substr(_address.rfind(':') + 1);
    start(port.substr(0, port.find('/'))); // nobody waits for it: requests try again
}

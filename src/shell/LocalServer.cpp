#include "shell/LocalServer.h"

#include "base/Settings.h"
#include "base/Text.h"
#include "base/Trace.h"

#include <SDL_filesystem.h>

#include <csignal>
#include <stdexcept>

#include <fcntl.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

LocalServer::LocalServer()
{
    _address = start("0");
    if (_address.empty()) throw std::runtime_error("the game's server does not start");
    _watch.start();
}

LocalServer::~LocalServer()
{
    stop();
}

std::string LocalServer::start(const std::string& port)
{
    char* folder = SDL_GetBasePath();
    const std::string program = str(folder, "ardenttide-server");
    SDL_free(folder);
    std::vector<std::string> options{program, "--port=" + port, "--home=" + settings::home().string()};
    for (const char* name : {"assets", "captcha", "gamemaster", "socialtoken", "trials"})
        if (const auto value = settings::text(name); !value.empty()) options.push_back(str("--", name, '=', value));
    std::vector<char*> arguments;
    for (auto& option : options) arguments.push_back(option.data());
    arguments.push_back(nullptr);

    int output[2];
    if (pipe2(output, O_CLOEXEC) != 0) throw std::runtime_error("the game's server cannot be heard");
    _process = fork();
    if (_process == 0) {
        prctl(PR_SET_PDEATHSIG, SIGTERM); // ends it with the game, also when that is killed
        dup2(output[1], STDOUT_FILENO);
        execv(program.c_str(), arguments.data());
        _exit(127);
    }
    close(output[1]);

    std::string line;
    for (char letter; read(output[0], &letter, 1) == 1 && letter != '\n';) line += letter;
    close(output[0]);
    return line;
}

void LocalServer::stop()
{
    if (_process <= 0) return;
    kill(_process, SIGTERM);
    waitpid(std::exchange(_process, 0), nullptr, 0);
}

void LocalServer::watch()
{
    if (_process > 0 && waitpid(_process, nullptr, WNOHANG) == 0) return;
    trace("The game's server has ended; starting it again");
    const auto port = _address.substr(_address.rfind(':') + 1);
    start(port.substr(0, port.find('/')));
}

#pragma once

#include <csignal>
#include <optional>
#include <spawn.h>
#include <stdexcept>
#include <string>
#include <sys/wait.h>
#include <unistd.h>
#include <utility>
#include <vector>

/// A program that runs beside the test, so that it can be killed.
class Child {
public:
    /// The first word of the command is the program's file.
    explicit Child(std::vector<std::string> command)
    {
        int line[2];
        if (pipe(line) != 0) throw std::runtime_error("no pipe");
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_adddup2(&actions, line[1], STDOUT_FILENO);
        posix_spawn_file_actions_addclose(&actions, line[0]);
        std::vector<char*> arguments;
        for (auto& word : command) arguments.push_back(word.data());
        arguments.push_back(nullptr);
        const int error = posix_spawn(&_process, arguments[0], &actions, nullptr, arguments.data(), environ);
        posix_spawn_file_actions_destroy(&actions);
        close(line[1]);
        _output = line[0];
        if (error != 0) throw std::runtime_error(command[0] + " does not start");
    }
    ~Child()
    {
        kill();
        close(_output);
    }
    Child(const Child&) = delete;

    /// The next line that it writes; none once it has ended.
    std::optional<std::string> readLine()
    {
        std::string line;
        for (char letter; read(_output, &letter, 1) == 1; line += letter)
            if (letter == '\n') return line;
        return std::nullopt;
    }

    /// Ends it at once, without a chance to write anything down.
    void kill()
    {
        if (_process == 0) return;
        ::kill(_process, SIGKILL);
        waitpid(std::exchange(_process, 0), nullptr, 0);
    }

private:
    pid_t _process = 0;
    int _output = -1;
};

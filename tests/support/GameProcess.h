#pragma once

#include <fcntl.h>
#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <csignal>
#include <cstdio>
#include <filesystem>

// A game in a process of its own, played by the driver's commands.
class GameProcess {
public:
    explicit GameProcess(const std::filesystem::path& data) {
        int input[2], output[2];
        if (pipe2(input, O_CLOEXEC) != 0 || pipe2(output, O_CLOEXEC) != 0) throw std::runtime_error("no pipes");
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_adddup2(&actions, input[0], STDIN_FILENO);
        posix_spawn_file_actions_adddup2(&actions, output[1], STDOUT_FILENO);
        const char* arguments[] = {DRIVE_PROGRAM, "build/content", "--blind",    "--seed",
                                   "1",           "--data",        data.c_str(), nullptr};
        const int error =
            posix_spawn(&_process, DRIVE_PROGRAM, &actions, nullptr, const_cast<char* const*>(arguments), environ);
        posix_spawn_file_actions_destroy(&actions);
        if (error != 0) throw std::runtime_error("there is no game to start: " DRIVE_PROGRAM);
        close(input[0]);
        close(output[1]);
        _commands = fdopen(input[1], "w");
        _answers = fdopen(output[0], "r");
    }
    // Ends it as its window's cross does.
    ~GameProcess() {
        fclose(_commands);
        fclose(_answers);
        waitpid(_process, nullptr, 0);
    }
    GameProcess(const GameProcess&) = delete;

    // At once and without a word, like a phone whose battery is empty.
    void SwitchOff() { kill(_process, SIGKILL); }

    // Says what to do next without waiting for it.
    void Tell(const std::string& command) {
        std::fprintf(_commands, "%s\n", command.c_str());
        std::fflush(_commands);
    }
    // What came of it. Errors fail the test.
    std::string Hear() {
        std::string answer;
        for (std::array<char, 4096> line; std::fgets(line.data(), line.size(), _answers);) {
            answer += line.data();
            if (std::string_view(line.data()).starts_with("ok")) return answer;
            if (std::string_view(line.data()).starts_with("error")) break;
        }
        ADD_FAILURE() << answer;
        return answer;
    }
    std::string Do(const std::string& command) {
        Tell(command);
        return Hear();
    }

private:
    pid_t _process = 0;
    FILE *_commands, *_answers;
};

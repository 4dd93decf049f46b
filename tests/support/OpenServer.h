#pragma once

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>
#include <optional>
#include <string>

#include "content/Json.h"
#include "tests/support/FreePort.h"

// A server that is open to friends, in a process of its own, until the test ends it as its owner would.
class OpenServer {
public:
    OpenServer(const std::filesystem::path& data, const std::string& address) {
        int output[2];
        if (pipe2(output, O_CLOEXEC) != 0) throw std::runtime_error("no pipe");
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_adddup2(&actions, output[1], STDOUT_FILENO);
        const char* arguments[] = {GLIMORA_SERVER_PROGRAM, "build/content/server", data.c_str(), address.c_str(),
                                   nullptr};
        posix_spawn(&_process, GLIMORA_SERVER_PROGRAM, &actions, nullptr, const_cast<char* const*>(arguments), environ);
        posix_spawn_file_actions_destroy(&actions);
        close(output[1]);
        char letter;
        while (!_servers.ends_with('}') && read(output[0], &letter, 1) == 1) _servers += letter;
        close(output[0]);
    }
    ~OpenServer() { End(); }
    OpenServer(const OpenServer&) = delete;

    // Comes before the first start. Without a port given, the server keeps its own. The games' time isn't the server's, so
    // neither takes the other for gone.
    static void SetUp(const std::filesystem::path& data, std::optional<int> port = {}) {
        std::filesystem::create_directories(data / "config");
        Json::Value settings{{"ping_interval", 3600}, {"keep_alive", 3600}};
        if (port) settings["port"] = *port;
        std::ofstream(data / "config/server.json") << settings;
    }
    // What friends save as their servers.json. Empty if the server didn't start.
    const std::string& servers() const { return _servers; }
    // Answers with its exit code.
    int End() {
        if (_process == 0) return 0;
        kill(_process, SIGTERM);
        int status = 0;
        waitpid(std::exchange(_process, 0), &status, 0);
        return WEXITSTATUS(status);
    }

private:
    pid_t _process = 0;
    std::string _servers;
};

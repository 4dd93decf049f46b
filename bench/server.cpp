#include <spawn.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <fstream>

#include "tests/profile/TemporaryFolder.h"
#include "tools/crowd/Crowd.h"

// bench_server CONTENT/server [PLAYERS] [SECONDS]: a server of its own and a crowd beside it, on this machine.

static double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

namespace {

// glimora-server as the game starts it.
class ServerProcess {
public:
    ServerProcess(const char* content, const std::string& data) {
        int input[2], output[2];
        if (pipe(input) != 0 || pipe(output) != 0) std::abort();
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_adddup2(&files, input[0], STDIN_FILENO);
        posix_spawn_file_actions_adddup2(&files, output[1], STDOUT_FILENO);
        posix_spawn_file_actions_addclose(&files, input[1]);
        const char* arguments[] = {SERVER_PROGRAM, content, data.c_str(), nullptr};
        if (posix_spawn(&_process, SERVER_PROGRAM, &files, nullptr, const_cast<char**>(arguments), environ) != 0) std::abort();
        char line[16] = {};
        if (read(output[0], line, sizeof line - 1) <= 0) std::abort();
        port = static_cast<unsigned short>(std::atoi(line));
        _input = input[1];
    }
    ~ServerProcess() {
        close(_input);
        waitpid(_process, nullptr, 0);
    }

    double ProcessorSeconds() const {
        std::ifstream file("/proc/" + std::to_string(_process) + "/stat");
        std::string word;
        long user = 0, system = 0;
        for (int i = 0; i < 13; ++i) file >> word;
        file >> user >> system;
        return static_cast<double>(user + system) / static_cast<double>(sysconf(_SC_CLK_TCK));
    }
    long Megabytes() const {
        std::ifstream file("/proc/" + std::to_string(_process) + "/statm");
        long size = 0, resident = 0;
        file >> size >> resident;
        return resident * sysconf(_SC_PAGESIZE) / (1 << 20);
    }

    unsigned short port = 0;

private:
    pid_t _process = 0;
    int _input = 0;
};

}  // namespace

int main(int count, char** arguments) {
    if (count < 2) return 2;
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
    const int players = count > 2 ? std::atoi(arguments[2]) : 5000;
    const double seconds = count > 3 ? std::atof(arguments[3]) : 40;
    const TemporaryFolder folder;

    std::setvbuf(stdout, nullptr, _IOLBF, 0);
    const double start = Now();
    ServerProcess server(arguments[1], folder.path());
    {
        Crowd first(server.port, 1);
        first.Register();
        std::printf("first answer after %.0f ms, %ld MB\n", (Now() - start) * 1000, server.Megabytes());
    }
    {
        Crowd crowd(server.port, players);
        std::printf("%.0f registrations a second\n", crowd.Register());
        std::thread watch([&] {  // once all have come
            std::this_thread::sleep_for(std::chrono::duration<double>(seconds / 2));
            const double before = server.ProcessorSeconds();
            std::this_thread::sleep_for(std::chrono::duration<double>(seconds / 4));
            std::printf("%d players: %.2f cores, %ld MB\n", players, (server.ProcessorSeconds() - before) / (seconds / 4),
                        server.Megabytes());
        });
        crowd.Live(seconds);
        watch.join();
        std::printf("answers: half within %.1f ms, 99 of 100 within %.1f ms (%zu)\n", crowd.answers.Of(.5f),
                    crowd.answers.Of(.99f), crowd.answers.milliseconds.size());
        std::printf("positions: half within %.1f ms, 99 of 100 within %.1f ms (%zu)\n", crowd.positions.Of(.5f),
                    crowd.positions.Of(.99f), crowd.positions.milliseconds.size());
        std::printf("%d players failed\n", crowd.failures.load());
    }
}

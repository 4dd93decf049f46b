/*
 * Reads from Linux's /proc how much processor time and memory a process has used. Numbers that
 * can't be read count as 0.
 */
#include "tools/crowd/ProcessUse.h"

#include <unistd.h>

#include <fstream>
#include <string>

static double SecondsIn(const std::string& folder) {
    std::ifstream file(folder + "/stat");
    std::string word;
    long user = 0, system = 0;
    // Skips 13 words, as user and system time are the 14th and 15th; this counts on a process name
    // without spaces. At 100 ticks a second, 250 and 50 make 3 seconds.
    for (int i = 0; i < 13; ++i) file >> word;
    file >> user >> system;
    return static_cast<double>(user + system) / static_cast<double>(sysconf(_SC_CLK_TCK));
}

double ProcessorSeconds(pid_t process) { return SecondsIn("/proc/" + std::to_string(process)); }

double MainThreadSeconds(pid_t process) {
    const std::string id = std::to_string(process);
    // On Linux the main thread has the id of its process.
    return SecondsIn("/proc/" + id + "/task/" + id);
}

long Megabytes(pid_t process) {
    std::ifstream file("/proc/" + std::to_string(process) + "/statm");
    long size = 0, resident = 0;
    file >> size >> resident;
    // statm counts in pages: 25600 of 4096 bytes are 100 MB. Fractions are dropped.
    return resident * sysconf(_SC_PAGESIZE) / (1 << 20);
}

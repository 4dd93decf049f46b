#include "engine/core/Memory.h"

#include <malloc.h>
#include <unistd.h>

#include <fstream>

static long ResidentBytes() {
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident * sysconf(_SC_PAGESIZE);
}

void ReturnFreeMemory() {
    constexpr long kMuch = 64 << 20;
    static long afterLast = 0;
    if (ResidentBytes() < afterLast + kMuch) return;
    malloc_trim(0);
    afterLast = ResidentBytes();
}

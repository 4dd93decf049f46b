/*
 * Decides when free heap memory goes back to the system, and touches new pages ahead of use.
 */
#include "engine/core/Memory.h"

#include <malloc.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>

static long ResidentBytes() {
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident * sysconf(_SC_PAGESIZE);
}

void ReturnFreeMemory() {
    constexpr long kMuch = 128 << 20;
    // The first call sets the mark; trimming waits until resident memory is 128 MiB above it.
    static long afterLast = ResidentBytes();
    if (ResidentBytes() < afterLast + kMuch) return;
    malloc_trim(0);
    afterLast = ResidentBytes();
}

void TouchMemory(std::size_t bytes) {
    static const auto page = static_cast<std::size_t>(sysconf(_SC_PAGESIZE));
    auto* memory = static_cast<volatile char*>(std::malloc(bytes));
    // One write per page is enough, and volatile keeps the compiler from dropping it.
    for (std::size_t place = 0; memory && place < bytes; place += page) memory[place] = 0;
    std::free(const_cast<char*>(memory));
}

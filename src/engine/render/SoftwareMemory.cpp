/*
 * Keeps malloc() supplied with memory that has been touched before, if GL draws on the processor.
 * Prepare() finds that out and sets _isOn; until then the other two functions return at once. It
 * asks GL for the renderer's name, so it needs a current context.
 */
#include "engine/render/SoftwareMemory.h"

#include <GLES2/gl2.h>
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <string_view>
#include <thread>

// Without a context the name is null and counts as no match, so a later Prepare() can still
// succeed.
static bool DrawsInSoftware() {
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const std::string_view renderer = name ? name : "";
    return std::ranges::any_of(std::array{"llvmpipe", "softpipe", "SwiftShader", "Software"}, [&](const char* known) {
        return renderer.find(known) != std::string_view::npos;
    });
}

void SoftwareMemory::Prepare() {
    static constexpr std::size_t kBlock = 16ul << 20, kHugePage = 2ul << 20;
    if (_isOn || !DrawsInSoftware()) return;
    _isOn = true;
    mallopt(M_MMAP_THRESHOLD, 32 << 20);  // the largest it takes
    mallopt(M_TRIM_THRESHOLD, 1 << 30);
    mallopt(M_ARENA_MAX, 1);  // what decoding has left behind on its thread is room for the next pictures
    std::array<void*, 4> blocks;
    // All blocks are taken before one is freed, or the same 16 MB might come back four times. They
    // stay below the mapping threshold of 32 MB, so that free() keeps them for later.
    for (void*& block : blocks) block = std::aligned_alloc(kHugePage, kBlock);
    std::thread([blocks] {
        for (void* block : blocks) {
            if (!block) continue;
            madvise(block, kBlock, MADV_HUGEPAGE);
            std::memset(block, 1, kBlock);
            std::free(block);
        }
    }).detach();
}

void SoftwareMemory::MakeRoomFor(std::size_t pixels) {
    // The pixels are laid out with gaps there, and whoever comes first takes some of it.
    static constexpr std::size_t kBytesPerPixel = 8;
    if (!_isOn) return;
    static const auto page = static_cast<std::size_t>(sysconf(_SC_PAGESIZE));
    const std::size_t bytes = pixels * kBytesPerPixel;
    // One write per page is enough to make the system supply it: 1024 x 1024 pixels are 8 MB, or
    // 2048 pages of 4 KB. Volatile keeps the compiler from dropping writes to memory that is freed
    // right after.
    auto* memory = static_cast<volatile char*>(std::malloc(bytes));
    for (std::size_t place = 0; memory && place < bytes; place += page) memory[place] = 0;
    std::free(const_cast<char*>(memory));
}

static long ResidentBytes() {
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident * sysconf(_SC_PAGESIZE);
}

void SoftwareMemory::ReturnFree() {
    static constexpr long kMuch = 128 << 20;
    if (!_isOn) return;
    // The first call only notes the level; later ones trim after a growth of 128 MB beyond the
    // level that the last trim left.
    static long afterLast = ResidentBytes();
    if (ResidentBytes() < afterLast + kMuch) return;
    malloc_trim(0);
    afterLast = ResidentBytes();
}

#include "engine/core/Guid.h"

#include <random>

std::string NewGuid() {
    // Not the game's source of chance: an identifier must be new even where chance repeats itself.
    static std::mt19937_64 generator = [] {
        std::random_device device;
        std::seed_seq seed{device(), device(), device(), device(), device(), device(), device(), device()};
        return std::mt19937_64(seed);
    }();
    const std::uint64_t halves[] = {(generator() & ~0xF000ull) | 0x4000, (generator() & ~(3ull << 62)) | 2ull << 62};

    std::string guid(36, '-');
    int digit = 0;
    for (std::size_t place = 0; place < guid.size(); ++place) {
        if (place == 8 || place == 13 || place == 18 || place == 23) continue;
        guid[place] = "0123456789abcdef"[halves[digit / 16] >> (60 - digit % 16 * 4) & 15];
        ++digit;
    }
    return guid;
}

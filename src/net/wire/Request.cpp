#include "net/wire/Request.h"

#include <bit>
#include <random>

#include "net/wire/PositionRecord.h"

std::string NewRequestId() {
    std::random_device random;
    const std::array<std::uint32_t, 4> words{random(), random(), random(), random()};
    return GuidText(std::bit_cast<Guid>(words));
}

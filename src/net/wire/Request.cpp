/*
 * Makes request ids in GUID form and measures the texts in a request's body.
 */
#include "net/wire/Request.h"

#include <bit>
#include <random>

#include "net/wire/PositionRecord.h"

std::string NewRequestId() {
    std::random_device random;
    const std::array<std::uint32_t, 4> words{random(), random(), random(), random()};
    return GuidText(std::bit_cast<Guid>(words));
}

// Descends into arrays and objects and stops at the first text that is too long; one of exactly
// `longest` bytes passes.
bool HasLongerText(const Wire::Value& body, std::size_t longest) {
    if (body.is_string()) return body.get_ref<const std::string&>().size() > longest;
    return body.is_structured() &&
           std::ranges::any_of(body, [=](const Wire::Value& part) { return HasLongerText(part, longest); });
}

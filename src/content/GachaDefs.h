/*
 * Leads product ids to the ids of their pictures, which are always SP ids: GachaMPProduct2 gives
 * GachaSPProduct2, and an SP id gives itself.
 */
#pragma once

#include <string>
#include <string_view>

// The products of the gacha machines. Both game modes share one set of pictures.
class GachaDefs {
public:
    static constexpr std::string_view kGachaSPProduct1Id = "GachaSPProduct1";
    static constexpr std::string_view kGachaSPProduct2Id = "GachaSPProduct2";
    static constexpr std::string_view kGachaSPProduct3Id = "GachaSPProduct3";
    static constexpr std::string_view kGachaMPProduct2Id = "GachaMPProduct2";
    static constexpr std::string_view kGachaMPProduct3Id = "GachaMPProduct3";

    static std::string GetAssetId(std::string_view id) {
        if (id == kGachaMPProduct2Id || id == kGachaSPProduct2Id) return std::string(kGachaSPProduct2Id);
        if (id == kGachaMPProduct3Id || id == kGachaSPProduct3Id) return std::string(kGachaSPProduct3Id);
        // Also where an unknown or empty id ends up, so the result doesn't show that an id was
        // valid.
        return std::string(kGachaSPProduct1Id);
    }
};

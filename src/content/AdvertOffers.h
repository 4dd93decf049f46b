#pragma once

#include <string>
#include <string_view>

// The adverts that are offered for a reward, in both modes and at the server.
struct AdvertOffers {
    static constexpr std::string_view kBattleWon = "PvPWinAd";
    static constexpr std::string_view kBattleLost = "PvPLoseAd";
    static constexpr std::string_view kInWorld = "NPCAd";
    static constexpr std::string_view kStore = "StoreAd";
    static constexpr std::string_view kTournament = "TournamentAd";

    // Where the advert service counts one that Mr. Glimmet offers; "" for the others.
    static std::string GlimmetPlacement(std::string_view id) {
        return id == kBattleWon || id == kBattleLost || id == kInWorld ? std::string(id) : "";
    }
};

#pragma once

#include <functional>
#include <string>

#include "app/App.h"
#include "content/WalkingPace.h"

enum class eStateAction : std::int32_t;
struct MPRewardInfo;
struct RewardInfo;

// The game's three modes and the way from one to another, and constants that many screens share.
class GameDefs {
public:
    // Seconds that a text stays before it goes on by itself.
    static constexpr float kCFTextReadDelay = 5.5f;
    static constexpr const char* kConsentLaunchId = "LaunchConsent";
    static constexpr const char* kDoNotSellId = "DoNotSell";
    static constexpr const char* kCCPAReset = "CCPAConsentReset";
    static constexpr const char* kDeepLinkQueryGoToKey = "GoTo";
    static constexpr const char* kDeepLinkQueryProductIDKey = "ProductId";
    static constexpr const char* kDeepLinkQueryWorldLocationKey = "WorldLocation";
    static constexpr const char* kDeepLinkQuertyWorldEntranceKey = "WorldEntrance";
    static constexpr float kPlayerRunSpeedModifier = WalkingPace::kRunning;
    static constexpr float kPlayerRunAnimModifier = 1.5f;
    static constexpr float kPlayerInteractThreshold = 1;  // seconds on the A button; who holds it longer only runs

    // Finds out anew where the game servers are, and with them the player's account. Answers where the list of them has a
    // mistake, if any.
    static inline std::function<std::string()> ReadServers;

    // Leaves the current mode for another. Multiplayer that is still locked, or can't be found, changes nothing.
    static void GoToGameMode(eGameMode mode);
    static void GoToMainMenu();
    static void GoToCampaign();
    static void GoToMultiplayer();

    // Drops the tables of both modes and what their screens were told.
    static void LeaveMode();
    // The campaign's definition tables.
    static void SetUpDefs();
    static void RemoveDefs();
    // Prepares the profile for the campaign and enters it: the first creature, the story that is due, the world.
    static void SetDataStartGame();
    // Opens the screen in which the campaign goes on.
    static void SetStateStartGame();
    static std::string GetCurrentCampaignState();
    // Gives the player rewards that they haven't got yet, and saves.
    static void Pay(RewardInfo& rewards);
    // Pays them at once, so that what the player did for them can be saved next, and opens the screen that shows them,
    // through a white flash. The current screen stays below it or makes room; one that makes room can be opened anew
    // afterwards.
    static void ShowRewards(std::shared_ptr<RewardInfo> rewards, eStateAction action, bool reopensAfterwards = false);
    // Online the server has given them already. The current screen makes room for the one that shows them.
    static void ShowRewards(std::shared_ptr<MPRewardInfo> rewards, bool reopensAfterwards);

private:
    static bool FindsServers();
};

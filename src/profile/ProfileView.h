/*
 * Registers itself as the PlayerView on construction and withdraws on destruction, so code that
 * knows only PlayerView reaches the profile through it.
 */
#pragma once

#include "content/PlayerView.h"

// Shows the player's profile to the rules, as long as it exists.
class ProfileView : public PlayerView {
public:
    ProfileView() { Set(this); }
    // Keep one view at a time, since this sets null whichever view was registered last.
    ~ProfileView() override { Set(nullptr); }

    int BadgeCount() const override;
    int CoinCount() const override;
    void RemoveCoin(int amount) override;
    bool IsCouncilStoryComplete() const override;
    bool HasCaughtKibbo(std::string_view id) const override;
    int TimesBeaten(const std::string& trainerID) const override;
    int CurrentTotalKibboCount() const override;
    const KibboList& CurrentParty() const override;
    ItemCounts& CurrentItems(eCampaignLocationType location) override;
    bool IsSoughtForQuest(std::string_view itemID) const override;
    std::string AvatarID() const override;
    std::vector<std::string> BoughtAvatarIDs() const override;
    void DeleteGeneratedWorld() override;
};

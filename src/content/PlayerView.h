#pragma once

#include "content/ItemCounts.h"
#include "content/KibboData.h"

// Where a bag operation happens; NONE means wherever the player is.
enum class eCampaignLocationType { NONE = 0, DEFAULT = 1, TOURNAMENT_ARENA = 2 };

// What the rules need to know of the player. The profile answers; without one, the player has nothing yet.
class PlayerView {
public:
    virtual ~PlayerView() = default;

    virtual int BadgeCount() const { return 0; }
    virtual int CoinCount() const { return 0; }
    virtual void RemoveCoin(int amount) {}
    virtual bool IsCouncilStoryComplete() const { return false; }
    virtual bool HasCaughtKibbo(std::string_view id) const { return false; }
    virtual int TimesBeaten(const std::string& trainerID) const { return 0; }
    virtual int CurrentTotalKibboCount() const { return 0; }
    // The creatures and items in use: the tournament's while one is played.
    virtual const KibboList& CurrentParty() const { return _party; }
    virtual ItemCounts& CurrentItems(eCampaignLocationType location) { return _items; }
    // Whether a quest that the player has taken on asks for it.
    virtual bool IsSoughtForQuest(std::string_view itemID) const { return false; }
    virtual std::string AvatarID() const { return {}; }
    virtual std::vector<std::string> BoughtAvatarIDs() const { return {}; }
    virtual void DeleteGeneratedWorld() {}

    static PlayerView& Get() { return *_current; }
    // From now on this one answers; none for a player who has nothing.
    static void Set(PlayerView* view);

private:
    static PlayerView* _current;
    KibboList _party;
    ItemCounts _items;
};

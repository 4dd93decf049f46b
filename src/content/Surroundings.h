#pragma once

#include <string>
#include <string_view>

#include "content/TrainerData.h"

enum class eBattleOutcomeType {
    NONE = 0,
    PLAYER_WON = 1,
    PLAYER_LOST = 2,
    FORCE_END = 3,
    PLAYER_RAN = 4,
    WILD_KIBBO_CAUGHT = 5,
};

// What the rules and the player's profile ask of the game that runs around them, and tell it. The game overrides all of
// this; on their own, nothing goes on.
class Surroundings {
public:
    virtual ~Surroundings() = default;

    virtual bool IsTutorialBattle() const { return false; }
    // The last battle: whom it was against, and how it ended.
    virtual eTrainerType OpponentType() const { return eTrainerType::NONE; }
    virtual eBattleOutcomeType BattleOutcome() const { return eBattleOutcomeType::NONE; }

    virtual bool IsWorldActive() const { return false; }
    virtual std::string WorldID() const { return {}; }
    virtual void SetUpNavigationArrow() {}
    virtual void CouncilMemberDefeated() {}
    // The hint that shows the way out of a generated world.
    virtual bool HasStartedExitDimensionFtue() const { return false; }
    virtual void EndExitDimensionFtue() {}

    virtual bool CameFromMultiplayer() const { return false; }
    virtual bool HasSeenMultiplayerIntro() const { return false; }
    // The player hasn't seen to its end what an online world tells of itself.
    virtual bool IsStoryUntold(std::string_view worldId) const { return false; }

    // Seconds since 1970, by the server's clock.
    virtual double ServerTime() const { return 0; }
    // The same by the device's clock, corrected by the difference last measured.
    virtual double CorrectedDeviceTime() const { return 0; }
    virtual bool IsAdvertReady() const { return false; }
    virtual void SubmitAchievement(std::string_view id, float percent) {}
    virtual void LogUserAttribute(std::string_view name, bool value) {}
    virtual void LogTierEvent(std::string_view event, std::string_view tierName, int tier) {}

    static Surroundings& Get() { return *_current; }
    // From now on these answer; none for nothing going on.
    static void Set(Surroundings* surroundings);

private:
    static Surroundings* _current;
};

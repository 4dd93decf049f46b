#pragma once

#include "app/MPSharedStateInfo.h"
#include "multiplayer/world/prompts/EventPrompts.h"

struct MPArenaEventData;

// The arena: the way to it, and what a season brings.
class ArenaPrompts : public EventPrompts {
public:
    void Open(eAmplitudeArenaModeOpenSource source, bool cameFromBattle = false);

    // The player comes from the campaign straight to the arena.
    bool IsOpeningFromCampaign() const;
    // Waits for the seasons, then shows the way or opens the screen.
    Steps OpenFromCampaign();
    // After a battle there.
    void OpenAfterBattle();
    // On entering: whoever didn't finish the introduction in time hears it again.
    void ResetUnfinishedIntroduction();
    // Shows newcomers where the arena is. Answers whether it does.
    bool ShowCompass();
    // Once for each season that has ended. Answers whether its rewards wait and the screen opens.
    bool TryPushArenaRewardsState();

    void OnStart() override;

private:
    using Arena = std::shared_ptr<MPArenaEventData>;

    bool IsArrowTaken() const;
    void HideCompass();
    void ArenaAddedHandler(const Arena&);
    void ArenaChangedHandler(const Arena& arena);
    void PendingRewardsHandler();

    static inline std::string _lastTold;  // the season whose rewards the player has been shown
    bool _isCompassShown = false;
};

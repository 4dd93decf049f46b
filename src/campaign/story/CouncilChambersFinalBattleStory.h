#pragma once

#include "campaign/story/ChambersStory.h"

// The thief of tools has tied up the council. The player beats him, gets the screwdriver back and, as it happens, the
// council, too. Who has beaten him before, but not seen what follows, comes back to just that.
class CouncilChambersFinalBattleStory : public ChambersStory {
public:
    void OnStart() override;

private:
    void Speak(int phase, const std::vector<Speaker>& speakers, Callback<> next, int firstText = 1);

    Steps AnimateIn();
    Steps AnimateMysteriousZorvBattle();
    void AnimatePreBattle();
    void RequestBattle();
    void AnimatePostBattle(eBattleOutcomeType outcome);
    Steps AnimateGuardsIn();
    Steps AnimateTakeCape();
    Steps AnimateOut();
    // The first of the party stays where it is while the hero dresses.
    void LetFirstKibboFollow(bool isFollowing);
};

#pragma once

#include "campaign/story/ChambersStory.h"

// The player faces the next council member, who wants to see enough badges before the battle.
class CouncilChambersStory : public ChambersStory {
public:
    void OnStart() override;

private:
    void Speak(const std::string& text, Callback<> next);

    Steps AnimateIn();
    void PreFightSuccessDialogueComplete();
    void BattleComplete(eBattleOutcomeType outcome);
    Steps AnimateOut();

    int _councilMemberNumber = 0;
};

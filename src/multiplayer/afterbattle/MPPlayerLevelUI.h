#pragma once

#include "app/UIBase.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"
#include "content/text/LocalizedText.h"
#include "profile/MultiplayerSaveData.h"

class BattleTrainer;
class MenuDialogue;
class MPPlayerLevelBarUI;

// The player's avatar on the battle's field, with the experience that it gains.
class MPPlayerLevelUI : public UIBase {
public:
    Event<const RewardList&> RewardEvent;  // of a new level: GoOn when they have been shown
    Event<> FinishedEvent;

    void SetUp(const std::string& worldId, const MPPlayerXpData& xpData, const std::string& startingLine);
    // Shows the next stretch of experience, and all that follow up to the next rewards or the end.
    void GoOn();

    void LateAwake() override;

private:
    Steps Show();
    Steps ShowIncrement(MPPlayerXpIncrementData increment);
    Steps ShowMultiplier();
    // Once in a player's life.
    Steps Explain(bool MultiplayerSaveData::*seen, LocalizedText first, LocalizedText second);
    Steps Say(std::string text, float seconds = 2);

    static constexpr float kUntilTapped = -1;

    Ref<BattleTrainer> _avatar;
    Ref<MPPlayerLevelBarUI> _levelBar;
    Ref<MenuDialogue> _dialogue;
    MPPlayerXpData _xpData;
    std::size_t _nextIncrement = 0;
    bool _hasBegun = false;
    Running _show;
};

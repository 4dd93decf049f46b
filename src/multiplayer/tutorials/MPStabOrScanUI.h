#pragma once

#include "content/MPBramblevoxFTUETexts.h"
#include "multiplayer/tutorials/SlidingWidget.h"

// Asks the player how to look at something suspicious.
class MPStabOrScanUI : public SlidingWidget {
public:
    using Choice = MPBramblevoxFTUETexts::StabOrScan;

    static void Describe(ComponentType& type);

    // Only the latest callback hears of a choice, and of one only.
    void SetupButtons(Callback<Choice> onDecision);

private:
    void Stab() { Decide(Choice::STAB); }
    void Scan() { Decide(Choice::SCAN); }
    void Decide(Choice choice);

    Callback<Choice> _onDecision;
};

#pragma once

#include "multiplayer/tutorials/MPBramblevoxProgressUI.h"
#include "multiplayer/tutorials/MPStabOrScanUI.h"

// What the search for clues in Bramblevox adds to the world's widgets: either the count or a choice is there.
class MPBramblevoxFtueUI : public Component {
public:
    static void Describe(ComponentType& type);

    void SetProgressText(int progressValue) { _ftueProgressBarUI->UpdateProgressBar(progressValue); }
    // While clues are looked for.
    void ShowJustProgressBar();
    void ShowJustStabOrScanDecision(Callback<MPStabOrScanUI::Choice> onDecision);
    void ShowProgressBarCelebration() { _ftueProgressBarUI->ProgressBarCelebration(); }
    void FireProgressBarSparkles() { _ftueProgressBarUI->FireSparkles(); }
    void TweenOut();

private:
    Ref<MPBramblevoxProgressUI> _ftueProgressBarUI;
    Ref<MPStabOrScanUI> _scanOrStabUI;
};

#pragma once

#include "app/App.h"
#include "engine/core/Event.h"

class StepCounter;
class WorldScreenUI;

// Teaches in the worlds of a game mode what matters for the first time. Both modes remind players who never ran of how
// to, until they do.
class FtueControllerBase : public Component {
public:
    // Tells the analytics service of that event, with what the player owns in that mode.
    static void MakeAnalyticsDataFromGameMode(const std::string& analyticsKey, eGameMode mode);

protected:
    // As soon as nobody speaks, and again after every hundred steps without running.
    void RemindToRun();
    // The reminder was read.
    virtual void CountSteps();
    // The player has run, and won't be reminded any more.
    virtual void CompleteFastShoes();

    virtual WorldScreenUI& worldUI() const = 0;
    virtual StepCounter& playerSteps() const = 0;
    virtual std::string playerAssetID() const = 0;

    bool _fastShoesFtueActive = false, _fastShoesAllowAButton = false, _fastShoesStepCounterActive = false;

private:
    void DialogueFinishedHandler();
    void ShowReminder();
    void StepCounterReachedHandler();
    void RunActivatedHandler();
    void StopListeningToSteps();

    static constexpr int kStepsToReminder = 100;
};

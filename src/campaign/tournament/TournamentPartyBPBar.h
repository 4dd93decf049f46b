#pragma once

#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"

// The battle points that are left for a party, as a fill and a count.
class TournamentPartyBPBar : public Component {
public:
    void SetUp(int points) { SetPoints(points, points); }
    void SetPoints(int total, int amount);
    // Slides and counts to the new amount.
    void TweenPoints(int total, int amount);

private:
    SceneObject& Fill() const { return *object().Find("Bar/Fill"); }
    void SetFill(int total, int amount);
    void SetCounter(int total, int amount);

    int _currentAmount = 0;
    Tween counterTween;
};

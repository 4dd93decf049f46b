#pragma once

#include <string>

#include "engine/core/Color.h"
#include "engine/core/Component.h"
#include "engine/core/Range.h"

// A Kibbo's health, attack, defence and speed. Children: "Stat1Name" to "Stat4Name" and "Stat1Value" to "Stat4Value".
class KibboStatsBox : public Component {
public:
    void Set(int hp, int attack, int defence, int speed);
    // "20 - 25"
    void Set(Range<int> hp, Range<int> attack, Range<int> defence, Range<int> speed);
    // "20 (+3)" for what has grown
    void Set(int hp, int hpDiffrence, int attack, int attackDiffrence, int defence, int defenceDiffrence, int speed,
             int speedDiffrence);
    // Of the value 0 to 3.
    void SetTextColour(int statChildIndex, Color colour);

    void SetPositionIn();
    void SetPositionOut();
    Steps TweenIn();
    Steps TweenOut();

    void OnCreate() override;

private:
    static constexpr float _kStatsBoxInPositionX = 53;
    static constexpr float _kStatsBoxOutPositionX = 500;
    static constexpr float _kStatsBoxInOutDuration = .6f;

    void SetPositionX(float x);
};

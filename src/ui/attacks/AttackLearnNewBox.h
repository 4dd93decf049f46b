#pragma once

#include "ui/attacks/AttackPanel.h"

// Describes an attack that a Kibbo can learn; drops in from the top of the screen. Children besides those of the stats:
// "Title", "Name", "ElementType".
class AttackLearnNewBox : public AttackPanel {
public:
    void SetUp(const AttackDisplayInfo& displayInfo, int positionX);

    void SetPositionIn();
    void SetPositionOut();
    // Wait for them. The raised place leaves room below.
    Steps TweenIn();
    Steps TweenInUp();
    Steps TweenInDown();
    Steps TweenOut(bool destroy);

private:
    static constexpr float _positionInY = 154;
    static constexpr float _PositionInUpY = 216;
    static constexpr float _positionOutY = 700;  // or higher, if it could still be seen there
    static constexpr float _tweenSpeed = 1000;  // units a second

    float outY() const;
    void SetPosition(float y);
    Steps SlideTo(float y);

    int _positionX = 0;
};

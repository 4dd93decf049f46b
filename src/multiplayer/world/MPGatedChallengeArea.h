#pragma once

#include "content/Coord.h"
#include "engine/core/SceneObject.h"

class ComponentType;
class Image;

// A part of a world that one reaches only through its gate: the picture goes dark, and the player stands inside, or
// outside again. Triggers of the world's template say when.
class MPGatedChallengeArea : public Component {
public:
    static void Describe(ComponentType& type);

    void TravelToAndFromGatedChallengeArea(bool travellingToGatedChallengeArea);
    // The player has left the gate, which may then work again.
    void TurnOffIsTravellingLatch() { _isCurrentlyTravellingLatch = false; }
    // Where the player comes out.
    Coord Exit(bool isInside) const;

    void OnStart() override { ShowSide(false); }

private:
    void ShowSide(bool isInside);
    void FadeIntoGame();

    Ref<SceneObject> _entrancePositionAtGatedChallengeArea, _entrancePositionAtOverworld;
    Ref<Image> _transitionImage;
    float _timeToDelayFadeIntoGameSeconds = .25f, _timeToFadeIntoGameSeconds = .5f;
    std::vector<Ref<SceneObject>> _hiddenInside, _shownInside;
    bool _isCurrentlyTravellingLatch = false;
};

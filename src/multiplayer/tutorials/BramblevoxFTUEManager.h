#pragma once

#include "content/MPBramblevoxFTUETexts.h"
#include "multiplayer/tutorials/DimensionFTUEManager.h"

class ComponentType;
class MPBramblevoxFtuePointOfInterestNode;
class MPBramblevoxFtueUI;

// The story of Bramblevox: somebody has painted the whole wood. Brenvi the Destroyer lends the player two tools to look
// at seven clues, and then they ask the king, who has paint on his hands.
class BramblevoxFTUEManager : public DimensionFTUEManager {
public:
    BramblevoxFTUEManager() : DimensionFTUEManager(7) {}
    static void Describe(ComponentType& type);

    void OnDestroy() override;

protected:
    std::optional<bool>* hasCompletedEntireFTUE() const override;
    void Prepare() override;
    std::optional<Steps> NextPart() override;

private:
    using Point = MPBramblevoxFtuePointOfInterestNode;

    Steps BrenviArrives();
    Steps TwoTools();
    Steps LookForClues();
    Steps LookAt(Ref<Point> point);
    Steps AskTheKing();

    void ShowClues();
    void FoundHandler(Point& point);

    Ref<MPBramblevoxFtueUI> _ui;
    Ref<StoryActor> _brenvi, _brenviAtCastle, _king, _announcer;
    Ref<SceneObject> _audience, _blocker;  // where the player listens to the king, and what keeps it there
    Ref<Point> _found;
};

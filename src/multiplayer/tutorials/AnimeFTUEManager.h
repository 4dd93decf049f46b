#pragma once

#include "multiplayer/tutorials/DimensionFTUEManager.h"

class ComponentType;

// The story of Panel City, whose pages come loose: the player looks for something sticky, and for Anwe, who doesn't
// stand still. Its roads open one after another.
class AnimeFTUEManager : public DimensionFTUEManager {
public:
    AnimeFTUEManager() : DimensionFTUEManager(kDimension) {}
    static void Describe(ComponentType& type);

    void OnUpdate() override;

protected:
    std::optional<Steps> NextPart() override;

private:
    struct Part;

    static constexpr int kDimension = 5;

    void SetRoadblockStates(bool north, bool west, bool east, bool south);
    bool IsEastNeeded() const;
    Steps Arrival();
    Steps SomebodyRunsPast();
    Steps MeetBorik();
    Steps CatchUpWithAnwe();
    Steps ATear();
    Steps AskInTheOldTown();
    Steps TheNote();
    Steps Glue();

    Ref<SceneObject> _northJunctionRoadblock, _westJunctionRoadblock, _eastJunctionRoadblock, _southJunctionRoadblock;
    bool _isEastClosed = false;  // by the story
    Ref<StoryActor> _professor, _blur, _borik, _anwe, _anweBesidePlayer, _citizen;
    Ref<SceneObject> _meetingPoint, _note;
};

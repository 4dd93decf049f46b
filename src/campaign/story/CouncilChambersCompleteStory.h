#pragma once

#include "campaign/story/ChambersStory.h"

// The council has nothing left to ask but one thing: are all stickers in the album?
class CouncilChambersCompleteStory : public ChambersStory {
public:
    void OnStart() override;

private:
    Steps AnimateIn();
    Steps AnimateOut();
};

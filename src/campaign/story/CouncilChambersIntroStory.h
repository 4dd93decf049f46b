#pragma once

#include "campaign/story/ChambersStory.h"

class PortalNode;

// The way home leads to the wrong home: the council takes the portal device away and tells about the thief of tools.
// Ends in the hub, by way of the loading screen.
class CouncilChambersIntroStory : public ChambersStory {
public:
    void OnStart() override;

private:
    void Speak(int phase, const std::vector<Speaker>& speakers, Callback<> next);

    Steps AnimateIn();
    Steps AnimateToCouncil();
    Steps AnimateTakeDeviceAway();
    Steps AnimateExplain();
    Steps AnimateLetsGo();
    Steps AnimateOut();
    void SkipToEnd();
    void Finish();

    Ref<PortalNode> _portalNode;
};

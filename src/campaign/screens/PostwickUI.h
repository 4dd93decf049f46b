#pragma once

#include <string>

#include "app/UIBase.h"

class PostwickUI : public UIBase {
public:
    Event<> FinishedEvent;

    // Shows the world that the player leaves.
    void SetUp(const std::string& worldID, const std::string& nodeSetID);

private:
    Steps PlayText();

    static constexpr float kDriftSpeed = -12, kBob = -70, kBobSeconds = 1;
};

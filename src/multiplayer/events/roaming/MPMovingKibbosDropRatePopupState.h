#pragma once

#include "app/PlainState.h"
#include "content/multiplayer/MPMovingKibbosData.h"

class ComponentType;

// Explains how likely it is that a pass leads to a rare variant.
class MPMovingKibbosDropRatePopupState : public PlainState {
public:
    MPMovingKibbosData mmData;
    MPMovingKibbosModeData modeData;

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    void Close();
};

// Its widgets.
class MPMovingKibbosDropRatePopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> BackEvent;

    void SetUp(const std::string& rewardKibbo, const MPMovingKibbosModeData& mode);
    // Shows a newcomer the way out.
    Steps PointAtBack();

    void SetLabels() override;

private:
    void BackHandler();
};

#pragma once

#include "app/PlainState.h"
#include "content/multiplayer/MPZoraSaleData.h"

// Tells whoever enters a world what Quenna sells, now or soon. It goes by itself with the phase.
class MPZoraSalePopupState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void ManualUpdate(float deltaTime) override;

private:
    void ExitPressedHandler();

    static constexpr double POPUP_VIEW_COOLDOWN = 14400;  // seconds
};

class ComponentType;

class MPZoraSalePopupUI : public UIBase {
public:
    Event<> OnExitPressed;

    static void Describe(ComponentType& type);

    void Setup(const MPZoraSaleData& sale);
    void SetLabels() override;

private:
    void ExitPressed();

    static constexpr const char* kDefaultKibbo = "KibboDefault";
};

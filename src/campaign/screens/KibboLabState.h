#pragma once

#include "app/PlainState.h"

class KibboLabUI;

// The lab's front desk, where the player decides to have somebody's attacks changed.
class KibboLabState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;

private:
    KibboLabUI* lab() const;
    void UIModifyHandler();
    void UIBackHandler();

    static constexpr float kMusicFade = .5f;
};

#pragma once

#include <array>

#include "campaign/world/hud/WorldHudObjectiveUI.h"
#include "world/hud/WorldHudBtn.h"

// The strip at the top of a world's screen: what is left to do in a generated world, and the alarm of a raid.
class WorldHudUI : public Component {
public:
    Event<> RaidBossAlertBtnPressedEvent;

    void SetUp(bool showObjectives);
    void SetPositionOut();
    void SetPositionIn();
    void SetObjectiveBarVisible(bool value);

    // With `isTween` the tick comes with a flourish, as soon as the strip is on the screen.
    void SetItemsTicked(bool value, bool isTween) { SetTicked(ITEMS, value, isTween); }
    void SetTrainersTicked(bool value, bool isTween) { SetTicked(TRAINERS, value, isTween); }
    void SetGymLeaderTicked(bool value, bool isTween) { SetTicked(GYM_LEADER, value, isTween); }

    void TweenIn() { Start(TweenInCo()); }
    void TweenOut() { Start(TweenOutCo()); }

    void OnCreate() override;

private:
    enum Objective { ITEMS, TRAINERS, GYM_LEADER, kObjectives };
    void SetTicked(Objective objective, bool value, bool isTween);
    void TickWaitingObjectives();
    void SetAnchoredY(float y);
    Steps TweenInCo();
    Steps TweenOutCo();
    void RaidBossAlertBtnPressedHandler() { RaidBossAlertBtnPressedEvent(); }

    static constexpr float _kOutPositionY = 200, _kInOutDuration = .3f;
    static constexpr float kObjEnabledAlertPositionX = 285, kObjDisabledAlertPositionX = 30;

    Ref<SceneObject> _objectiveBarTrans;
    std::array<Ref<WorldHudObjectiveUI>, kObjectives> _objectives;
    std::array<bool, kObjectives> _isWaitingTick{};
    Ref<WorldHudBtn> _raidBossAlertBtn;
    bool _isIn = false;
    float _startingPositionY = 0;
};

/*
 * Slides the strip in and out and ticks its objectives, holding back animated ticks until the
 * strip is in place. The shared state is _isIn: while it is false, SetTicked only marks the
 * objective in _isWaitingTick. Both ways in, SetPositionIn and TweenInCo, then play what is
 * marked. SetUp relies on the parts that OnCreate has found.
 */
#include "campaign/world/hud/WorldHudUI.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(WorldHudUI);

void WorldHudUI::OnCreate() {
    _objectiveBarTrans = object().Find("ObjectiveIcons");
    // The order must match the Objective enum, whose values index the array: GYM_LEADER is 2 and
    // so means the third name.
    const char* names[] = {"Items", "Trainers", "GymLeaders"};
    for (std::size_t i = 0; i < kObjectives; ++i) {
        _objectives[i] = _objectiveBarTrans->Find(names[i])->Get<WorldHudObjectiveUI>();
    }
    _raidBossAlertBtn = object().Find("RaidBossAlert")->Get<WorldHudBtn>();
    // Taken before SetUp moves the strip out, as both ways in return to this height.
    _startingPositionY = object().transform().localPosition().y;
}

void WorldHudUI::SetUp(bool showObjectives) {
    SetPositionOut();
    SetObjectiveBarVisible(showObjectives);
    if (showObjectives) {
        for (const auto& objective : _objectives) objective->SetUp(false);
    }
    _raidBossAlertBtn->SetUp();
    _raidBossAlertBtn->PressedEvent.Add(this, &WorldHudUI::RaidBossAlertBtnPressedHandler);
}

void WorldHudUI::SetAnchoredY(float y) {
    Transform& place = object().transform();
    place.SetAnchoredPosition({place.anchoredPosition().x, y});
}

void WorldHudUI::SetPositionOut() {
    _isIn = false;
    SetAnchoredY(_kOutPositionY);
}

void WorldHudUI::SetPositionIn() {
    SetAnchoredY(_startingPositionY);
    _isIn = true;
    TickWaitingObjectives();
}

void WorldHudUI::SetObjectiveBarVisible(bool value) {
    _objectiveBarTrans->SetActive(value);
    Transform& alert = _raidBossAlertBtn->object().transform();
    // The alert stands at 285 beside the objective bar and moves to 30 when the bar is hidden.
    alert.SetAnchoredPosition(
        {value ? kObjEnabledAlertPositionX : kObjDisabledAlertPositionX, alert.anchoredPosition().y});
}

void WorldHudUI::SetTicked(Objective objective, bool value, bool isTween) {
    WorldHudObjectiveUI& shown = *_objectives[objective];
    if (!value || !isTween) {
        shown.SetUp(value);
    } else if (_isIn && shown.object().isActive()) {
        shown.TweenTicked();
    } else {
        _isWaitingTick[objective] = true;
    }
}

void WorldHudUI::TickWaitingObjectives() {
    for (std::size_t i = 0; i < kObjectives; ++i) {
        // The exchange clears the mark before anything plays, so a tick is animated once, and one
        // whose objective is inactive is dropped.
        if (std::exchange(_isWaitingTick[i], false) && _objectives[i]->object().isActive())
            _objectives[i]->TweenTicked();
    }
}

Steps WorldHudUI::TweenInCo() {
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), {0, _startingPositionY}, _kInOutDuration).SetEase(Ease::Linear).Done();
    if (object().transform().anchoredPosition().y != _startingPositionY) co_return;  // sent out again meanwhile
    _isIn = true;
    TickWaitingObjectives();
}

Steps WorldHudUI::TweenOutCo() {
    // Falls before the slide begins, so ticks requested on the way out wait for the next way in.
    _isIn = false;
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), {0, _kOutPositionY}, _kInOutDuration).SetEase(Ease::Linear).Done();
}

/*
 * Keeps a tip below a widget while it is asked for and the widget is in. Whichever of the two
 * changes, Refresh compares them with what is there.
 */
#include "world/hud/WorldInputTip.h"

#include "app/UIBase.h"

void WorldInputTip::SetActive(SceneObject& widget, bool active) {
    _isActive = active;
    Refresh(widget);
}

void WorldInputTip::SetWidgetIn(SceneObject& widget, bool isIn) {
    _isWidgetIn = isIn;
    Refresh(widget);
}

void WorldInputTip::Refresh(SceneObject& widget) {
    const bool isShown = _isActive && _isWidgetIn;
    if (isShown == static_cast<bool>(_tip)) return;
    // The reference is emptied first, so that a later Refresh makes a new tip.
    if (!isShown) return std::exchange(_tip, {})->Remove();
    SceneObject* made = UI::Instantiate("UI/Campaign/Battle/TutorialTips/A_Arrow_Tip", &widget);
    _tip = made ? made->Get<TrainerTutorialTipUI>() : nullptr;
    if (!_tip) return;
    made->transform().SetAnchoredPosition(_place);
    _tip->SetUp();
}

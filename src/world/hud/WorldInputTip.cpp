#include "world/hud/WorldInputTip.h"

#include "app/UIBase.h"

void WorldInputTip::SetActive(SceneObject& widget, bool active, glm::vec2 place) {
    if (active == static_cast<bool>(_tip)) return;
    if (!active) return std::exchange(_tip, {})->Remove();
    SceneObject* made = UI::Instantiate("UI/Campaign/Battle/TutorialTips/A_Arrow_Tip", &widget);
    _tip = made ? made->Get<TrainerTutorialTipUI>() : nullptr;
    if (!_tip) return;
    made->transform().SetAnchoredPosition(place);
    _tip->SetUp();
}

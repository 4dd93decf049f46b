/*
 * Copies the target's position in each update; without a target the widget stays where it is.
 */
#include "ui/UIFollowUI.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(UIFollowUI);

void UIFollowUI::Describe(ComponentType& type) { type.Field("target", &UIFollowUI::targetUIRectTransform); }

void UIFollowUI::OnUpdate() {
    if (targetUIRectTransform) object().transform().SetPosition(targetUIRectTransform->transform().position());
}

/*
 * Narrows what the keys can press in a battle: if any feeling can be chosen, only the feelings
 * stay; if not, the choices stand as long as one of them is in a menu, and otherwise none is left.
 */
#include "multiplayer/battle/MPBattleKeys.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/battle/MPBattleEmoteBarUI.h"
#include "ui/MenuBase.h"

REGISTER_COMPONENT(MPBattleKeys);

std::vector<SceneObject*> MPBattleKeys::Choices() const {
    auto choices = KeyChoices::Choices();
    const auto isFeeling = [](const SceneObject* choice) { return choice->GetInParents<MPBattleEmoteBarUI>(); };
    const auto isMove = [](const SceneObject* choice) { return choice->GetInParents<MenuBase>(); };
    if (std::ranges::any_of(choices, isFeeling)) std::erase_if(choices, std::not_fn(isFeeling));
    else if (std::ranges::none_of(choices, isMove)) choices.clear();
    return choices;
}

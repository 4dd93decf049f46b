/*
 * Sets the label and uses one arrow for both directions: unturned for DESCENDING, turned by 180
 * degrees for ASCENDING, hidden for NONE, which leaves the angle as it was.
 */
#include "ui/SortButton.h"

#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(SortButton);

void SortButton::SetText(const std::string& text) { SetChildText(*this, "Label", text); }

void SortButton::SetArrowState(eSortButtonState state) {
    SceneObject& arrow = *FindChild(*this, "Arrow");
    arrow.SetActive(state != eSortButtonState::NONE);
    if (state != eSortButtonState::NONE) {
        arrow.transform().SetLocalEuler({0, 0, state == eSortButtonState::ASCENDING ? 180 : 0});
    }
}

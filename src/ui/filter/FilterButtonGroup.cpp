/*
 * Labels and ticks the checkboxes of a group, where a box's place in the list from
 * GetAllInChildren decides its mode, counted from 1.
 */
#include "ui/filter/FilterButtonGroup.h"

#include "engine/templates/ComponentType.h"
#include "ui/CheckboxButton.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"

REGISTER_COMPONENT(FilterButtonGroup);

void FilterButtonGroup::OnStart() {
    FindChild<MenuBase>(*this, "Boxes")->BtnPressedEvent.Add(this, &FilterButtonGroup::BoxPressedHandler);
}

void FilterButtonGroup::Setup(const std::vector<std::string>& names, const std::string& title, bool isAvailable) {
    object().SetActive(isAvailable);
    SetChildText(*this, "Title", title);
    const auto boxes = object().GetAllInChildren<CheckboxButton>(true);
    // Needs a name for each box, as at() throws on a shorter list; surplus names are ignored.
    for (std::size_t i = 0; i < boxes.size(); ++i) boxes[i]->SetText(names.at(i));
}

void FilterButtonGroup::UpdateFilterButtons(const std::vector<int>& activeModes) {
    int mode = 0;
    for (CheckboxButton* box : object().GetAllInChildren<CheckboxButton>(true)) {
        // Counts up before comparing: activeModes {1, 3} ticks the first and third box.
        box->SetCheckbox(std::ranges::find(activeModes, ++mode) != activeModes.end());
    }
}

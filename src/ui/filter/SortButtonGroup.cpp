/*
 * Labels the sort buttons and marks the current order with an arrow. The numeric value of a
 * SortType serves as the button's index throughout, so the buttons must keep the order of the
 * enum.
 */
#include "ui/filter/SortButtonGroup.h"

#include "content/text/StorageReworkDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/SortButton.h"

REGISTER_COMPONENT(SortButtonGroup);

static constexpr int _kLevelSortButtonIndex = static_cast<int>(KibboSort::SortType::Level);
static constexpr int _kNameSortButtonIndex = static_cast<int>(KibboSort::SortType::Name);

void SortButtonGroup::Setup(const KibboSort& sort, bool canSortByLevel) {
    auto& menu = *object().Get<MenuBase>();
    menu.SetBtnTitle(_kLevelSortButtonIndex, StorageReworkDefs::SORT_BYLEVEL());
    menu.SetBtnTitle(_kNameSortButtonIndex, StorageReworkDefs::SORT_BYNAME());
    menu.SetBtnVisible(_kLevelSortButtonIndex, canSortByLevel);
    SetSortButtonArrows(sort);
}

void SortButtonGroup::SetSortButtonArrows(const KibboSort& sort) {
    int index = 0;
    // A button missing from this walk would shift the index of those after it and put the arrow on
    // the wrong one.
    for (SortButton* button : object().GetAllInChildren<SortButton>(true)) {
        const bool isCurrent = index++ == static_cast<int>(sort.sortMode);
        button->SetArrowState(!isCurrent         ? eSortButtonState::NONE
                              : sort.isAscending ? eSortButtonState::ASCENDING
                                                 : eSortButtonState::DESCENDING);
    }
}

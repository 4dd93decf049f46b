#pragma once

#include "content/KibboSort.h"
#include "engine/core/Component.h"

// The buttons that sort a list, in the order of KibboSort::SortType, below a MenuBase.
class SortButtonGroup : public Component {
public:
    void Setup(const KibboSort& sort, bool canSortByLevel);
    // Only the button of the current order has an arrow.
    void SetSortButtonArrows(const KibboSort& sort);
};

#pragma once

#include <string>

#include "engine/core/Component.h"

enum class eSortButtonState : std::int32_t { NONE, DESCENDING, ASCENDING };

// A way to sort a list. Its arrow tells whether and in which direction it does. Children: "Label" and "Arrow".
class SortButton : public Component {
public:
    void SetText(const std::string& text);
    void SetArrowState(eSortButtonState state);
};

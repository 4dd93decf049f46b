#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"

// The tick boxes of one filter, one for each of its modes, below a title. Children: "Title", and "Boxes" with a
// MenuBase.
class FilterButtonGroup : public Component {
public:
    Event<FilterButtonGroup&, int> ModePressedEvent;

    // A group that isn't available doesn't show.
    void Setup(const std::vector<std::string>& names, const std::string& title, bool isAvailable);
    // Ticks the boxes of these modes, and no others.
    void UpdateFilterButtons(const std::vector<int>& activeModes);

    void OnStart() override;

private:
    void BoxPressedHandler(int index) { ModePressedEvent(*this, index + 1); }
};

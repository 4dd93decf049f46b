#pragma once

#include <string>

#include "engine/core/Component.h"

// A choice that is on or off. Children: "Label" and the tick "Check".
class CheckboxButton : public Component {
public:
    void SetText(const std::string& text);
    void SetCheckbox(bool isTicked);
    void ToggleCheckbox() { SetCheckbox(!isTicked()); }
    bool isTicked() const;
};

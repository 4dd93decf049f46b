/*
 * Keeps no flag of its own: whether it is ticked is read back from the child "Check", so toggling
 * flips what shows.
 */
#include "ui/CheckboxButton.h"

#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(CheckboxButton);

void CheckboxButton::SetText(const std::string& text) { SetChildText(*this, "Label", text); }
void CheckboxButton::SetCheckbox(bool isTicked) { ShowChild(*this, "Check", isTicked); }
bool CheckboxButton::isTicked() const { return FindChild(*this, "Check")->isActiveSelf(); }

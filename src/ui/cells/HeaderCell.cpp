/*
 * Turns a list row into a plain title by disabling it after its text is set.
 */
#include "ui/cells/HeaderCell.h"

#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(HeaderCell);

void HeaderCell::SetUp(const std::string& text) {
    CellBase::SetUp("");
    SetChildText(*this, "TitleLabel", text);
    SetEnabled(false);
}

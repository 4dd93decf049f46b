#include "ui/cells/HeaderCell.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(HeaderCell);

void HeaderCell::SetUp(const std::string& text) {
    Init();
    CellBase::SetUp("");
    _titleLabel->SetText(text);
    SetEnabled(false);
}

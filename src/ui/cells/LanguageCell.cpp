/*
 * Shows a language by its display name and takes the name of its enum value as the cell's id.
 */
#include "ui/cells/LanguageCell.h"

#include "engine/core/EnumName.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(LanguageCell);

void LanguageCell::SetUp(eLanguage language) {
    CellBase::SetUp(std::string(NameOf(language)));
    SetChildText(*this, "Label", LocalizationDefs::GetLanguageName(language));
}

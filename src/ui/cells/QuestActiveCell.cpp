/*
 * Fills a row with a quest's name, its description and the portrait of its giver, or shows the
 * "Empty" part instead when the id is empty. SetUsed looks the quest up through id(), so the
 * base's SetUp comes first.
 */
#include "ui/cells/QuestActiveCell.h"

#include "content/QuestDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(QuestActiveCell);

void QuestActiveCell::SetUp(const std::string& id) {
    CellBase::SetUp(id);
    SetUsed(!id.empty());
}

void QuestActiveCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    for (const char* part : {"Portrait", "QuestIcon", "NameLabel", "DescriptionLabel"}) ShowChild(*this, part, value);
    ShowChild(*this, "Empty", !value);
    if (!value) return;
    SetChildIcon(*this, "Portrait/Icon", QuestDefs::GiverAssetID(id()));
    SetChildText(*this, "NameLabel", QuestDefs::Name(id()));
    SetChildText(*this, "DescriptionLabel", QuestDefs::Description(id()));
}

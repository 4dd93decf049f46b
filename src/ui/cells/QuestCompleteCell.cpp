/*
 * Shows a finished quest by its name, its giver's portrait and the icon of the item passed as its
 * solution. The quest id alone decides: when it is empty, the "Empty" part shows and solutionID
 * isn't looked up.
 */
#include "ui/cells/QuestCompleteCell.h"

#include "content/ItemDefs.h"
#include "content/QuestDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(QuestCompleteCell);

void QuestCompleteCell::SetUp(const std::string& id, const std::string& solutionID) {
    CellBase::SetUp(id);
    SetUsed(!id.empty());
    for (const char* part : {"Portrait", "SolutionIcon", "TickIcon", "NameLabel"}) ShowChild(*this, part, !id.empty());
    ShowChild(*this, "Empty", id.empty());
    if (id.empty()) return;
    SetChildIcon(*this, "Portrait/Icon", QuestDefs::GiverAssetID(id));
    SetChildIcon(*this, "SolutionIcon", ItemDefs::AssetID(solutionID));
    SetChildText(*this, "NameLabel", QuestDefs::Name(id));
}

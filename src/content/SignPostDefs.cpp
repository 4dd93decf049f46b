#include "content/SignPostDefs.h"

#include "content/DefinitionTable.h"
#include "content/PlayerView.h"
#include "content/text/LocalizationDefs.h"
#include "engine/core/Choice.h"

static DefinitionTable table("SignPostInfo");

void SignPostDefs::SetUp() { table.SetUp(); }
void SignPostDefs::Remove() { table.Remove(); }

int SignPostDefs::idCount() { return table.Count(); }
std::optional<std::string> SignPostDefs::GetID(int index) { return table.Id(index); }
bool SignPostDefs::IsIDActive(std::string_view id) { return table.Contains(id); }
bool SignPostDefs::IsRandomPool(std::string_view id) { return table.Bool(id, "israndompool"); }
int SignPostDefs::BadgeReq(std::string_view id) { return table.Int(id, "badgereq"); }

std::optional<std::string> SignPostDefs::Dialogue(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::SignPost, id, "dialogue");
}

std::vector<std::string> SignPostDefs::GetListOfRandomPooledIDs(bool isBadgeLocked) {
    const int badges = PlayerView::Get().BadgeCount();
    auto ids = table.Ids();
    std::erase_if(ids, [&](const std::string& id) {
        return !IsRandomPool(id) || (isBadgeLocked && BadgeReq(id) > badges);
    });
    return Shuffle(ids);
}

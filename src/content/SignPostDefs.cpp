/*
 * Reads the sign posts from their definition table and their dialogue from the localized texts,
 * both by the same id. The pool for generated worlds is built from the single lookups: all ids are
 * taken, the unsuitable ones removed and the rest shuffled.
 */
#include "content/SignPostDefs.h"

#include "content/DefinitionTable.h"
#include "content/PlayerView.h"
#include "content/text/LocalizationDefs.h"
#include "engine/core/Choice.h"

static DefinitionTable signPosts("SignPostInfo");

void SignPostDefs::SetUp() { signPosts.SetUp(); }
void SignPostDefs::Remove() { signPosts.Remove(); }

int SignPostDefs::idCount() { return signPosts.Count(); }
std::optional<std::string> SignPostDefs::GetID(int index) { return signPosts.Id(index); }
bool SignPostDefs::IsIDActive(std::string_view id) { return signPosts.Contains(id); }
bool SignPostDefs::IsRandomPool(std::string_view id) { return signPosts.Bool(id, "israndompool"); }
int SignPostDefs::BadgeReq(std::string_view id) { return signPosts.Int(id, "badgereq"); }

std::optional<std::string> SignPostDefs::Dialogue(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::SignPost, id, "dialogue");
}

std::vector<std::string> SignPostDefs::GetListOfRandomPooledIDs(bool isBadgeLocked) {
    const int badges = PlayerView::Get().BadgeCount();
    auto ids = signPosts.Ids();
    std::erase_if(ids, [&](const std::string& id) {
        // A sign whose requirement equals the badge count stays: one that asks for 5 badges is
        // allowed with exactly 5.
        return !IsRandomPool(id) || (isBadgeLocked && BadgeReq(id) > badges);
    });
    return Shuffle(ids);
}

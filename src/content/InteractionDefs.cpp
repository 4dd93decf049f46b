/*
 * Answers questions about interactions by id. What they do and where they lead comes from one
 * table, which SetUp and Remove manage; names and dialogue come from the localized texts, under
 * the same id.
 */
#include "content/InteractionDefs.h"

#include "content/DefinitionTable.h"
#include "content/text/LocalizationDefs.h"

// One table serves all the static methods here, so Remove takes it away for every caller.
static DefinitionTable interactions("InteractionInfo");

void InteractionDefs::SetUp() { interactions.SetUp(); }
void InteractionDefs::Remove() { interactions.Remove(); }

bool InteractionDefs::IsIDActive(std::string_view id) { return interactions.Contains(id); }
std::string InteractionDefs::AssetID(std::string_view id) { return interactions.Text(id, "assetid"); }
std::string InteractionDefs::InteractionType(std::string_view id) { return interactions.Text(id, "interactiontype"); }
std::string InteractionDefs::TransitionDirection(std::string_view id) {
    return interactions.Text(id, "transitiondirection");
}
std::string InteractionDefs::TransitionEntrance(std::string_view id) {
    return interactions.Text(id, "transitionentrance");
}

std::optional<std::string> InteractionDefs::Name(std::string_view id) {
    // This doesn't look at the table, so IsIDActive plays no part in it.
    return LocalizationDefs::GetLocalizedString(eGooglePage::Interactions, id, "name");
}

std::optional<std::string> InteractionDefs::Dialogue(std::string_view id) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Interactions, id, "dialogue");
}

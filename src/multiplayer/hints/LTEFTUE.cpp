/*
 * Reads from the online save how far the introduction to the sale has come and builds dialogue
 * pages for its host, each with a portrait picked by variant. Nothing here writes a flag.
 */
#include "multiplayer/hints/LTEFTUE.h"

#include "content/NPCDefs.h"
#include "profile/SaveDataController.h"

bool LTEFTUE::isZoraSaleBuildupFTUEFinished() {
    return SavedOnline().hasPlayerCompletedZoraSaleBuildupFTUE && SavedOnline().hasPlayerStartedZoraSaleBuildupFTUE;
}

bool LTEFTUE::isZoraSaleActiveFTUESansButtonFinished() {
    return SavedOnline().hasPlayerCompletedZoraSaleShopBattleFTUE && SavedOnline().hasPlayerStartedZoraSaleActiveFTUE &&
           SavedOnline().hasPlayerCompletedZoraSaleButtonPopupFTUE;
}

bool LTEFTUE::isZoraSaleActiveFTUEFinished() {
    // The overall flag is enough by itself; without it, the three flags of the check above and the
    // button flag must all be set.
    return (isZoraSaleActiveFTUESansButtonFinished() && SavedOnline().hasPlayerCompletedZoraSaleActiveButtonFTUE) ||
           SavedOnline().hasPlayerCompletedZoraSaleActiveFTUE;
}

static const char* PortraitOf(LTEFTUE::eZoraSaleQuennaVariant variant) {
    switch (variant) {
        case LTEFTUE::eZoraSaleQuennaVariant::BATTLE: return "CharacterZoraSaleQuennaBattle";
        case LTEFTUE::eZoraSaleQuennaVariant::POST_BATTLE: return "CharacterZoraSaleQuennaPostBattle";
        // DEFAULT and unlisted values get the plain portrait.
        default: return "CharacterZoraSaleQuenna";
    }
}

DialogueDataEntry LTEFTUE::CreateZoraSaleFTUEDialogueEntry(const std::optional<std::string>& text,
                                                           eZoraSaleQuennaVariant variant) {
    return {text, NPCDefs::Name("NPCZoraSaleQuenna"), PortraitOf(variant), eDirection::LEFT};
}

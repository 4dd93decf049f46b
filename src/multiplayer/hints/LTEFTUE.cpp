#include "multiplayer/hints/LTEFTUE.h"

#include "content/NPCDefs.h"
#include "profile/SaveDataController.h"

static const MultiplayerSaveData& Saved() { return SaveDataController::Get().multiplayer; }

bool LTEFTUE::isZoraSaleBuildupFTUEFinished() {
    return Saved().hasPlayerCompletedZoraSaleBuildupFTUE && Saved().hasPlayerStartedZoraSaleBuildupFTUE;
}

bool LTEFTUE::isZoraSaleActiveFTUESansButtonFinished() {
    return Saved().hasPlayerCompletedZoraSaleShopBattleFTUE && Saved().hasPlayerStartedZoraSaleActiveFTUE &&
           Saved().hasPlayerCompletedZoraSaleButtonPopupFTUE;
}

bool LTEFTUE::isZoraSaleActiveFTUEFinished() {
    return (isZoraSaleActiveFTUESansButtonFinished() && Saved().hasPlayerCompletedZoraSaleActiveButtonFTUE) ||
           Saved().hasPlayerCompletedZoraSaleActiveFTUE;
}

static const char* PortraitOf(LTEFTUE::eZoraSaleQuennaVariant variant) {
    switch (variant) {
        case LTEFTUE::eZoraSaleQuennaVariant::BATTLE: return "CharacterZoraSaleQuennaBattle";
        case LTEFTUE::eZoraSaleQuennaVariant::POST_BATTLE: return "CharacterZoraSaleQuennaPostBattle";
        default: return "CharacterZoraSaleQuenna";
    }
}

DialogueDataEntry LTEFTUE::CreateZoraSaleFTUEDialogueEntry(const std::optional<std::string>& text,
                                                           eZoraSaleQuennaVariant variant) {
    return {text, NPCDefs::Name("NPCZoraSaleQuenna"), PortraitOf(variant), eDirection::LEFT};
}

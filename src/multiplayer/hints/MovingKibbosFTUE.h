#pragma once

#include "ui/dialogue/DialogueData.h"

// What the zoo's keeper says: she explains the chase after a roaming Kibbo to newcomers.
class MovingKibbosFTUE {
public:
    static constexpr const char *kPembyID = "NPCTrainerPemby", *kPembyAssetID = "CharacterMovingKibbosPemby";

    enum class FTUEPhase { PrePurchaseInitial, PrePurchase, PostPurchaseEasyMode, PostPurchaseHardMode };
    // `minutes`: how long the Kibbo stays in one place.
    static DialogueData GetDialogueDataForFTUE(FTUEPhase phase, int minutes = 0);

    static DialogueData Speech(const std::optional<std::string>& text, std::optional<DecisionData> decision = {});
    static DialogueDataEntry CreateDataEntryForDialogue(const std::optional<std::string>& text);
};

/*
 * Builds the keeper's dialogues. A phase picks a list of texts, each is formatted with the minutes
 * and wrapped by CreateDataEntryForDialogue(), so every page carries the same name, portrait and
 * side. Speech() does the wrapping for a single ready text and can attach a decision.
 */
#include "multiplayer/hints/MovingKibbosFTUE.h"

#include "content/NPCDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"

DialogueDataEntry MovingKibbosFTUE::CreateDataEntryForDialogue(const std::optional<std::string>& text) {
    return {text, NPCDefs::Name(kPembyID), kPembyAssetID, eDirection::LEFT};
}

DialogueData MovingKibbosFTUE::Speech(const std::optional<std::string>& text, std::optional<DecisionData> decision) {
    return DialogueData({CreateDataEntryForDialogue(text)}, std::move(decision));
}

DialogueData MovingKibbosFTUE::GetDialogueDataForFTUE(FTUEPhase phase, int minutes) {
    using T = MPTextDefs;
    const auto pages = [phase]() -> std::vector<LocalizedText> {
        switch (phase) {
            case FTUEPhase::PrePurchaseInitial:
                return {T::MOVING_KIBBOS_PRE_PURCHASE_FTUE_2, T::MOVING_KIBBOS_PRE_PURCHASE_FTUE_3,
                        T::MOVING_KIBBOS_PRE_PURCHASE_FTUE_4, T::MOVING_KIBBOS_PRE_PURCHASE_FTUE_5,
                        T::MOVING_KIBBOS_PRE_PURCHASE_FTUE_6};
            case FTUEPhase::PrePurchase:
                return {T::MOVING_KIBBOS_PRE_PURCHASE_FTUE_7, T::MOVING_KIBBOS_PRE_PURCHASE_FTUE_8};
            default: break;
        }
        // Reached by both post-purchase phases; whatever isn't hard mode gets the easy first page.
        // PostPurchaseHardMode gives HARD, 1, 2, 3: only the first page differs.
        const bool isHard = phase == FTUEPhase::PostPurchaseHardMode;
        return {isHard ? T::MOVING_KIBBOS_POST_PURCHASE_FTUE_HARD : T::MOVING_KIBBOS_POST_PURCHASE_FTUE_EASY,
                T::MOVING_KIBBOS_POST_PURCHASE_FTUE_1, T::MOVING_KIBBOS_POST_PURCHASE_FTUE_2,
                T::MOVING_KIBBOS_POST_PURCHASE_FTUE_3};
    };
    std::vector<DialogueDataEntry> entries;
    // Every page receives the minutes, 0 if the caller gave none.
    for (const LocalizedText& page : pages()) entries.push_back(CreateDataEntryForDialogue(Format(page(), minutes)));
    return DialogueData(std::move(entries));
}

/*
 * Rewrites the dialogue data it takes by value, dropping the decision and forcing a side change on
 * each entry, before DialogueUI plays it.
 */
#include "multiplayer/world/hud/MPDialogueUI.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(MPDialogueUI);

void MPDialogueUI::DisplaySpeech(DialogueData data, Callback<> interactionFinished, Callback<> callback) {
    data.decision.reset();
    data.isSkippable = false;
    for (DialogueDataEntry& entry : data.entries) entry.forceDialogueSideChange = true;
    DialogueUI::DisplaySpeech(std::move(data), std::move(interactionFinished), std::move(callback));
}

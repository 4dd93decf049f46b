#pragma once

#include "ui/dialogue/DialogueUI.h"

// The dialogue box for online screens on which people only talk: they ask nothing and sell nothing, nobody is skipped,
// and whoever begins to speak comes in anew.
class MPDialogueUI : public DialogueUI {
public:
    void DisplaySpeech(DialogueData data, Callback<> interactionFinished = {}, Callback<> callback = {});
};

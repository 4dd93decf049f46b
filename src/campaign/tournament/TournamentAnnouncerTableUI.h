/*
 * Holds the dialogue widget of the announcer's table and tells the screen through ContinueEvent
 * when it may move on.
 */
#pragma once

#include "app/UIBase.h"
#include "ui/dialogue/DialogueUI.h"

class TournamentAnnouncerTableUI : public UIBase {
public:
    Event<> ContinueEvent;  // the last page is read

    void SetUp(const std::string& trainerID) { DisplayDialogue(trainerID); }
    void DisplayDialogue(const std::string& trainerID);

    void LateAwake() override { _dialogue = &Part<DialogueUI>("MenuBar/Dialogue"); }

private:
    Ref<DialogueUI> _dialogue;
};

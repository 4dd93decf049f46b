/*
 * Turns the announcer's pages for one trainer into a speech and fires ContinueEvent when the
 * dialogue widget calls back.
 */
#include "campaign/tournament/TournamentAnnouncerTableUI.h"

#include "campaign/world/TournamentSpeech.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(TournamentAnnouncerTableUI);

void TournamentAnnouncerTableUI::DisplayDialogue(const std::string& trainerID) {
    _dialogue->DisplaySpeech(TournamentSpeech(TournamentDefs::DialogueAnnouncer(trainerID)), {},
                             {this, [this] { ContinueEvent(); }});
}

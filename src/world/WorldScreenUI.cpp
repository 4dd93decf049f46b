/*
 * Joins the world's input and dialogue box into one front for the screens. Events of both parts
 * are raised again as its own, and calls for speech go straight to the dialogue box. LateAwake
 * must find the parts before AddEvents listens to them.
 */
#include "world/WorldScreenUI.h"

#include "ui/dialogue/DialogueUI.h"

void WorldScreenUI::LateAwake() {
    UIBase::LateAwake();
    _input = &Part<WorldInputUI>("Input");
    _dialogue = &Part<DialogueUI>("Dialogue");
}

void WorldScreenUI::AddEvents() {
    Listen(_input->DPadChangedEvent, &WorldScreenUI::InputDPadChangedHandler);
    Listen(_input->FaceBtnAPressedEvent, &WorldScreenUI::InputFaceBtnAPressedHandler);
    Listen(_dialogue->DialogueStartedEvent, &WorldScreenUI::DialogueStartedHandler);
    Listen(_dialogue->DialogueFinishedEvent, &WorldScreenUI::DialogueFinishedHandler);
}

void WorldScreenUI::SetInputForPlayerInteract(bool isInteractable) {
    // Turning the button off works at any time; turning it on is ignored during a dialogue.
    if (!isInteractable || !IsDialogueActive()) _input->SetAButtonInteractable(isInteractable);
}

void WorldScreenUI::DisplayDialogueSpeech(const DialogueData& data, Callback<> interactionFinished,
                                          Callback<> callback) {
    _dialogue->DisplaySpeech(data, std::move(interactionFinished), std::move(callback));
}

void WorldScreenUI::DisplayDialogueAction(const std::string& text, Callback<> interactionFinished,
                                          Callback<> callback) {
    _dialogue->DisplayAction(text, std::move(interactionFinished), std::move(callback));
}

void WorldScreenUI::ContinueCurrentDialogue() { _dialogue->ContinueCurrentDialogue(); }
bool WorldScreenUI::IsDialogueActive() const { return _dialogue->inUse(); }

void WorldScreenUI::DialogueFinishedHandler() {
    // Buttons are reset first, so that what listeners do to them afterwards lasts.
    ResetFaceButtons();
    DialogueFinishedEvent();
}

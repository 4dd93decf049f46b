#include "world/WorldScreenUI.h"

#include "ui/dialogue/DialogueUI.h"

void WorldScreenUI::LateAwake() {
    UIBase::LateAwake();
    _input = &Part<WorldInputUI>("Input");
    _dialogue = &Part<DialogueUI>("Dialogue");
}

void WorldScreenUI::AddEvents() {
    _input->DPadChangedEvent.Add(this, &WorldScreenUI::InputDPadChangedHandler);
    _input->FaceBtnAPressedEvent.Add(this, &WorldScreenUI::InputFaceBtnAPressedHandler);
    _dialogue->DialogueStartedEvent.Add(this, &WorldScreenUI::DialogueStartedHandler);
    _dialogue->DialogueFinishedEvent.Add(this, &WorldScreenUI::DialogueFinishedHandler);
}

void WorldScreenUI::RemoveEvents() {
    _input->DPadChangedEvent.Remove(this, &WorldScreenUI::InputDPadChangedHandler);
    _input->FaceBtnAPressedEvent.Remove(this, &WorldScreenUI::InputFaceBtnAPressedHandler);
    _dialogue->DialogueStartedEvent.Remove(this, &WorldScreenUI::DialogueStartedHandler);
    _dialogue->DialogueFinishedEvent.Remove(this, &WorldScreenUI::DialogueFinishedHandler);
}

void WorldScreenUI::SetInputForPlayerInteract(bool isInteractable) {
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
    ResetFaceButtons();
    DialogueFinishedEvent();
}

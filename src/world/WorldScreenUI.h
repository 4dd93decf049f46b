#pragma once

#include <string>

#include "app/UIBase.h"
#include "ui/dialogue/DialogueData.h"
#include "world/hud/WorldInputUI.h"

class DialogueUI;

// What the screens of all worlds have: pad and button ("Input"), and the speech box ("Dialogue").
class WorldScreenUI : public UIBase {
public:
    Event<> PausePressedEvent, RaidBossAlertPressedEvent;
    Event<> DialogueStartedEvent, DialogueFinishedEvent;
    Event<eDirection> InputDPadChangedEvent;
    Event<eAButtonTouchType, float> InputFaceBtnAPressedEvent;  // with the seconds that it was held

    bool isTweenedIn = false;

    // The button that talks and picks up. Stays off while somebody speaks.
    void SetInputForPlayerInteract(bool isInteractable);
    void ResetFaceButtons() { _input->ResetFaceButtons(); }

    void DisplayDialogueSpeech(const DialogueData& data, Callback<> interactionFinished = {}, Callback<> callback = {});
    void DisplayDialogueAction(const std::string& text, Callback<> interactionFinished = {}, Callback<> callback = {});
    void ContinueCurrentDialogue();
    bool IsDialogueActive() const;

    void LateAwake() override;
    void AddEvents() override;

protected:
    Ref<WorldInputUI> _input;

private:
    void InputDPadChangedHandler(eDirection direction) { InputDPadChangedEvent(direction); }
    void InputFaceBtnAPressedHandler(eAButtonTouchType type, float duration) {
        InputFaceBtnAPressedEvent(type, duration);
    }
    void DialogueStartedHandler() { DialogueStartedEvent(); }
    void DialogueFinishedHandler();

    Ref<DialogueUI> _dialogue;
};

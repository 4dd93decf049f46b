/*
 * Forwards what is to be said to a single dialogue widget and repeats that widget's signals as its
 * own events, so listeners need not know the widget.
 */
#pragma once

#include "app/UIBase.h"
#include "ui/dialogue/DialogueUI.h"

// The widgets of the story screen: nothing but what its people say.
class StoryUI : public UIBase {
public:
    Event<> DialogueStartedEvent, DialogueFinishedEvent;

    void DisplayDialogueSpeech(const DialogueData& data, Callback<> callback) {
        _dialogue->DisplaySpeech(data, {}, std::move(callback));
    }
    void DisplayDialogueAction(const std::string& text, Callback<> callback) {
        _dialogue->DisplayAction(text, {}, std::move(callback));
    }

    // Must have run before AddEvents or either display method, since they use _dialogue without a
    // test.
    void LateAwake() override { _dialogue = &Part<DialogueUI>("Dialogue"); }
    void AddEvents() override;

private:
    void DialogueStartedHandler() { DialogueStartedEvent(); }
    void DialogueFinishedHandler() { DialogueFinishedEvent(); }

    Ref<DialogueUI> _dialogue;
};

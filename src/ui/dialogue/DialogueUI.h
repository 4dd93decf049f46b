#pragma once

#include <memory>
#include <string>

#include "ui/dialogue/DialogueBox.h"

// Shows conversations. A screen that speaks has one, made from UI/Shared/Dialogue/Dialogue. Children, each of which may
// be missing: "SpeechBoxLeft", "SpeechBoxRight", "ActionBox", "CurrencyHUDElement", "BlockingImage".
class DialogueUI : public Component {
public:
    Event<> DialogueStartedEvent, DialogueFinishedEvent;

    static inline Ref<DialogueUI> speaking;  // nothing behind it is to be pressed meanwhile

    bool inUse() const { return _data != nullptr; }

    // `interactionFinished` belongs to whomever in the world the player talks to, `callback` to whoever wants to go on
    // afterwards; both may begin the next dialogue. A speech that shows already is not begun again; another one waits.
    void DisplaySpeech(std::shared_ptr<DialogueData> data, Callback<> interactionFinished = {},
                       Callback<> callback = {});
    void DisplaySpeech(DialogueData data, Callback<> interactionFinished = {}, Callback<> callback = {}) {
        DisplaySpeech(std::make_shared<DialogueData>(std::move(data)), std::move(interactionFinished),
                      std::move(callback));
    }
    // Tells what happens, without a speaker.
    void DisplayAction(const std::string& text, Callback<> interactionFinished = {}, Callback<> callback = {});
    // Goes on after the last page that was shown whole. A question that was open is asked again. Happens by itself when
    // the screen was covered.
    void ContinueCurrentDialogue();

    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    struct Request {
        std::shared_ptr<DialogueData> data;
        Callback<> interactionFinished, callback;
    };

    void Begin(Request request, bool isAction);
    Steps BeginWhenIdle(Request request, bool isAction);
    bool IsLastPage() const;
    const DialogueDataEntry& entry() const { return _data->entries[_dataIndex]; }
    void ShowSpeaker();
    void ShowFace();  // the speaker's, for the present page
    void ShowBlocker(bool isShown);

    Steps DisplayCurrentBox();
    Steps DisplayNextPage();
    Steps FinishCurrentBox();

    void ContinuePressedHandler();
    void AnswerHandler(int index);
    void SkipHandler(int index);

    Ref<DialogueBox> _currentBox, _speechBoxLeft, _speechBoxRight, _actionBox;
    std::shared_ptr<DialogueData> _data;
    Callback<> _interactionFinished, _callback;
    std::size_t _dataIndex = 0;
    int _pageIndex = -1;
    std::string _lastAssetID;
    Running _showing;
    bool _isPageOpen = false;      // being typed, or with a question
    bool _isFinishing = false;     // from the answer or the skip on, until the box is away
    bool _skipsCallbacks = false;
};

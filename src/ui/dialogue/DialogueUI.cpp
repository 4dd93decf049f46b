/*
 * Runs one conversation at a time, as coroutines over a speech box on either side and a box for
 * actions. Begin stores the request and starts DisplayCurrentBox, which slides the box in and
 * hands over to DisplayNextPage; each press of continue then runs DisplayNextPage again until
 * FinishCurrentBox clears up and calls back. _data marks the whole as busy, _dataIndex and
 * _pageIndex hold the place in it, and _isFinishing keeps further presses out while the box
 * leaves.
 */
#include "ui/dialogue/DialogueUI.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/dialogue/CurrencyHUDElement.h"

REGISTER_COMPONENT(DialogueUI);

void DialogueUI::OnCreate() {
    _speechBoxLeft = FindChild<DialogueBox>(*this, "SpeechBoxLeft");
    _speechBoxRight = FindChild<DialogueBox>(*this, "SpeechBoxRight");
    _actionBox = FindChild<DialogueBox>(*this, "ActionBox");
    auto* balance = FindChild<CurrencyHUDElement>(*this, "CurrencyHUDElement");
    if (_speechBoxLeft) _speechBoxLeft->SetUp(eDirection::LEFT, balance);
    if (_speechBoxRight) _speechBoxRight->SetUp(eDirection::RIGHT, balance);
    for (const auto& box : {_speechBoxLeft, _speechBoxRight, _actionBox}) {
        if (!box) continue;
        box->SetPositionOut();
        box->ContinuePressedEvent.Add(this, &DialogueUI::ContinuePressedHandler);
        box->DecisionMenuBtnPressedEvent.Add(this, &DialogueUI::AnswerHandler);
        box->PurchaseMenuBtnPressedEvent.Add(this, &DialogueUI::AnswerHandler);
        box->SkipMenuBtnPressedEvent.Add(this, &DialogueUI::SkipHandler);
    }
    ShowBlocker(false);
}

// What the player presses while the screen comes out of the dark counts once it is there, and no sooner.
void DialogueUI::OnUpdate() {
    const StateBase* screen = App::states ? App::states->currentState() : nullptr;
    if (_currentBox && !(screen && screen->IsTransitioning())) _currentBox->ManualUpdate();
}

// ---- Beginning

void DialogueUI::DisplaySpeech(std::shared_ptr<DialogueData> data, Callback<> interactionFinished,
                               Callback<> callback) {
    Begin({std::move(data), std::move(interactionFinished), std::move(callback)}, false);
}

void DialogueUI::DisplayAction(const std::string& text, Callback<> interactionFinished, Callback<> callback) {
    auto data = std::make_shared<DialogueData>(text, "", "", eDirection::LEFT);
    Begin({std::move(data), std::move(interactionFinished), std::move(callback)}, true);
}

// Things in the world may ask for the same speech again while it shows. Another one waits for its turn, and so does the
// same one while it is being put away: whoever asks then wants it anew.
void DialogueUI::Begin(Request request, bool isAction) {
    if (_data) {
        // Compares the opening page alone, with its mood mark already taken off. A request that
        // counts as the same is dropped together with its callbacks.
        const bool isSame = !_isFinishing && _data->entries[0].text[0] == request.data->entries[0].text[0];
        if (!isSame) Start(BeginWhenIdle(std::move(request), isAction));
        return;
    }
    _data = std::move(request.data);
    _interactionFinished = std::move(request.interactionFinished);
    _callback = std::move(request.callback);
    _dataIndex = 0;
    // DisplayNextPage counts up before it shows anything, so -1 leads to page 0.
    _pageIndex = -1;
    _currentBox = isAction ? _actionBox : entry().direction == eDirection::LEFT ? _speechBoxLeft : _speechBoxRight;
    // An action leaves the blocker off, and so doesn't set `speaking` either.
    if (!isAction) ShowBlocker(true);
    _showing = Start(DisplayCurrentBox());
}

Steps DialogueUI::BeginWhenIdle(Request request, bool isAction) {
    // Goes through Begin again because several requests may be waiting: the first to wake fills
    // _data, and the next one then waits once more or is dropped as the same.
    co_await Until([this] { return !inUse(); });
    Begin(std::move(request), isAction);
}

void DialogueUI::ContinueCurrentDialogue() {
    if (!_data || _isFinishing) return;
    _showing.Stop();
    // An open page hasn't been dealt with yet, so the counter steps back for DisplayNextPage to
    // reach it again: broken off at page 2, it goes to 1 and then back to 2. A page that was shown
    // whole keeps its number, and the next one follows.
    if (std::exchange(_isPageOpen, false)) --_pageIndex;
    _showing = Start(DisplayCurrentBox());
}

// Whatever was going on ended when the screen was covered.
void DialogueUI::OnEnable() {
    // Putting away can start over from the top, as _data and the callbacks are kept until the box
    // is out.
    if (_isFinishing) Start(FinishCurrentBox());
    else ContinueCurrentDialogue();
}

// ---- Showing

bool DialogueUI::IsLastPage() const {
    return _dataIndex + 1 == _data->entries.size() && _pageIndex + 1 == static_cast<int>(entry().text.size());
}

void DialogueUI::ShowBlocker(bool isShown) {
    ShowChild(*this, "BlockingImage", isShown);
    if (isShown) speaking = this;
    else if (speaking.get() == this) speaking = nullptr;
}

void DialogueUI::ShowFace() {
    // _pageIndex is still -1 while the first box slides in; the face of page 0 is shown then.
    const auto page = static_cast<std::size_t>(std::max(_pageIndex, 0));
    if (entry().useDirectlyReferenceSprite) _currentBox->SetCharacterImage(entry().sprite);
    else if (!entry().assetID.empty()) _currentBox->SetCharacterImage(entry().assetID, entry().moods[page]);
}

void DialogueUI::ShowSpeaker() {
    // Kept so that DisplayNextPage can tell whether the next entry has another speaker.
    _lastAssetID = entry().assetID;
    ShowFace();
    _currentBox->SetCharacterName(entry().name);
}

// Runs again whenever a dialogue is resumed, so it resets text and buttons first, and
// DialogueStartedEvent may fire more than once for one dialogue.
Steps DialogueUI::DisplayCurrentBox() {
    DialogueStartedEvent();
    _currentBox->SetText("");
    _currentBox->ShowBtn(false);
    _currentBox->ShowDecisionMenu(false);
    _currentBox->ShowPurchaseMenu(false);
    _currentBox->ShowSkipMenun(_data->isSkippable);
    if (_data->decision && _data->decision->IsPurchaseEvent())
        _currentBox->SetPurchaseLabel(_data->decision->btnText[0]);
    else if (_data->decision) _currentBox->SetDecisionLabel(_data->decision->btnText);
    if (_dataIndex < _data->entries.size()) {
        ShowSpeaker();
        co_await _currentBox->TweenIn();
        co_await DisplayNextPage();
    } else {
        co_await FinishCurrentBox();
    }
}

Steps DialogueUI::DisplayNextPage() {
    // Past the last page it moves to the next entry, and past the last entry it finishes. With
    // entries of 2 and 1 pages, (_dataIndex, _pageIndex) goes (0, 0), (0, 1), (1, 0), then the
    // end.
    if (++_pageIndex == static_cast<int>(entry().text.size())) {
        _pageIndex = 0;
        if (++_dataIndex == _data->entries.size()) {
            co_await FinishCurrentBox();
            co_return;
        }
        // Set before the boxes change places: if that is broken off, ContinueCurrentDialogue takes
        // _pageIndex from 0 to -1, and the entry's first page isn't skipped.
        _isPageOpen = true;
        // With the same asset id the box stays where it is, even if the direction differs, unless
        // the entry forces the change.
        if (entry().assetID != _lastAssetID || entry().forceDialogueSideChange) {
            co_await _currentBox->TweenOut();
            _currentBox = entry().direction == eDirection::LEFT ? _speechBoxLeft : _speechBoxRight;
            _currentBox->SetText("");
            ShowSpeaker();
            co_await _currentBox->TweenIn();
        }
    }
    _isPageOpen = true;
    ShowFace();
    co_await _currentBox->TweenText(entry().text[static_cast<std::size_t>(_pageIndex)]);
    // A question keeps its page open, so that resuming types the page and asks again.
    _isPageOpen = _data->decision && IsLastPage();
    if (!_isPageOpen) _currentBox->ShowBtn(true);
    else if (_data->decision->IsPurchaseEvent()) _currentBox->ShowPurchaseMenu(true, _data->decision->purchaseData);
    else _currentBox->ShowDecisionMenu(true, _data->decision->consent);
}

// Nobody is told before everything is put away, so that they can begin the next dialogue.
Steps DialogueUI::FinishCurrentBox() {
    _isFinishing = true;
    _currentBox->ShowSkipMenun(false);
    co_await _currentBox->TweenOut();
    // Blocker and state are cleared before the callbacks run; afterwards this would undo what a
    // dialogue begun by them has set up.
    ShowBlocker(false);
    _currentBox = nullptr;
    _data = nullptr;
    _isFinishing = _isPageOpen = false;
    // Moved out of the members first, because a callback that calls DisplaySpeech makes Begin
    // overwrite them. If both begin a dialogue, the second one waits for its turn.
    const auto interactionFinished = std::exchange(_interactionFinished, {});
    const auto callback = std::exchange(_callback, {});
    if (std::exchange(_skipsCallbacks, false)) co_return;
    interactionFinished();
    callback();
    DialogueFinishedEvent();
}

// ---- What the player does

// A key and a finger may come in the same moment: only one of them turns the page.
void DialogueUI::ContinuePressedHandler() {
    if (!_data || _isFinishing || _showing) return;
    PlayPageSound();
    _currentBox->ShowBtn(false);
    _showing = Start(DisplayNextPage());
}

void DialogueUI::AnswerHandler(int index) {
    if (!_data || !_data->decision || _isFinishing) return;
    // Set before the answer's callback runs: a speech requested in there is queued, even one with
    // the same opening page, and a second press does nothing. _data stays until FinishCurrentBox,
    // so entry() still works here.
    _isFinishing = true;
    _currentBox->ShowDecisionMenu(false);
    _currentBox->ShowPurchaseMenu(false);
    ShowBlocker(false);
    if (index == 0) _data->decision->continueCallback(entry().name, entry().assetID);
    if (index == 1) _data->decision->backCallback(entry().name, entry().assetID);
    Start(FinishCurrentBox());
}

void DialogueUI::SkipHandler(int index) {
    if (!_data || !_data->isSkippable || _isFinishing) return;
    _isFinishing = true;
    // Otherwise the page being typed would go on and bring up its buttons while the box leaves.
    _showing.Stop();
    _data->isSkippable = false;
    _skipsCallbacks = _data->shouldSkipCompletActions;
    ShowBlocker(false);
    if (index == 0) _data->skipAction();
    Start(FinishCurrentBox());
}

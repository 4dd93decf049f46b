/*
 * Queues short texts and shows them one at a time in a single popup. Show() adds to the queue and
 * asks for the popup, and Create() puts up the first text. Each accepted click then removes the
 * front entry and brings on the next, or closes the popup.
 */
#include "multiplayer/hints/MPTutorialPopupState.h"

#include <algorithm>

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"

REGISTER_COMPONENT(MPTutorialPopupState);
REGISTER_COMPONENT(MPTutorialPopupUI);

void MPTutorialPopupState::OnCreate() {
    StateBase::OnCreate();
    hideStateBellow = false;
    _useBackgroundFade = true;
    _uiResourcePath = "UI/Multiplayer/MPTutorialPopup/MPTutorialPopup";
}

void MPTutorialPopupState::Show(std::string text, Callback<> onClosed) {
    // The text is the identity of a hint: for a duplicate, the new callback is dropped as well.
    if (std::ranges::find(_hints, text, &Hint::text) != _hints.end()) return;
    _hints.push_back({std::move(text), std::move(onClosed)});
    App::states->OpenPopup(name());
}

void MPTutorialPopupState::ShowNext() {
    if (!_hints.empty()) dynamic_cast<MPTutorialPopupUI&>(*ui()).SetText(_hints.front().text);
}

void MPTutorialPopupState::Create() {
    PlainState::Create();
    ShowNext();
}

// Whatever closes it, nobody reads what was still to come.
void MPTutorialPopupState::Deactivate(Transition transOutInfo) {
    // Callbacks of unread hints are dropped without being called.
    _hints.clear();
    PlainState::Deactivate(std::move(transOutInfo));
}

void MPTutorialPopupState::AddEvents() {
    auto& popup = dynamic_cast<MPTutorialPopupUI&>(*ui());
    Listen(popup.CloseButtonClickedEvent, &MPTutorialPopupState::CloseButtonClickedHandler);
}

void MPTutorialPopupState::CloseButtonClickedHandler() {
    if (_hints.empty()) return;  // it is closing
    // Taken out of the queue before it runs, so the callback may queue the same text again; the
    // queue is tested only afterwards, so a hint added there is shown next.
    const Callback<> onClosed = std::move(_hints.front().onClosed);
    _hints.pop_front();
    onClosed();
    _hints.empty() ? App::states->ClosePopup() : ShowNext();
}

void MPTutorialPopupUI::Describe(ComponentType& type) {
    type.Handler("ButtonClicked", &MPTutorialPopupUI::ButtonClickedHandler);
    type.Handler("BackdropClicked", &MPTutorialPopupUI::BackdropClickedHandler);
}

void MPTutorialPopupUI::SetText(const std::string& text) {
    Part<Label>("Box/Label").SetText(text);
    _shownAt = Engine::Get().clock.realTime;
}

void MPTutorialPopupUI::ButtonClickedHandler() {
    PlayButtonSound();
    CloseButtonClickedEvent();
}

void MPTutorialPopupUI::BackdropClickedHandler() {
    // A text set at 10.0 ignores a backdrop click at 10.4 and accepts one at 11.0; the button
    // itself has no delay.
    if (Engine::Get().clock.realTime - _shownAt >= kNoticeTime) ButtonClickedHandler();
}

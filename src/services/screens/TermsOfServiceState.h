/*
 * Declares the terms screen as a pair: a view that only raises events, and a state that opens the
 * documents, records the acceptance and picks the next state.
 */
#pragma once

#include "app/PlainState.h"
#include "ui/ButtonsUI.h"

// The player accepts the terms before the game begins.
class TermsOfServiceState : public PlainState {
public:
    void OnCreate() override;
    void Create() override;
    void TransitionInComplete() override;
    void AddEvents() override;

private:
    void TermsOfUseHandler();
    void PrivacyPolicyHandler();
    void AcceptHandler();
    void DeclineHandler();
    void NoConnectionHandler(int buttonIndex);
};

// AcceptEvent serves two buttons, of which one is visible.
class TermsOfServiceUI : public ButtonsUI {
public:
    Event<> TermsOfUseEvent, PrivacyPolicyEvent, AcceptEvent, DeclineEvent;

    void LateAwake() override;
    void SetLabels() override;
};

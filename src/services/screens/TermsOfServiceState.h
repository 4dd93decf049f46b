#pragma once

#include "app/PlainState.h"

class ComponentType;
class TermsOfServiceUI;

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

class TermsOfServiceUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> TermsOfUseEvent, PrivacyPolicyEvent, AcceptEvent, DeclineEvent;

    void SetLabels() override;

private:
    void Report(const std::string& button);
};

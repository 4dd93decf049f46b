/*
 * PrivacyUI raises one event for each button it adds, and PrivacyState listens and changes screens
 * or opens pages.
 */
#pragma once

#include "app/PlainState.h"
#include "ui/ButtonsUI.h"

class ComponentType;

// What the game does with the player's data, and the way to change it.
class PrivacyState : public PlainState {
public:
    void OnCreate() override;
    void AddEvents() override;

private:
    void TermsOfUseHandler();
    void PrivacyPolicyHandler();
    void PrivacyCenterHandler();
    void TargetedContentHandler();
    void BackHandler();
};

class PrivacyUI : public ButtonsUI {
public:
    static void Describe(ComponentType& type);

    Event<> TermsOfUsePressedEvent, PrivacyPolicyPressedEvent, TargetedContentPressedEvent, PrivacyCenterPressedEvent,
        AdChoicesPressedEvent, BackPressedEvent;

    void LateAwake() override;
    void SetLabels() override;

private:
    // Reached by the name that Describe registers, not through an event, so renaming that handler
    // affects whoever refers to it.
    void ShowBanner();
};

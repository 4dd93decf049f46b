/*
 * Declares the view of the settings screen. Button presses and slider changes leave it as public
 * events, and RefreshDeleteMultiplayer lets the owner update the delete button once the saved data
 * has changed.
 */
#pragma once

#include "ui/ButtonsUI.h"

class ComponentType;

class SettingsUI : public ButtonsUI {
public:
    static void Describe(ComponentType& type);

    Event<float> SfxVolumeChangedEvent, MusicVolumeChangedEvent;
    Event<> DeleteCampaignPressedEvent, DeleteMultiplayerPressedEvent, LanguagePressedEvent, CreditsPressedEvent,
        PrivacySettingsPressedEvent, SocialPressedEvent, BackPressedEvent, FAQPressedEvent;

    void RefreshDeleteMultiplayer();

    void LateAwake() override;
    void SetLabels() override;

private:
    void SfxHandler(float value) { SfxVolumeChangedEvent(value); }
    void MusicHandler(float value) { MusicVolumeChangedEvent(value); }
    void RefreshNewComments();
    void ContactSupport();
    Steps OpenHelpDesk();
};

#pragma once

#include "app/UIBase.h"
#include "engine/core/Event.h"

class ComponentType;
class SettingsUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<float> SfxVolumeChangedEvent, MusicVolumeChangedEvent;
    Event<> DeleteCampaignPressedEvent, DeleteMultiplayerPressedEvent, LanguagePressedEvent, CreditsPressedEvent,
        PrivacySettingsPressedEvent, SocialPressedEvent, BackPressedEvent, FAQPressedEvent;

    void RefreshDeleteMultiplayer();

    void LateAwake() override;
    void SetLabels() override;

private:
    void Report(const std::string& button);
    void SfxHandler(float value) { SfxVolumeChangedEvent(value); }
    void MusicHandler(float value) { MusicVolumeChangedEvent(value); }
    void RefreshNewComments();
    void ContactSupport();
    Steps OpenHelpDesk();
};

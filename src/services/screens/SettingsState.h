/*
 * Declares the logic behind the settings screen: handlers for the events of SettingsUI, and answer
 * handlers that are passed to Ask as member pointers.
 */
#pragma once

#include "app/StateBase.h"
#include "profile/SaveDataController.h"

class SettingsUI;
enum class eRequestAccountDeletionError;

// Volumes, language, help, the account, and the deletion of everything.
class SettingsState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;
    void ManualUpdate(float deltaTime) override;

private:
    using PopupHandler = void (SettingsState::*)(int);

    SettingsUI* screen() const;
    void SfxVolumeHandler(float value);
    void MusicVolumeHandler(float value);
    void LanguageHandler();
    void CreditsHandler();
    void PrivacyHandler();
    void FAQHandler();
    void BackHandler();

    void SocialHandler();
    void AuthenticateHandler(bool isSuccess);
    void SignInAgainHandler(int buttonIndex);

    void DeleteCampaignHandler();
    void DeleteCampaignAnswer(int buttonIndex);
    void DeleteMultiplayerHandler();
    void ExplainerAnswer(int buttonIndex);
    void AreYouSureAnswer(int buttonIndex);
    // Static, so that the server's reply can run it when no SettingsState is left.
    static void ForgetAccount();
    void DeletionReplyHandler(eRequestAccountDeletionError error);
    void DeletedPopupHandler(int buttonIndex);
    void CancelDeletion();

    // The common popup changes its text in place from one question to the next.
    void Ask(const std::string& text, std::vector<std::string> buttons, PopupHandler answer);

    // Used both to delete and to recognise the deletion afterwards. DeletedPopupHandler compares
    // the whole combination, so both places must use this constant.
    static constexpr eSaveDataType kCampaign =
        eSaveDataType::PLAYER | eSaveDataType::SEGMENTED_WORLD | eSaveDataType::TOURNAMENT;

    // NONE outside a deletion dialogue.
    eSaveDataType _deletingDataType = eSaveDataType::NONE;
    // Set by both volume handlers, cleared when ManualUpdate saves.
    bool _isVolumeUnsaved = false;
};

/*
 * Builds the settings screen and reports its buttons and sliders as events, which SettingsState
 * handles. Support is the exception and is dealt with here: ContactSupport waits for the help
 * desk, sends a description of the device and the player along with a new request, and falls back
 * to a popup with the support address. LateAwake wires everything and shows the saved volumes,
 * while SetLabels fills in the texts that AddButton is not given.
 */
#include "services/screens/SettingsUI.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/Build.h"
#include "content/text/InAppAccountDeletionDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "net/NetworkDefs.h"
#include "platform/Device.h"
#include "profile/SaveDataController.h"
#include "services/Services.h"
#include "ui/MenuBtnBase.h"

REGISTER_COMPONENT(SettingsUI);

// No AddButton call leads to ContactSupport. It is reached through this registered name, which is
// therefore not free to change along with the method.
void SettingsUI::Describe(ComponentType& type) { type.Handler("ContactSupport", &SettingsUI::ContactSupport); }

void SettingsUI::LateAwake() {
    AddButton("Box/Buttons/Language", LanguagePressedEvent, TextDefs::SETTINGS_BTN_LANGUAGE);
    AddButton("Box/Buttons/SocialBtn", SocialPressedEvent, TextDefs::SETTINGS_BTN_ACHIEVEMENTS);
    AddButton("Box/Buttons/Privacy", PrivacySettingsPressedEvent, TextDefs::SETTINGS_BTN_PRIVACY_SETTINGS);
    AddButton("Box/Buttons/FAQ", FAQPressedEvent, TextDefs::SETTINGS_BTN_FAQ);
    AddButton("Box/Buttons/Credits", CreditsPressedEvent, TextDefs::SETTINGS_BTN_CREDITS);
    AddButton("Box/Buttons/DeleteCampaign", DeleteCampaignPressedEvent, TextDefs::SETTINGS_BTN_DELETE);
    AddButton("Box/Buttons/DeleteMultiplayer", DeleteMultiplayerPressedEvent,
              InAppAccountDeletionDefs::INAPPDELETE_DELETE_MP_DATA);
    AddButton("Back", BackPressedEvent);
    const SettingsSaveData& settings = App::saveData->settings;
    auto& sfx = Part<Slider>("Box/Volumes/Sfx/Slider");
    // Shown before the handler listens, so that setting up the slider cannot be taken for a change
    // made by the player. The music slider below follows the same order.
    sfx.ShowValue(settings.soundFXVolume);
    Listen(sfx.ChangedEvent, &SettingsUI::SfxHandler);
    auto& music = Part<Slider>("Box/Volumes/Music/Slider");
    music.ShowValue(settings.musicVolume);
    Listen(music.ChangedEvent, &SettingsUI::MusicHandler);
    RefreshNewComments();
    RefreshDeleteMultiplayer();
}

void SettingsUI::SetLabels() {
    ButtonsUI::SetLabels();
    Part<Label>("Box/Buttons/Support/Face/Label").SetText(TextDefs::SETTINGS_BTN_CONTACT_SUPPORT());
    Part<Label>("Box/Volumes/Sfx/Label").SetText(TextDefs::SETTINGS_SFX_SLIDER());
    Part<Label>("Box/Volumes/Music/Label").SetText(TextDefs::SETTINGS_MUSIC_SLIDER());
    Part<Label>("Ribbon/Label").SetText(TextDefs::SETTINGS_TITLE());
    const int assets = App::saveData->assetBundle.loadedManifestVersion;
    // Shows "-" in place of the asset version while no manifest is loaded, that is, for 0 or less.
    Part<Label>("Info").SetText(Format(TextDefs::SETTINGS_INFO(), Build::kVersion,
                                       NetworkDefs::EnvironmentLetter(), assets > 0 ? std::to_string(assets) : "-",
                                       App::saveData->settings.clientUserId));
}

void SettingsUI::RefreshDeleteMultiplayer() {
    // Without multiplayer data there is nothing to delete. SettingsState calls this again once the
    // account is gone, which turns the button off.
    Part<MenuBtnBase>("Box/Buttons/DeleteMultiplayer").SetEnabled(App::saveData->multiplayer.HasSaveData());
}

void SettingsUI::RefreshNewComments() {
    // Hidden until a reply proves that there are requests. A failed or empty reply leaves it
    // hidden.
    Part("Box/Buttons/Support/NewComments").SetActive(false);
    Services::Get().helpDesk->RequestUpdates(
        [self = Ref(this)](bool isSuccess, const std::vector<HelpDesk::Request>& requests) {
            // The reply can arrive after the screen has gone, so the reference is tested before
            // anything else.
            if (!self || !isSuccess || requests.empty()) return;
            int count = 0;
            // Only requests with updates count: one with 2 new comments and updates, next to one
            // with 5 but no updates, gives 2.
            for (const HelpDesk::Request& request : requests) count += request.hasUpdates ? request.newComments : 0;
            self->Part("Box/Buttons/Support/NewComments").SetActive(true);
            self->Part<Label>("Box/Buttons/Support/NewComments/Label").SetText(std::to_string(count));
        });
}

void SettingsUI::ContactSupport() {
    PlayButtonSound();
    Start(OpenHelpDesk());
}

// Each run of blanks goes, each run of commas becomes one "_": commas separate the fields.
static std::string Field(const std::string& label, const std::string& value) {
    // "Device Name: " with "My Phone, 2" becomes "DeviceName:MyPhone_2". As blanks are skipped
    // first, "a, ,b" counts as one run of commas and gives "a_b".
    std::string field;
    for (const char c : label + value) {
        if (c == ' ') continue;
        if (c != ',') field += c;
        else if (!field.ends_with('_')) field += '_';
    }
    return field;
}

static std::string CustomFields() {
    const Device device = Device::Describe();
    const SaveDataController& saveData = *App::saveData;
    const auto& username = saveData.multiplayer.username;
    std::string fields;
    for (const auto& [label, value] : std::initializer_list<std::pair<const char*, std::string>>{
             {"Device Name: ", device.name},
             {"Device Model: ", device.model},
             {"Device Type: ", device.type},
             {"Operation System: ", device.operatingSystem},
             {"Memory Size: ", std::to_string(device.memoryMegabytes)},
             {"App Version: ", Build::kVersion},
             {"Environment: ", NetworkDefs::EnvironmentLetter()},
             {"Asset Version Required: ", std::to_string(saveData.settings.assetBundleRequiredManifestVersion)},
             {"Asset Version Loaded: ", std::to_string(saveData.assetBundle.loadedManifestVersion)},
             {"Client Id: ", saveData.settings.clientUserId},
             {"Multiplayer Username: ", username && !username->empty() ? *username : "not available"}}) {
        // Field has removed the commas from labels and values, so each comma in the result
        // separates two fields. A player without a username ends up as
        // "MultiplayerUsername:notavailable".
        fields += (fields.empty() ? "" : ",") + Field(label, value);
    }
    return fields;
}

Steps SettingsUI::OpenHelpDesk() {
    HelpDesk* desk = Services::Get().helpDesk.get();
    // The help desk may still be starting when the button is pressed, so this step waits until it
    // has either succeeded or failed.
    co_await Until([desk] { return desk->status() != HelpDesk::Status::INITIALISING; });
    // The popup below appears only if the desk is ready and OpenNewRequest returns false.
    if (desk->status() != HelpDesk::Status::INITIALISED || desk->OpenNewRequest(CustomFields())) co_return;
    App::states->Get<GenericPopupState>()->Ask(Format(TextDefs::SETTINGS_NO_MAIL_PROGRAM(), Build::kSupportAddress), {},
                                               true, {});
}

/*
 * Builds the game on the runtime and takes it down again. The constructor creates an App object
 * that survives scene loads, hangs the services on it and publishes them through the static
 * pointers of App, which other code reads. In each frame the runtime calls Step as an input
 * callback, which counts play time and then moves the states on. The order in CreateServices
 * matters, since later services read from earlier ones. The destructor clears the static pointers
 * and callbacks, because they outlive this object.
 */
#include "game/Game.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "app/LocalizedMaterialList.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/AttackDefs.h"
#include "content/DefinitionTable.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Random.h"
#include "engine/render/Font.h"
#include "engine/resources/Resources.h"
#include "engine/templates/Templates.h"
#include "game/SystemLocale.h"
#include "net/NetworkDefs.h"
#include "profile/DeviceDataController.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "ui/KeyChoices.h"
#include "ui/kibbo/KibboVariantMaterialsController.h"

// Written by the destructor and read by SetUpTexts, so the turns of the texts go on from one run
// to the next.
static const std::string kTextTurnsKey = "TextTurns";

static Runtime::Options RuntimeOptions(const Game::Options& options) {
    return {options.content / "resources.zip", options.window, options.blindSize};
}

Game::Game(const Options& options)
    : _runtime(RuntimeOptions(options)), _preferences(options.data.path()),
      _services(options.content, options.data.path(), _preferences) {
    // Comes before the objects below are created, so whatever they draw at random repeats with the
    // seed too.
    if (options.seed) Random::Seed(*options.seed);
    Templates::Instantiate("UI/Shared/Utils/MainCanvas", nullptr);
    SceneObject& root = SceneObject::New("App");
    root.SurviveSceneLoads();
    root.Add<App>();
    CreateServices(root, options);
    // Step uses App::saveData and App::states without a check, so it is added only after
    // CreateServices has set them.
    Engine::Get().input.Add([this] { Step(); });
    App::states->SetStartingState();
}

Game::~Game() {
    // The pause is announced and the mode left first, while the services can still be reached
    // through App.
    Engine::Get().PausedEvent(true);
    GameDefs::LeaveMode();
    _preferences.Set(kTextTurnsKey, LocalizedText::Turns());
    SharedStatInfo::worldInfo.reset();  // the next game begins as in a new process
    // ReadServers captured this object, and the other callbacks reach through App pointers that
    // are about to become null.
    DefinitionTable::Source = nullptr;
    GameDefs::ReadServers = nullptr;
    LocalizationDefs::SetUp({});
    App::states = nullptr;
    App::sound = nullptr;
    App::saveData = nullptr;
    App::deviceData = nullptr;
    App::assetBundle = nullptr;
    App::materialsController = nullptr;
    App::currentMode = App::previousMode = eGameMode::NONE;
    KeyChoices::ForgetPlayer();
}

void Game::Frame(float seconds) {
    // The whole frame runs inside the save controller's call, so App::saveData has to be set
    // before the first frame.
    App::saveData->SaveTogether([&] { _runtime.Frame(seconds); });
}

void Game::Play() {
    _runtime.Play([this](float seconds) {
        // Who minimises the game lays it aside. Online the others don't wait.
        const bool isAside = Display::window()->isMinimised() && App::currentMode != eGameMode::MULTIPLAYER;
        // Only a change is passed on. Frame runs in either case, also while the game is laid
        // aside.
        if (isAside != App::isPaused) App::Pause(isAside);
        Frame(seconds);
    });
}

void Game::CreateServices(SceneObject& root, const Options& options) {
    // Comes first: the definition tables, the texts and the sounds below are all loaded through
    // it.
    App::assetBundle = &root.Add<AssetBundleController>(options.content / "packs", options.data.path() / "packs");
    DefinitionTable::Source = [](std::string_view id, std::string_view pack) {
        return App::assetBundle->LoadPackText(id, pack);
    };

    App::deviceData = &root.Add<DeviceDataController>();
    App::deviceData->Load(_preferences);
    // Remembered so that ReadServers can later tell whether the player has moved to another
    // server.
    _accountPlace = NetworkDefs::servers.AccountPlace();
    _credentials = _services.CredentialsOf(_accountPlace);
    App::saveData = &root.Add<SaveDataController>(options.data, App::deviceData->GetDeviceId(), *_credentials,
                                                  *_services.games, _accountPlace);
    App::saveData->Load();
    GameDefs::ReadServers = [this] { return ReadServers(); };
    // Needs the loaded save data, since the language setting lives in its settings.
    SetUpTexts();

    App::sound = &root.Add<AudioController>([](const std::string& id, bool builtIn) {
        return builtIn ? Resources::GetSound(id) : App::assetBundle->LoadAudioClip(id);
    });
    App::sound->SetSfxVolume(App::saveData->settings.soundFXVolume);
    App::sound->SetMusicVolume(App::saveData->settings.musicVolume);
    App::materialsController = &root.Add<KibboVariantMaterialsController>();
    App::states = &SceneObject::New("StateController", &root).Add<StateController>();
    App::sound->SoundTrackFinishedEvent.Add(App::states, &StateController::FillSilence);
    App::states->ReleaseMemoryEvent.Add(App::assetBundle, &AssetBundleController::ReleaseUnused);
    App::states->ReleaseMemoryEvent.Add(App::sound, &AudioController::UnloadNonPlayingSFX);
    _services.CreateControllers(root);
}

// Returns an empty text on success, otherwise the reason why the servers can't be read; the
// account then stays as it was.
std::string Game::ReadServers() {
    try {
        _services.ReadServers();
    } catch (const UnreadableServers& error) {
        return error.what();
    }
    const std::string place = NetworkDefs::servers.AccountPlace();
    // Stores the new place and compares the old one: from "a" to "b" the account changes, from "a"
    // to "a" nothing more happens.
    if (std::exchange(_accountPlace, place) == place) return {};
    auto credentials = _services.CredentialsOf(place);
    // The old store is replaced only after the change. Assigned earlier, it would be destroyed
    // while the save controller, which was given it, might still need it.
    App::saveData->ChangeServer(*credentials, place);
    _credentials = std::move(credentials);
    return {};
}

// Languages that write the same characters in ways of their own.
static std::string_view LocaleOfScript(eLanguage language) {
    switch (language) {
        case eLanguage::ZH_TW: return "zh-Hant";
        case eLanguage::ZH_CN: return "zh-Hans";
        case eLanguage::JP: return "ja";
        case eLanguage::KO: return "ko";
        default: return "";
    }
}

void Game::SetUpTexts() {
    LocalizedText::SetTurns(_preferences.Get(kTextTurnsKey).value_or(""));
    LocalizationDefs::SetUp({
        .loadTable =
            [](std::string_view code) {
                // A table from the packs wins; without one the built-in "Text/" table of the same
                // code is used.
                auto table = App::assetBundle->LoadJsonText(code);
                return table ? table : Resources::GetText("Text/" + std::string(code));
            },
        .systemLanguage = SystemLocale,
        .setting = []() -> LanguageSetting& { return App::saveData->settings; },
        .saveSetting = [] { App::saveData->Save(eSaveDataType::SETTINGS); },
        .badgeCount = PlayerDefs::BadgeCount,
        .refreshAssets =
            [] {
                Font::SetLanguage(LocaleOfScript(LocalizationDefs::GetCurrentLanguage()));
                AttackDefs::Localize();
                LocalizedMaterialList::Localize();
            },
    });
}

void Game::Step() {
    const float seconds = Engine::Get().clock.delta;
    App::sessionTime += seconds;
    // The mode is read before the states move on, so a frame in which they switch modes still
    // counts for the mode it began in.
    if (App::currentMode == eGameMode::CAMPAIGN) App::saveData->player.campaignGameTime += seconds;
    if (App::currentMode == eGameMode::MULTIPLAYER) App::saveData->multiplayer.multiplayerGameTime += seconds;
    KeyChoices::FollowPlayer();
    App::states->ManualUpdate(seconds);
}

#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "platform/CredentialStore.h"
#include "platform/DataFolder.h"
#include "platform/GamesService.h"
#include "platform/SafeFolder.h"
#include "profile/AssetBundleSaveData.h"
#include "profile/MultiplayerSaveData.h"
#include "profile/PlayerSaveData.h"
#include "profile/ProfileView.h"
#include "profile/PromotionsSaveData.h"
#include "profile/SaveConflicts.h"
#include "profile/SegmentedWorldSaveData.h"
#include "profile/SettingsSaveData.h"
#include "profile/TournamentSaveData.h"

// Which records to save; several can be joined with |.
enum class eSaveDataType {
    NONE = 0,
    ALL = 2,  // only on its own
    ASSET_BUNDLE = 4,
    SETTINGS = 8,
    PLAYER = 16,
    SEGMENTED_WORLD = 32,
    TOURNAMENT = 64,
    MULTIPLAYER = 128,
    PROMOTIONS = 256,
};
constexpr eSaveDataType operator|(eSaveDataType a, eSaveDataType b) {
    return static_cast<eSaveDataType>(static_cast<int>(a) | static_cast<int>(b));
}

// What the player should hear about their saved game.
enum class eSaveProblem {
    RESTORED,     // a damaged file was replaced by a copy
    LOST,         // a damaged file had no copy: that part begins anew
    NOT_WRITTEN,  // the disk takes nothing; the game goes on and tries again with every save
};

enum class eInitSaveContainerStatus {
    NONE = 0,
    STARTED = 1,
    OPENING = 3,
    AWAITING_CONFLICT_RESOLVE = 4,
    RESOLVING = 5,
    COMPLETE = 6,
};

// Holds everything that lasts from one run to the next. Whoever changes a record saves it right afterwards.
// The records lie in files of their own, and five of them together in a container that follows the player to other
// devices.
class SaveDataController : public Component {
public:
    // Keeps everything in memory only.
    SaveDataController();
    // The services must outlive the controller. Begins with default records; call Load() next. Each game server has a
    // multiplayer record of its own, chosen by a name that files can have; the player's own server has none.
    SaveDataController(const DataFolder& folder, std::string deviceId, CredentialStore& credentials, GamesService& games,
                       const std::string& server = "");
    ~SaveDataController() override;

    // The one of the running game.
    static SaveDataController& Get();

    AssetBundleSaveData assetBundle;
    SettingsSaveData settings;
    PlayerSaveData player;
    SegmentedWorldSaveData segmentedWorld;
    TournamentSaveData tournament;
    MultiplayerSaveData multiplayer;
    PromotionsSaveData promotions;

    // Reads all records. One that was never saved stays as it is.
    void Load();
    virtual void Save(eSaveDataType type);
    // Waits until it is on the disk; false if the disk doesn't take it.
    bool SaveToDisk(eSaveDataType type);
    // What the work saves and deletes is kept as a whole or not at all, whenever the process ends. Every frame of the
    // game runs in here: who picks something up and saves first the bag and then the world has both or neither.
    void SaveTogether(const std::function<void()>& work);
    // Removes the files and begins with default records. To keep that on other devices too, save afterwards.
    virtual void Delete(eSaveDataType type);

    // Raised when there is something to tell the player. Each problem is given once.
    Event<> SaveProblemEvent;
    void Report(eSaveProblem problem);
    std::vector<eSaveProblem> TakeSaveProblems() { return std::exchange(_problems, {}); }

    // Repairs what earlier builds got wrong, each time the campaign is entered.
    void RunHotfixes();

    // ---- The account at the game server

    // The player goes on with the account that they have at another server. The name is one that files can have; the
    // player's own server has none.
    void ChangeServer(CredentialStore& credentials, const std::string& server);
    // Lets the player unlock the credential store, and takes the account's secret from there.
    Steps UnlockSecret();
    // Another key of the player's, for the same account or a new one. The former one is kept: a server may be put back to
    // an older day, and know the player again later.
    void TakeKey(const std::string& secret);
    // The next of the keys that the player has; after the last, the first again.
    void TurnKeys();
    int keyCount() const { return static_cast<int>(_formerKeys.size()) + (multiplayer.secretID ? 1 : 0); }
    // Whether the secret may be there and can't be read.
    bool IsSecretLocked() const { return !multiplayer.secretID && _credentials && _credentials->IsLocked(); }

    bool IsCampaignTutorialComplete() const { return !player.badges.empty(); }
    bool IsMultiplayerUnlocked() const { return multiplayer.spTutorialComplete || IsCampaignTutorialComplete(); }

    // ---- The container and its copy at the games service

    // Finds out which copy the player goes on with: this device's or that of the games service. Ends with
    // InitSaveContainerCompleteEvent; until then nothing is sent to the service.
    void InitSaveContainer();
    eInitSaveContainerStatus initSaveContainerStatus = eInitSaveContainerStatus::NONE;
    Event<> InitSaveContainerCompleteEvent;
    // The player must choose one of these; answer with TryResolveConflicWithContainer().
    Event<const ContainerList&> SaveContainerConflictEvent;
    void TryResolveConflicWithContainer(ContainerRef saveContainer);
    static std::string ConstructSaveDescription(const PlayerSaveData& player);
    // Removes a saved game from the games service. Nobody hears whether that worked.
    void DeleteCloudFile(const std::string& filename);

    // ---- Mail to the support team

    std::string environmentName = "production";  // of the servers that the game talks to
    // Opens a mail for the player to complete, with facts about the device and the build.
    void EmailSaveContainerToSupport() const;
    std::string SaveContainerToSupport() const;
    static std::string MyEscapeURL(const std::string& url);
    // A saved file as hexadecimal digits; nothing if there is none.
    std::optional<std::string> DeserializeFileToString(const std::string& filePath);

    void OnUpdate() override;

private:
    static constexpr const char* kAssetBundleFilePath = "AssetBundle.dat";
    static constexpr const char* kSettingsFilePath = "Settings.dat";
    static constexpr const char* kPlayerFilePath = "Player.dat";
    static constexpr const char* kSegmentedWorldFilePath = "SegmentedWorld.dat";
    static constexpr const char* kTournamentFilePath = "Tournament.dat";
    static constexpr const char* kPromotionsFilePath = "promotions.dat";
    static constexpr const char* kSaveContainerFilePath = "CloudContainer.dat";

    // Calls `use(record, file)` for each selected record.
    template <class Use>
    void ForEach(eSaveDataType type, Use use);
    // Calls `use(record in the container, held record, file)` for each record that a container has. Only the sources that
    // call it need to know what a container is.
    void ForEachIn(auto& container, auto use);

    std::filesystem::path GetNewestAppStoragePathForFile(const std::string& filePath);
    std::optional<std::string> ReadStored(const std::string& filePath);
    template <class Record>
    std::optional<Record> ReadRecord(const std::string& filePath, const std::optional<Record>* copy);
    void Write(SafeFolder::Changes changes);
    void ReportWriteProblem();

    void HotFixOutdatedLocalSaveContainer();
    bool HotFixTournamentMissingTickets();

    // The login secret lives in the credential store and in memory, never in a file. Former ones follow it there.
    void LoadSecret(std::optional<std::string>& secretID);
    void SaveSecret();
    void StoreSecret(std::string secret);

    bool IsCloudAvailable() const { return _games && _games->IsAuthenticated(); }
    ContainerRef GetSaveContainerFromLocalData();
    void RefreshLocalSaveContainer();
    void TakeHeldRecords(CloudContainer& container);
    void AwaitCloud(eInitSaveContainerStatus status);
    bool IsAwaitingCloud() const;
    void OpenSaveContainerCompleteHandler(bool isSuccess, SavedGameRef game);
    void OpenSaveContainerConflictHandler(const SavedGameConflict& conflict);
    void ReadSaveContainerHandler(bool isSuccess, const std::string& data);
    void AttemptAutoResolution(const ContainerList& containers);
    void CompeleteInitSaveContainerWithContainer(ContainerRef saveContainer);
    void SetActiveSaveContainer(ContainerRef saveContainer);
    void OverwriteContainerMultiplayerSaveWithLocal(CloudContainer& saveContainer);
    // Writes these changes, with the stamped container if there is an active one, and sends that to the games service.
    void SaveActiveSaveContainerLocalAndCloud(SafeFolder::Changes changes);
    void SaveActiveSaveContainerToCloud(const std::string& data);

    static SaveDataController* _current;
    ProfileView _profileView;

    std::unique_ptr<SafeFolder> _files;  // where records are written
    std::filesystem::path _formerStoragePath;
    std::filesystem::path _storagePathForLoading;
    std::string _deviceId;
    CredentialStore* _credentials = nullptr;
    std::string _multiplayerFilePath = "multiplayer.dat";
    bool _isOwnServer = true;  // only its record follows the player to other devices
    bool _holdsSecret = false;  // the credential store has an entry that belongs to this profile
    bool _isSecretDue = false;  // it hasn't answered yet
    std::vector<std::string> _formerKeys;  // the latest first
    std::vector<eSaveProblem> _problems;
    bool _isWriteProblemKnown = false;

    GamesService* _games = nullptr;
    SaveConflicts _conflicts;
    ContainerRef _localSaveContainer;
    ContainerRef _activeSaveContainer;  // what saves write; none until the first init is complete
    struct CloudConflictData {
        SavedGameConflict conflict;
        ContainerRef originalObj;
        ContainerRef unmergedObj;
    };
    std::optional<CloudConflictData> _cloudConflictData;
    ContainerRef _chosenContainer;  // in the conflict that is being resolved
    static constexpr double kLongestCloudAnswer = 10;  // seconds; then the game goes on with what this device has
    double _cloudAnswerDue = 0;
    SavedGameRef _currentSaveContainerMeta;
    bool _isCloudCompared = false;  // before that, a push could replace progress that this device doesn't know
};

// What is saved of the online game.
inline MultiplayerSaveData& SavedOnline() { return SaveDataController::Get().multiplayer; }

template <class Use>
void SaveDataController::ForEach(eSaveDataType type, Use use) {
    const auto isSelected = [type](eSaveDataType flag) {
        return type == eSaveDataType::ALL || (static_cast<int>(type) & static_cast<int>(flag)) != 0;
    };
    if (isSelected(eSaveDataType::ASSET_BUNDLE)) use(assetBundle, kAssetBundleFilePath);
    if (isSelected(eSaveDataType::SETTINGS)) use(settings, kSettingsFilePath);
    if (isSelected(eSaveDataType::PLAYER)) use(player, kPlayerFilePath);
    if (isSelected(eSaveDataType::SEGMENTED_WORLD)) use(segmentedWorld, kSegmentedWorldFilePath);
    if (isSelected(eSaveDataType::TOURNAMENT)) use(tournament, kTournamentFilePath);
    if (isSelected(eSaveDataType::MULTIPLAYER)) use(multiplayer, _multiplayerFilePath.c_str());
    if (isSelected(eSaveDataType::PROMOTIONS)) use(promotions, kPromotionsFilePath);
}

void SaveDataController::ForEachIn(auto& container, auto use) {
    use(container.settings, settings, kSettingsFilePath);
    use(container.player, player, kPlayerFilePath);
    use(container.segmentedWorld, segmentedWorld, kSegmentedWorldFilePath);
    use(container.tournament, tournament, kTournamentFilePath);
    if (_isOwnServer) use(container.multiplayer, multiplayer, _multiplayerFilePath.c_str());
}

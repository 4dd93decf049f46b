/*
 * Loads, saves and repairs the records of a profile on this device, and keeps the login secret in
 * step with the credential store. The constructor rebuilds a container that is older than its
 * records; Load() then fills the held records, turning to the container or the last good copy
 * where a file is damaged. Save() hands the encoded records on as one set of changes. OnUpdate()
 * picks up write failures, late secrets and overdue cloud answers, so it has to run regularly.
 */
#include "profile/SaveDataController.h"

#include <chrono>
#include <iterator>
#include <sstream>

#include "content/RewardsDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "platform/FileWriting.h"
#include "profile/CloudContainer.h"
#include "profile/RecordCodec.h"
#include "profile/TournamentDefs.h"

namespace fs = std::filesystem;

SaveDataController* SaveDataController::_current = nullptr;

namespace {

std::string MultiplayerFile(const std::string& server) { return "multiplayer" + server + ".dat"; }

// When a file was last written, in ticks; 0 if there is none.
std::int64_t WriteTime(const fs::path& path) {
    std::error_code error;
    const auto time = fs::last_write_time(path, error);
    if (error) return 0;
    const auto sinceEpoch = std::chrono::file_clock::to_sys(time).time_since_epoch();
    // A tick is 100 nanoseconds: one second after the Unix epoch gives kUnixEpochTicks +
    // 10,000,000. The container's timestamps are compared with these values.
    return Clock::kUnixEpochTicks + std::chrono::duration_cast<std::chrono::nanoseconds>(sinceEpoch).count() / 100;
}

}  // namespace

SaveDataController::SaveDataController() { _current = this; }

SaveDataController::SaveDataController(const DataFolder& folder, std::string deviceId, CredentialStore& credentials,
                                       GamesService& games, const std::string& server)
    : _multiplayerFilePath(MultiplayerFile(server)), _isOwnServer(server.empty()) {
    _current = this;
    _files = std::make_unique<SafeFolder>(folder.path());
    _formerStoragePath = folder.former();
    _deviceId = std::move(deviceId);
    _credentials = &credentials;
    _games = &games;
    // Needs the folders set above, and must come before Load(), which would otherwise read the
    // outdated container.
    HotFixOutdatedLocalSaveContainer();
}

SaveDataController::~SaveDataController() {
    if (_current == this) _current = nullptr;
}

SaveDataController& SaveDataController::Get() { return *_current; }

void SaveDataController::Load() {
    if (!_files) return;
    _storagePathForLoading = GetNewestAppStoragePathForFile(kPlayerFilePath);
    auto container = DecodeRecord<CloudContainer>(ReadStored(kSaveContainerFilePath).value_or(""));

    SafeFolder::Changes changes;
    ForEach(eSaveDataType::ALL, [&]<class Record>(Record& held, const char* file) {
        // Stays null for a record without a slot in the container, such as the asset bundle or the
        // multiplayer record of another server.
        const std::optional<Record>* copy = nullptr;
        if (container) {
            ForEachIn(*container, [&](auto& slot, auto&, const char*) {
                if constexpr (std::is_same_v<decltype(slot), std::optional<Record>&>) copy = &slot;
            });
        }
        auto record = ReadRecord(file, copy);
        if (!record) return;
        if constexpr (std::is_same_v<Record, MultiplayerSaveData>) LoadSecret(record->secretID);
        held = std::move(*record);
        // Written back even if nothing was wrong: this brings records from the former folder, or
        // from a copy, into the current one.
        changes.push_back({file, EncodeRecord(held)});
    });
    if (container) {
        if (container->multiplayer) {
            if (_isOwnServer && _holdsSecret) container->multiplayer->secretID = multiplayer.secretID;
            multiplayer.spTutorialComplete |= container->multiplayer->spTutorialComplete;  // counts on every server
        }
        _localSaveContainer = std::make_shared<CloudContainer>(std::move(*container));
        changes.push_back({kSaveContainerFilePath, EncodeRecord(*_localSaveContainer)});
    }
    Write(std::move(changes));
    _storagePathForLoading = _files->path();  // from now on the newest is here
}

void SaveDataController::Save(eSaveDataType type) {
    if (!_files) return;
    SafeFolder::Changes changes;
    // Set for every type, since the container takes the settings along with whatever is saved.
    settings.deviceId = _deviceId;
    ForEach(type, [&]<class Record>(Record& record, const char* file) {
        if constexpr (std::is_same_v<Record, MultiplayerSaveData>) SaveSecret();
        changes.push_back({file, EncodeRecord(record)});
    });
    // The container holds neither of these two, so it needs no new timestamp and nothing goes to
    // the service.
    if (type == eSaveDataType::ASSET_BUNDLE || type == eSaveDataType::PROMOTIONS) return Write(std::move(changes));
    SaveActiveSaveContainerLocalAndCloud(std::move(changes));
}

bool SaveDataController::SaveToDisk(eSaveDataType type) {
    Save(type);
    if (!_files) return true;
    _files->Finish();
    // Finish() has waited for earlier saves too, so a failure of one of them also gives false. It
    // is taken here and so has to be reported here.
    const bool failed = _files->TakeFailure();
    if (failed) ReportWriteProblem();
    return !failed;
}

void SaveDataController::SaveTogether(const std::function<void()>& work) {
    _files ? _files->WriteTogether(work) : work();
}

// The container and the credential store are left alone. A deleted secret leaves the store with
// the next save of MULTIPLAYER, through SaveSecret().
void SaveDataController::Delete(eSaveDataType type) {
    SafeFolder::Changes changes;
    ForEach(type, [&]<class Record>(Record& record, const char* file) {
        record = Record();
        changes.push_back({file, {}});
        std::error_code ignored;
        // A former Player.dat left behind would be the newest once the current one is gone, and
        // Load() would read everything from there.
        if (!_formerStoragePath.empty()) fs::remove(_formerStoragePath / file, ignored);
    });
    Write(std::move(changes));
}

void SaveDataController::Write(SafeFolder::Changes changes) {
    if (_files && !changes.empty()) _files->Write(std::move(changes));
}

// Older builds may have kept their files elsewhere. The newer copy of one file decides for all.
fs::path SaveDataController::GetNewestAppStoragePathForFile(const std::string& filePath) {
    if (_formerStoragePath.empty()) return _files->path();
    // Writes still under way would leave the current file with an old time, or none.
    _files->Finish();
    const std::int64_t formerTime = WriteTime(_formerStoragePath / filePath);
    // Equal times go to the former folder: 500 against 500 reads there, 500 against 501 here. A
    // missing former file has time 0 and is never chosen.
    return formerTime && formerTime >= WriteTime(_files->path() / filePath) ? _formerStoragePath : _files->path();
}

std::optional<std::string> SaveDataController::ReadStored(const std::string& filePath) {
    return _storagePathForLoading == _files->path() ? _files->Read(filePath)
                                                    : SafeFolder::ReadChecked(_storagePathForLoading / filePath);
}

// A damaged file is kept aside, and its record comes from the container or from the file's last good copy. So does that
// of a file which went missing without Delete().
template <class Record>
std::optional<Record> SaveDataController::ReadRecord(const std::string& filePath, const std::optional<Record>* copy) {
    const auto bytes = ReadStored(filePath);
    auto record = DecodeRecord<Record>(bytes.value_or(""));
    if (record) return record;
    const auto lastGood = _files->ReadLastGood(filePath);
    // Neither a file nor a last good copy: the record was never saved, or was deleted. That is no
    // damage, so nothing is reported.
    if (!bytes && !lastGood) return {};
    if (copy) record = *copy;
    if (!record) record = DecodeRecord<Record>(lastGood.value_or(""));
    if (_storagePathForLoading == _files->path()) {
        _files->SetAside(filePath);
        // A last good copy that can't be read either must go too, or the next load would find it
        // without its file and report the loss again.
        if (!record) _files->SetAside(filePath + ".good");
    }
    Log::Info("Damaged, and " + std::string(record ? "restored from a copy: " : "without a copy: ") + filePath);
    const bool isCache = std::is_same_v<Record, AssetBundleSaveData> || std::is_same_v<Record, PromotionsSaveData>;
    if (!isCache) Report(record ? eSaveProblem::RESTORED : eSaveProblem::LOST);
    return record;
}

void SaveDataController::Report(eSaveProblem problem) {
    if (std::find(_problems.begin(), _problems.end(), problem) == _problems.end()) _problems.push_back(problem);
    SaveProblemEvent();
}

void SaveDataController::OnUpdate() {
    if (_files && _files->TakeFailure()) ReportWriteProblem();
    if (_isSecretDue && !_credentials->IsAsking()) LoadSecret(multiplayer.secretID);
    // Only waiting for the service is timed; a player who has to choose may take as long as they
    // like.
    if (!IsAwaitingCloud() || Engine::Get().clock.realTime < _cloudAnswerDue) return;
    CompeleteInitSaveContainerWithContainer(_chosenContainer ? _chosenContainer : _localSaveContainer);
}

void SaveDataController::ReportWriteProblem() {
    // The flag is never cleared, so the player hears of this once, not with every failed save.
    if (!std::exchange(_isWriteProblemKnown, true)) Report(eSaveProblem::NOT_WRITTEN);
}

// The store's entry is a list of keys with spaces between, the current one first: "k3 k2 k1" gives
// secretID k3 and the former keys k2 and k1. If the store gives nothing, a secret already in the
// record stays and is stored.
void SaveDataController::LoadSecret(std::optional<std::string>& secretID) {
    if (const auto stored = _credentials->Load()) {
        std::istringstream keys(*stored);
        keys >> secretID.emplace();
        _formerKeys.assign(std::istream_iterator<std::string>(keys), {});
    } else if (secretID) {
        StoreSecret(*secretID);  // an older build has left it in the file
    }
    _holdsSecret = secretID.has_value();
    _isSecretDue = !secretID && _credentials->IsAsking();
}

// Keys must not contain white space, which would split them when LoadSecret() reads the entry.
void SaveDataController::StoreSecret(std::string secret) {
    for (const std::string& former : _formerKeys) secret += ' ' + former;
    _credentials->Store(secret);
}

void SaveDataController::TakeKey(const std::string& secret) {
    static constexpr std::size_t kMostKept = 20;
    if (multiplayer.secretID) _formerKeys.insert(_formerKeys.begin(), *multiplayer.secretID);
    // At most 20 former keys stay besides the current one; the last in the list is dropped.
    if (_formerKeys.size() > kMostKept) _formerKeys.pop_back();
    multiplayer.secretID = secret;
}

// With A current and B, C kept, B becomes current and C, A are kept. Like TakeKey(), this changes
// memory only; the next save of MULTIPLAYER stores the keys.
void SaveDataController::TurnKeys() {
    if (_formerKeys.empty()) return;
    if (multiplayer.secretID) _formerKeys.push_back(*multiplayer.secretID);
    multiplayer.secretID = _formerKeys.front();
    _formerKeys.erase(_formerKeys.begin());
}

// The record of the server that is left isn't written here, so save it first. Needs a controller
// with a folder.
void SaveDataController::ChangeServer(CredentialStore& credentials, const std::string& server) {
    const bool isUnlocked = multiplayer.spTutorialComplete;  // counts on every server
    _credentials = &credentials;
    _multiplayerFilePath = MultiplayerFile(server);
    _isOwnServer = server.empty();
    // The container's multiplayer record belongs to the player's own server and must not stand in
    // for another's.
    const bool hasCopy = _isOwnServer && _localSaveContainer;
    const auto record =
        ReadRecord<MultiplayerSaveData>(_multiplayerFilePath, hasCopy ? &_localSaveContainer->multiplayer : nullptr);
    multiplayer = record.value_or(MultiplayerSaveData());
    multiplayer.spTutorialComplete |= isUnlocked;
    // LoadSecret() replaces this list only if the store has an entry; otherwise keys of the former
    // server would be kept, and later stored for this one.
    _formerKeys.clear();
    LoadSecret(multiplayer.secretID);
}

Steps SaveDataController::UnlockSecret() {
    while (_credentials->IsAsking()) co_await NextFrame();
    LoadSecret(multiplayer.secretID);
    if (multiplayer.secretID) co_return;
    _credentials->Unlock();
    while (_credentials->IsAsking()) co_await NextFrame();
    LoadSecret(multiplayer.secretID);
}

// Only signing out and deleting the account take the secret from a profile that had it. One that never came, because
// the credential store didn't answer, stays in the store.
void SaveDataController::SaveSecret() {
    if (multiplayer.secretID) StoreSecret(*multiplayer.secretID);
    else if (_holdsSecret) {
        _credentials->Remove();
        // Left in memory, the former keys would return to the store with the next StoreSecret().
        _formerKeys.clear();
    }
    _holdsSecret = multiplayer.secretID.has_value();
}

// The game may have ended after a record was written without its container: then the container is built anew.
void SaveDataController::HotFixOutdatedLocalSaveContainer() {
    _storagePathForLoading = GetNewestAppStoragePathForFile(kPlayerFilePath);
    const std::int64_t containerTime = WriteTime(_storagePathForLoading / kSaveContainerFilePath);
    if (!containerTime) return;
    auto container = GetSaveContainerFromLocalData();
    std::int64_t newest = 0;
    ForEachIn(*container, [&](auto&, auto&, const char* file) {
        newest = std::max(newest, WriteTime(_storagePathForLoading / file));
    });
    if (containerTime >= newest) return;

    auto outdated = DecodeRecord<CloudContainer>(ReadStored(kSaveContainerFilePath).value_or(""));
    ForEachIn(*container, [&]<class Record>(std::optional<Record>& slot, auto&, const char* file) {
        // The held records are still defaults here, and one would pass for a saved record if its
        // file is missing.
        slot.reset();
        const auto bytes = ReadStored(file);
        if (!bytes) return;
        slot = DecodeRecord<Record>(*bytes);
        if (slot || !outdated) return;
        ForEachIn(*outdated, [&](auto& old, auto&, const char*) {
            if constexpr (std::is_same_v<decltype(old), std::optional<Record>&>) slot = old;
        });
    });
    // Has to differ from the outdated timestamp, because equal ones pass for the same save when
    // compared with the service's copy. Newest file 900 and outdated 950 give 951; 900 and 800
    // give 900.
    container->lastModifiedTimestamp = std::max(newest, outdated ? outdated->lastModifiedTimestamp + 1 : 0);
    Write({{kSaveContainerFilePath, EncodeRecord(*container)}});
}

void SaveDataController::RunHotfixes() {
    if (HotFixTournamentMissingTickets()) Save(eSaveDataType::ALL);
}

// Events that were won before tickets existed pay them now, once.
bool SaveDataController::HotFixTournamentMissingTickets() {
    if (std::exchange(tournament.hotFixMissingTicketsResolved, true)) return false;
    const auto contains = [](const std::vector<std::string>& list, const std::string& id) {
        return std::find(list.begin(), list.end(), id) != list.end();
    };
    bool isAdded = false;
    for (const std::string& tournamentID : TournamentDefs::GetAllTournamentIDs()) {
        for (const std::string& eventID : TournamentDefs::TournamentEventIDs(tournamentID)) {
            const auto* event = TournamentDefs::GetEventData(tournamentID, eventID, false);
            if (!event || !event->isComplete) continue;
            const auto products = TournamentDefs::EventRewardProducts(eventID);
            for (const auto& reward :
                 RewardsDefs::GetProductRewardDatas(eRewardSource::TOURNAMENT, products, nullptr)) {
                if (reward->type != eRewardType::TOURNAMENT_TICKET || !reward->id) continue;
                // Tickets added in this loop count as owned too, so two events with the same
                // reward add it once.
                if (contains(player.caughtKibboies, *reward->id) || contains(tournament.ownedTickets, *reward->id))
                    continue;
                tournament.ownedTickets.push_back(*reward->id);
                isAdded = true;
            }
        }
    }
    return isAdded;
}

/*
 * Settles which saved copy the player goes on with, this device's or that of the games service,
 * and afterwards sends saves there too. InitSaveContainer() opens the service's copy; the handlers
 * compare it with the local container and choose, alone or through the player. The paths meet in
 * CompeleteInitSaveContainerWithContainer(), which writes the chosen records, loads them and
 * raises the event. initSaveContainerStatus ties the steps together: an answer that arrives in
 * another state is dropped.
 */
#include "engine/core/Engine.h"
#include "profile/CloudContainer.h"
#include "profile/RecordCodec.h"
#include "profile/SaveDataController.h"

namespace {

ContainerRef ByteDataToContainer(const std::string& data, eSaveContainerType type) {
    auto container = DecodeRecord<CloudContainer>(data);
    if (!container) return nullptr;
    container->containerType = type;
    return std::make_shared<CloudContainer>(std::move(*container));
}

// Whether there is anything in the copy that a player would miss.
bool HasProgress(const CloudContainer& container) {
    if (!container.player) return false;
    const auto& seen = container.player->storiesSeen;
    return std::find(seen.begin(), seen.end(), "GarageIntro") != seen.end();
}

}  // namespace

void SaveDataController::InitSaveContainer() {
    initSaveContainerStatus = eInitSaveContainerStatus::STARTED;
    _isCloudCompared = false;
    _chosenContainer.reset();
    _cloudConflictData.reset();
    RefreshLocalSaveContainer();
    if (!IsCloudAvailable()) return CompeleteInitSaveContainerWithContainer(_localSaveContainer);
    // The status must be set before Open(), or an answer that comes during the call would be
    // dropped.
    AwaitCloud(eInitSaveContainerStatus::OPENING);
    _games->Open(kSaveContainerFilePath,
                 Callback<const SavedGameConflict&>(this, &SaveDataController::OpenSaveContainerConflictHandler),
                 Callback<bool, SavedGameRef>(this, &SaveDataController::OpenSaveContainerCompleteHandler));
}

void SaveDataController::AwaitCloud(eInitSaveContainerStatus status) {
    initSaveContainerStatus = status;
    // Each call starts the time anew: at 50 the answer is due by 60, when OnUpdate() goes on
    // without it.
    _cloudAnswerDue = Engine::Get().clock.realTime + kLongestCloudAnswer;
}

// Answers that come too late change nothing.
bool SaveDataController::IsAwaitingCloud() const {
    return initSaveContainerStatus == eInitSaveContainerStatus::OPENING ||
           initSaveContainerStatus == eInitSaveContainerStatus::RESOLVING;
}

ContainerRef SaveDataController::GetSaveContainerFromLocalData() {
    auto container = std::make_shared<CloudContainer>();
    container->lastOpenedTimestamp = container->lastModifiedTimestamp = Engine::Get().clock.UtcTicks();
    TakeHeldRecords(*container);
    return container;
}

// The records may have changed since the container was read, by saves before the first init or by a whole run before
// another one.
void SaveDataController::RefreshLocalSaveContainer() {
    if (!_localSaveContainer) {
        _localSaveContainer = GetSaveContainerFromLocalData();
        Write({{kSaveContainerFilePath, EncodeRecord(*_localSaveContainer)}});
        return;
    }
    // The active container has the timestamp of the latest save, the local one may still have that
    // of the last load. A copy keeps the two apart, as containers are told apart by pointer.
    if (_activeSaveContainer) _localSaveContainer = std::make_shared<CloudContainer>(*_activeSaveContainer);
    _localSaveContainer->containerType = eSaveContainerType::LOCAL;
    TakeHeldRecords(*_localSaveContainer);
}

void SaveDataController::TakeHeldRecords(CloudContainer& container) {
    ForEachIn(container, [](auto& slot, auto& held, const char*) { slot = held; });
    // On another server the multiplayer slot is left as it was, and only the tutorial flag is
    // carried over.
    if (container.multiplayer) container.multiplayer->spTutorialComplete |= multiplayer.spTutorialComplete;
}

void SaveDataController::OpenSaveContainerCompleteHandler(bool isSuccess, SavedGameRef game) {
    if (!IsAwaitingCloud()) return;
    _cloudConflictData.reset();
    if (!isSuccess) return CompeleteInitSaveContainerWithContainer(_localSaveContainer);
    _currentSaveContainerMeta = game;
    _games->ReadData(game, Callback<bool, const std::string&>(this, &SaveDataController::ReadSaveContainerHandler));
}

void SaveDataController::ReadSaveContainerHandler(bool isSuccess, const std::string& data) {
    if (!IsAwaitingCloud()) return;
    if (!isSuccess) return CompeleteInitSaveContainerWithContainer(_localSaveContainer);
    // Stays false after a failed open or read, so that later saves remain on this device.
    _isCloudCompared = true;
    const ContainerRef cloud = ByteDataToContainer(data, eSaveContainerType::NON_CONFLICTING);
    const bool isResolved = initSaveContainerStatus == eInitSaveContainerStatus::RESOLVING;
    // Equal timestamps mean the same save. If the local container was chosen in a conflict, the
    // game goes on with that object, not with the copy read back.
    if (!cloud || cloud->lastModifiedTimestamp == _localSaveContainer->lastModifiedTimestamp ||
        (isResolved && _chosenContainer == _localSaveContainer)) {
        return CompeleteInitSaveContainerWithContainer(_localSaveContainer);
    }
    // After a resolved conflict the service's data is what was chosen. A device without progress
    // has nothing to ask about.
    if (isResolved || !HasProgress(*_localSaveContainer)) return CompeleteInitSaveContainerWithContainer(cloud);
    // Set before the resolution, which may complete the init at once; set afterwards it would
    // overwrite COMPLETE.
    initSaveContainerStatus = eInitSaveContainerStatus::AWAITING_CONFLICT_RESOLVE;
    AttemptAutoResolution({_localSaveContainer, cloud});
}

void SaveDataController::OpenSaveContainerConflictHandler(const SavedGameConflict& conflict) {
    if (!IsAwaitingCloud()) return;
    _cloudConflictData = {conflict, ByteDataToContainer(conflict.originalData, eSaveContainerType::ORIGINAL),
                          ByteDataToContainer(conflict.unmergedData, eSaveContainerType::UNMERGED)};
    ContainerList containers;
    for (const auto& copy : {_cloudConflictData->originalObj, _cloudConflictData->unmergedObj}) {
        if (copy) containers.push_back(copy);
    }
    const bool isReadable = !containers.empty();
    if (!isReadable || HasProgress(*_localSaveContainer)) containers.push_back(_localSaveContainer);
    const bool isEmpty = conflict.originalData.empty() && conflict.unmergedData.empty();
    // One candidate needs no question: a single readable copy, or the local one when the service's
    // data is empty on both sides.
    if (containers.size() == 1 && (isReadable || isEmpty)) return TryResolveConflicWithContainer(containers[0]);
    initSaveContainerStatus = eInitSaveContainerStatus::AWAITING_CONFLICT_RESOLVE;
    // Copies that this build can't read are replaced only if the player agrees.
    if (isReadable) AttemptAutoResolution(containers);
    else SaveContainerConflictEvent(containers);
}

void SaveDataController::AttemptAutoResolution(const ContainerList& containers) {
    const auto unchecked = _conflicts.GetUncheckedContainers(containers, _localSaveContainer->lastModifiedTimestamp);
    const auto grouped = SaveConflicts::ResolveContainersByDeviceID(unchecked);
    if (grouped.empty()) return SaveContainerConflictEvent(containers);
    if (SaveConflicts::IsEverySaveTheSame(grouped)) return TryResolveConflicWithContainer(grouped[0]);
    SaveContainerConflictEvent(grouped);
}

// Containers are told apart by pointer, so hand back one that the event gave, not a copy of it. It
// must not be null.
void SaveDataController::TryResolveConflicWithContainer(ContainerRef saveContainer) {
    if (!_cloudConflictData) return CompeleteInitSaveContainerWithContainer(saveContainer);
    if (saveContainer == _localSaveContainer) TakeHeldRecords(*saveContainer);
    // The service stores the chosen copy before it gives up the others, and then finishes the open.
    AwaitCloud(eInitSaveContainerStatus::RESOLVING);
    _chosenContainer = saveContainer;
    // A copy, because an answer during resolve() may reset _cloudConflictData.
    const CloudConflictData data = *_cloudConflictData;
    const PlayerSaveData saved = saveContainer->player.value_or(PlayerSaveData());
    // For the local container the original is named as well; the content passed is that of the
    // chosen container in each case.
    data.conflict.resolve(saveContainer == data.unmergedObj ? data.conflict.unmerged : data.conflict.original,
                          {saved.campaignGameTime, ConstructSaveDescription(saved)}, EncodeRecord(*saveContainer));
}

std::string SaveDataController::ConstructSaveDescription(const PlayerSaveData& player) {
    // Three badges and 250 coins give "Badges: 3, Plinktes: 250".
    return "Badges: " + std::to_string(player.badges.size()) + ", Plinktes: " + std::to_string(player.coins);
}

void SaveDataController::CompeleteInitSaveContainerWithContainer(ContainerRef saveContainer) {
    if (saveContainer == _localSaveContainer) TakeHeldRecords(*saveContainer);  // answers may have taken a while
    // COMPLETE comes first, since the save inside SetActiveSaveContainer() goes to the service
    // only in that state. The event comes last, when the chosen container is already active.
    initSaveContainerStatus = eInitSaveContainerStatus::COMPLETE;
    SetActiveSaveContainer(std::move(saveContainer));
    InitSaveContainerCompleteEvent();
}

void SaveDataController::SetActiveSaveContainer(ContainerRef saveContainer) {
    saveContainer->resolvedConflictTimestamps =
        _conflicts.TrimmedResolvedSaveTimestamps(saveContainer->lastModifiedTimestamp);
    // Must come before the records are written below, so that the multiplayer file gets the
    // account that is kept.
    OverwriteContainerMultiplayerSaveWithLocal(*saveContainer);
    _activeSaveContainer = saveContainer;

    SafeFolder::Changes changes;
    ForEachIn(*saveContainer, [&](auto& slot, auto&, const char* file) {
        if (slot) changes.push_back({file, EncodeRecord(*slot)});
    });
    Write(std::move(changes));
    // Brings the written files into the held records. The save below fills the container from
    // those, and without this step would undo the choice.
    Load();

    SaveActiveSaveContainerLocalAndCloud({});
}

// A device that is signed in to multiplayer stays so, whichever copy is chosen.
void SaveDataController::OverwriteContainerMultiplayerSaveWithLocal(CloudContainer& saveContainer) {
    // A chosen secret goes into the store now, since Load() takes it from there. Without one, a
    // local record with a secret wins, and also one with a name while the store is locked, because
    // its secret may be there unread.
    const auto& chosen = saveContainer.multiplayer;
    const auto& local = _localSaveContainer->multiplayer;
    if (chosen && chosen->secretID) StoreSecret(*chosen->secretID);  // name and secret stay a pair
    else if (local && (local->secretID || (local->username && IsSecretLocked()))) saveContainer.multiplayer = local;
}

void SaveDataController::SaveActiveSaveContainerLocalAndCloud(SafeFolder::Changes changes) {
    // Before the first init the container isn't touched; RefreshLocalSaveContainer() takes the
    // records in later.
    if (!_activeSaveContainer) return Write(std::move(changes));
    // Never back, even if the clock was ahead and has been put right: the newest save must look newest.
    std::int64_t& modified = _activeSaveContainer->lastModifiedTimestamp;
    // A clock at 900 after a save at 950 gives 951; a clock at 960 gives 960.
    modified = std::max(Engine::Get().clock.UtcTicks(), modified + 1);
    TakeHeldRecords(*_activeSaveContainer);
    const std::string data = EncodeRecord(*_activeSaveContainer);
    changes.push_back({kSaveContainerFilePath, data});
    Write(std::move(changes));
    const bool isChosen = _isCloudCompared && initSaveContainerStatus == eInitSaveContainerStatus::COMPLETE;
    if (IsCloudAvailable() && isChosen) SaveActiveSaveContainerToCloud(data);
}

// What fails here is sent with the next save.
void SaveDataController::SaveActiveSaveContainerToCloud(const std::string& data) {
    const SavedGameUpdate update{player.campaignGameTime, ConstructSaveDescription(player)};
    // Captured by value: the open below may answer after the player's record has changed again.
    const auto commit = [=, this](SavedGameRef game) { _games->Commit(game, update, data, [](bool) {}); };
    if (_currentSaveContainerMeta && _currentSaveContainerMeta->isOpen) return commit(_currentSaveContainerMeta);
    const auto commitOpened = [=, this](bool isOpen, SavedGameRef game) {
        if (!isOpen) return;
        _currentSaveContainerMeta = game;
        commit(game);
    };
    _games->OpenCurrent(kSaveContainerFilePath, Callback<bool, SavedGameRef>(this, commitOpened));
}

void SaveDataController::DeleteCloudFile(const std::string& filename) {
    if (!IsCloudAvailable()) return;
    // Captures the service instead of the controller, so that the answer needs only the service,
    // which lives longer.
    _games->OpenCurrent(filename, [games = _games](bool isSuccess, SavedGameRef game) {
        if (isSuccess) games->Delete(std::move(game));
    });
}

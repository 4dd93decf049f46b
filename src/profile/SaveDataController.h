#pragma once

#include "profile/PlayerSaveData.h"
#include "profile/ProfileView.h"
#include "profile/TournamentSaveData.h"

// Which records to save; several can be joined with |.
enum class eSaveDataType {
    NONE = 0,
    ALL = 2,
    ASSET_BUNDLE = 4,
    SETTINGS = 8,
    PLAYER = 16,
    SEGMENTED_WORLD = 32,
    TOURNAMENT = 64,
    MULTIPLAYER = 128,
    PROMOTIONS = 256,
    LOCAL_CLOUD = 512,
};
constexpr eSaveDataType operator|(eSaveDataType a, eSaveDataType b) {
    return static_cast<eSaveDataType>(static_cast<int>(a) | static_cast<int>(b));
}

// Holds everything that lasts from one run to the next. Whoever changes a record saves it right afterwards.
class SaveDataController {
public:
    SaveDataController();
    virtual ~SaveDataController();
    SaveDataController(const SaveDataController&) = delete;
    SaveDataController& operator=(const SaveDataController&) = delete;

    PlayerSaveData player;
    TournamentSaveData tournament;

    virtual void Save(eSaveDataType flags) {}
    virtual void Delete(eSaveDataType flags) {}

    // The one of the running game.
    static SaveDataController& Get();

private:
    static SaveDataController* current_;
    ProfileView profileView_;
};

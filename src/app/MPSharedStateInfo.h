#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "app/KibboListInfo.h"
#include "app/StateInfo.h"
#include "content/ItemCounts.h"
#include "content/RewardData.h"
#include "content/Surroundings.h"
#include "engine/core/Slot.h"

enum class eNetSessionDisconnectType : std::int32_t;
class MPBattleOpponent;
struct MPAttacksToLearnData;
struct MPBattleTurnOpponentData;
struct MPBramblevoxFTUEInfo;
struct MPFriendData;
struct MPGutterGladeFTUEInfo;
struct MPOpponentKibboData;
struct MPPlayerXpData;
struct MPRewardData;
struct MPVideoRewardData;
struct PlayerUseItemResponse;

// The arguments of the online screens, used like those of the campaign in SharedStatInfo.

using MPKibbo = std::shared_ptr<MPOpponentKibboData>;

struct MPServerMessageInfo : StateInfo {
    explicit MPServerMessageInfo(std::string nextState)
        : StateInfo(eStateOrigin::NONE), nextState(std::move(nextState)) {}
    std::string nextState;  // opened after the server's message
};

// For sign-in and registration.
struct MPEntranceInfo {
    eNetSessionDisconnectType disconnectType{};  // why the last session ended
    bool returnToSinglePlayer = false;           // the player came from the campaign
};

struct MPRegistrationInfo : StateInfo {
    explicit MPRegistrationInfo(std::string username) : StateInfo(eStateOrigin::NONE), username(std::move(username)) {}
    std::string username;
};

struct MPBattleInfo : StateInfo {
    MPBattleInfo(std::string battleType, std::shared_ptr<MPBattleOpponent> player,
                 std::shared_ptr<MPBattleOpponent> enemy, std::string backgroundId)
        : StateInfo(eStateOrigin::NONE), battleType(std::move(battleType)), backgroundId(std::move(backgroundId)),
          player(std::move(player)), enemy(std::move(enemy)) {}
    std::string battleType;  // the server's code: "PvA" is an arena battle
    std::string backgroundId;
    std::shared_ptr<MPBattleOpponent> player, enemy;
    int cumulativeDamageToPlayer = 0, cumulativeDamageToOpponent = 0;
    int playerKibboSwaps = 0, opponentKibboSwaps = 0;
    std::string lastLine;  // of the battle's text box, for the screens that follow
};

enum class eUseItemError : std::int32_t { UNKOWN, FAILED, INVALID_RESPONSE, NONE };

struct MPPartyInfo : StateInfo {
    using StateInfo::StateInfo;
    MPKibbo battleOutKibboData, selectedKibboData;
    std::string selectedItemId;
    bool forceSwitch = false;
    // How using an item went. With no response, NONE means that there is no answer yet.
    eUseItemError serverError = eUseItemError::NONE;
    std::shared_ptr<PlayerUseItemResponse> serverResponse;
};

struct MPKibbodexInfo : StateInfo {
    using StateInfo::StateInfo;
    std::string lastSelectedKibboId;
};

struct MPKibbodexEntryInfo : StateInfo {
    using StateInfo::StateInfo;
    std::string selectedKibboId;
    KibboVariant mod = KibboVariant::Normal;
};

struct MPKibboStatsInfo : StateInfo {
    using StateInfo::StateInfo;
    MPKibbo kibboData;
    bool allowRelease = false, allowLock = false;
};

struct MPBagInfo : StateInfo {
    using StateInfo::StateInfo;
    ItemCounts items;
    std::string selectedItemId;
    MPKibbo selectedKibboData;
};

enum class eMPRewardConfirmation : std::int32_t { NONE, WAITING, SUCCESS, FAIL };

// Rewards, attacks to learn and experience come on their own or with the last turn of a battle.
struct MPRewardInfo : StateInfo {
    MPRewardInfo(eStateOrigin origin, RewardList rewards, std::string gachaProductId, eMPRewardConfirmation confirmation)
        : StateInfo(origin), rewardDatas(std::move(rewards)), gachaProductId(std::move(gachaProductId)),
          confirmation(confirmation) {}
    MPRewardInfo(eStateOrigin origin, std::shared_ptr<MPBattleTurnOpponentData> battlePlayerData,
                 RewardList rewardsOfBattle)
        : StateInfo(origin),
          rewardDatas(std::move(rewardsOfBattle)),
          confirmation(eMPRewardConfirmation::SUCCESS),
          battlePlayerData(std::move(battlePlayerData)) {}
    RewardList rewardDatas;
    std::string gachaProductId;
    eMPRewardConfirmation confirmation;
    std::optional<std::string> takenBy = {};  // FAIL, as somebody else was quicker; empty if nobody knows who
    std::shared_ptr<MPBattleTurnOpponentData> battlePlayerData;
    bool fromPlayerLevelState = false;
    std::function<void()> onContinuePressed;
};

struct MPLearnAttacksInfo : StateInfo {
    using StateInfo::StateInfo;
    std::string backgroundId;
    std::shared_ptr<MPAttacksToLearnData> attacksToLearnData;
    std::shared_ptr<MPBattleTurnOpponentData> battlePlayerData;
};

struct MPPlayerLevelInfo : StateInfo {
    using StateInfo::StateInfo;
    std::string backgroundId;
    std::shared_ptr<MPPlayerXpData> playerXpData;
    std::shared_ptr<MPBattleTurnOpponentData> battlePlayerData;
};

struct MPWorldInfo {
    std::string worldId;
    bool isRevive = false, blackedOutAnimationPlayed = false, multiplierReset = false;
    bool lostToRaidBoss = false, foughtRaidBoss = false;
    bool foughtInArena = false;  // and hasn't seen there yet what came of it
    bool hasWonShiny = false;  // in a battle that is over: the world may explain such Kibbos
    std::string lastBattleType;
    eBattleOutcomeType lastBattleOutcome = eBattleOutcomeType::NONE;
};

struct MPKibboListInfo : KibboListInfo {
    std::vector<MPKibbo> selectedKibboDatas;
};

struct MPStorageDecksInfo : MPKibboListInfo {
    int editDeckIndex = -1;
};

struct MPTradeInfo : MPKibboListInfo {
    std::string limitToID;
    KibboVariant limitToVariant = KibboVariant::Normal;
    void SetLimitedData(std::string id, KibboVariant variant) {
        limitToID = std::move(id);
        limitToVariant = variant;
    }
};

struct MPLabsInfo : StateInfo {
    using StateInfo::StateInfo;
    MPKibbo selectedKibboData;
};

struct MPFriendsInfo : StateInfo {
    using StateInfo::StateInfo;
    bool hasDataLoaded = false, isFirstDataLoad = true;
    std::shared_ptr<MPFriendData> selectedFriendData;
};

struct MPWorldMapInfo : StateInfo {
    using StateInfo::StateInfo;
    std::string worldId;
};

struct MPVideoRewardGlimmetInfo : StateInfo {
    using StateInfo::StateInfo;
    std::shared_ptr<MPVideoRewardData> data;
};

// For the screen of the raid. It stays, as the screen is opened from many places.
struct MPRaidBossInfo {
    bool showPendingResults = false;  // of a raid that is over, not the one that runs
    bool openedPostBattle = false;
    std::string seenFall;  // the raid whose boss the player has seen fall
};

struct MPKibboCompareInfo {
    MPKibbo kibboA, kibboB;
};

// From where the player came to the arena.
enum class eAmplitudeArenaModeOpenSource : std::int32_t { NONE, KIBBO_PAD, DEEP_LINK, ENVIRONMENT };
struct MPArenaInfo {
    eAmplitudeArenaModeOpenSource source{};
    bool cameFromBattle = false;  // one of the arena's own
};

class MPSharedStateInfo {
public:
    static inline Slot<MPServerMessageInfo> serverMessage;
    static inline Slot<MPEntranceInfo> entranceInfo;
    static inline Slot<MPRegistrationInfo> registrationInfo;
    static inline Slot<MPBattleInfo> battleInfo;
    static inline Slot<MPBattleInfo> lastBattleInfo;  // for the world after a battle
    static inline Slot<MPPartyInfo> partyInfo;
    static inline Slot<MPKibbodexInfo> kibbodexInfo;
    static inline Slot<MPKibbodexEntryInfo> kibbodexEntryInfo;
    static inline Slot<MPKibboStatsInfo> kibboStatsInfo;
    static inline Slot<MPBagInfo> bagInfo;
    static inline Slot<MPRewardInfo> rewardInfo;
    static inline Slot<MPWorldInfo> worldInfo;
    static inline Slot<MPStorageDecksInfo> storageDecksInfo;
    static inline Slot<MPLearnAttacksInfo> learnAttacksInfo;
    static inline Slot<MPPlayerLevelInfo> playerLevelInfo;
    static inline Slot<MPLabsInfo> labsInfo;
    static inline Slot<MPFriendsInfo> friendInfo;
    static inline Slot<MPWorldMapInfo> worldMapInfo;
    static inline Slot<MPVideoRewardGlimmetInfo> videoRewardGlimmetInfo;
    static inline Slot<MPKibboCompareInfo> kibboCompareInfo;
    static inline Slot<MPTradeInfo> tradeInfo;
    static inline Slot<MPArenaInfo> arenaInfo;  // for the next opening of its screen
    static inline Slot<MPGutterGladeFTUEInfo> MPGutterGladeFtueInfo;
    static inline Slot<MPBramblevoxFTUEInfo> MPBramblevoxFtueInfo;
    static inline MPRaidBossInfo raidBossInfo;

    // Before a world opens. How far the dimensions' stories are stays, unless another account plays.
    static void SetUp();

    // For a change of game mode. The last battle, the last comparison, the trade's list
    // and the dimensions' stories stay.
    static void ResetAll(bool excludeWorld);
};

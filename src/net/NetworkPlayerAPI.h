#pragma once

#include <memory>

#include "content/StorageSlots.h"
#include "content/multiplayer/MPPlayerData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/Slot.h"
#include "net/INetworkSession.h"
#include "net/wire/Account.h"
#include "net/wire/Collection.h"
#include "net/wire/Shops.h"

class NetworkHTTP;
class NetworkSessionAPI;
enum class eUseItemError : std::int32_t;

// Parts of the player's details; several can be joined with |.
enum class ePlayerDataParams {
    TAGS = 1,
    AVATARS = 2,
    CURRENCY = 4,
    KIBBOIES = 8,
    KIBBO_ATTACKS = 16,
    DECKS = 32,
    KIBBODEX = 64,
    ITEMS = 128,
    CHALLENGE = 256,
    KIBBO_SLOTS = 512,
    SHINY_POTION = 1024,
    ALL = 2047,
    POST_BATTLE = CURRENCY | KIBBOIES | KIBBO_ATTACKS | DECKS | ITEMS | SHINY_POTION,
    DONATED_KIBBO = KIBBOIES | KIBBO_ATTACKS | DECKS | KIBBODEX,
};
constexpr ePlayerDataParams operator|(ePlayerDataParams a, ePlayerDataParams b) {
    return static_cast<ePlayerDataParams>(static_cast<int>(a) | static_cast<int>(b));
}

enum class eRegisterFailedError {
    UNKOWN,
    NO_RESPONSE,
    INVALID_RESPONSE,
    USERNAME_INVALID,
    USERNAME_CHARACTERS,
    USERNAME_LENGTH,
    USERNAME_DUPLICATE,
    USERNAME_PROFANITY,
    PLAYER_AVATAR_IDS_INVALID,
    KIBBO_IDS_INVALID,
    KIBBO_IDS_LENGTH,
    CLIENT_VERSION_UNSUPPORTED,
    FAILED,
    NONE,
};
enum class eGetPlayerDataError {
    UNKOWN,
    NO_RESPONSE,
    INVALID_RESPONSE,
    SESSION_ID_INVALID,
    SESSION_NOT_FOUND,
    INCLUDE_INVALID,
    FAILED,
    NONE,
};
enum class eMigrateSPAvatarsError { UNKOWN, PLAYER_AVATAR_IDS_INVALID, PLAYER_AVATAR_IDS_LENGTH, FAILED, NONE };
enum class eBuyAvatarError {
    UNKOWN,
    PLAYER_AVATAR_ID_INVALID,
    INSUFFICIENT_COINS,
    INSUFFICIENT_COUPONS,
    INVALID_PLAYER_AVATAR,
    FAILED,
    INVALID_RESPONSE,
    NONE,
};
enum class eUseAvatarError { UNKOWN, PLAYER_AVATAR_ID_INVALID, PLAYER_AVATAR_NOT_OWNED, FAILED, NONE };
enum class eHealActiveKibboDeckError { UNKOWN, FAILED, NONE };
enum class ePurchaseDimensionError { UNKNOWN, NOT_ENOUGH_COUPONS, PLAYER_ALREADY_OWNS_DIMENSION, NONE };
enum class eUseShinyPotionError {
    UNKNOWN,
    NOT_ENOUGH_SHINY_POTIONS,
    ALREADY_ACTIVE_SHINY_POTION,
    SHINY_POTIONS_IN_MAINTENANCE_MODE,
    INVALID_RESPONSE,
    NONE,
};
enum class eBuyItemError {
    UNKOWN,
    ITEM_ID_INVALID,
    INSUFFICIENT_COINS,
    INSUFFICIENT_COUPONS,
    ITEM_LIMIT,
    PLAYER_LEVEL,
    ITEM_INVALID,
    FAILED,
    INVALID_RESPONSE,
    NONE,
};
enum class eCraftRecipeError {
    UNKOWN,
    RECIPE_ID_INVALID,
    RECIPE_ITEM_NOT_OWNED,
    RECIPE_ITEM_RESULT_LIMIT,
    FAILED,
    INVALID_RESPONSE,
    NONE,
};
enum class eGetChallengesError { UNKOWN, SESSION_ID_INVALID, FAILED, NONE };
enum class eClaimChallengeError { UNKOWN, SESSION_ID_INVALID, FAILED, INVALID_RESPONSE, NONE };
enum class eDispenseFTUEItemError { UNKOWN, FAILED, ITEM_ALREADY_OWNED, NONE };
enum class ePurchaseDeckError {
    UNKOWN,
    MAX_DECK_SLOTS,
    NOT_ENOUGH_COUPONS,
    FAILED,
    ALREADY_COMPLETED_FTUE,
    NOT_ENOUGH_ITEMS,
    INVALID_RESPONSE,
    NONE,
};
enum class eEditDeckError { UNKOWN, DECK_ID_INVALID, OWNED_KIBBO_IDS_INVALID, OWNED_KIBBO_IDS_LENGTH, FAILED, NONE };
enum class eSetActiveDeckError { UNKOWN, DECK_ID_INVALID, FAILED, NONE };
enum class eEditAttacksError { UNKOWN, OWNED_KIBBOIES_INVALID, KIBBO_LABS_INVALID, FAILED, NONE };
enum class eReleaseKibboError { UNKOWN, OWNED_KIBBO_ID_INVALID, FAILED, INVALID_RESPONSE, NONE };
enum class eAbsorbKibbosError {
    UNKOWN,
    SESSION_ID_INVALID,
    OWNED_KIBBO_ID_INVALID,
    ABSORB_OWNED_KIBBO_IDS_INVALID,
    ABSORB_NO_EVOLUTION,
    ABSORB_TOO_MANY,
    ABSORB_INVALID_KIBBO,
    FAILED,
    INVALID_RESPONSE,
    NONE,
};

// The player who is signed in. Callbacks hear of the outcome when everything it changes is changed.
class NetworkPlayerAPI : public Component, public INetworkConnected, public INetworkDisconnected {
public:
    explicit NetworkPlayerAPI(NetworkHTTP& http) : _http(http) {}

    Slot<MPPlayerData> data;  // null before the server has told it, and after the session
    DeckSlots deckSlotData;
    KibboSlots kibboSlotsData;

    Event<> KibboiesChangedEvent;  // the player's Kibbos or decks
    Event<> AvatarChangedEvent;
    Event<> DetailsEvent;  // the server has told of the player
    Event<int> VideoRewardReceivedEvent;  // coins received
    Event<std::string, RewardList> VideoRewardGlimmetReceivedEvent;  // the offer's id
    Event<> ChallengeCompleteEvent;
    Event<eGetChallengesError> GetChallengeEvent;
    Event<const PlayerUseItemResponse*, eUseItemError> UseItemEvent;  // without a reply for a failure

    // ---- The account

    bool IsRegistered() const;
    // Opens an account under that name and keeps its secret. The campaign's avatars go along.
    void Register(const std::string& username, const std::string& playerAvatarID,
                  Callback<eRegisterFailedError> callback);
    void GetDetails(ePlayerDataParams flags, Callback<eGetPlayerDataError> callback = {});

    // ---- Avatars

    // The player's in the campaign that the server doesn't know yet.
    std::vector<std::string> GetSPAvatarsToMigrate() const;
    void MigrateSPAvatars(Callback<eMigrateSPAvatarsError> callback = {});
    void MigrateAvatars(const std::vector<std::string>& avatars, Callback<eMigrateSPAvatarsError> callback = {});
    void BuyAvatar(const std::string& avatarId, Callback<eBuyAvatarError> callback = {});
    void UseAvatar(const std::string& avatarId, Callback<eUseAvatarError> callback = {});

    // ---- Items, shops and challenges (NetworkPlayerShops.cpp)

    // Attacks that the server has offered, until the player has decided: the game may end in between. None: decided.
    static void RememberLessons(std::optional<std::string> told);
    // The server has told how many of an item the player has now.
    void Hold(const OwnedItem& item);
    void UseItem(const std::string& kibboNetId, const std::string& itemId);
    void UseGeneralItem(const std::string& itemId);
    void UseShinyPotion(Callback<eUseShinyPotionError> callback = {});
    void BuyItem(const std::string& itemId, Callback<eBuyItemError> callback = {});
    // The reward is null for a failure, here and below.
    void CraftRecipe(const std::string& recipeId, Callback<std::shared_ptr<MPRewardData>, eCraftRecipeError> callback);
    void GetChallenges();
    void ClaimChallenge(const std::string& challengeId,
                        Callback<std::shared_ptr<MPRewardData>, eClaimChallengeError> callback);
    // The player doesn't want to watch an advert.
    void PassVideoReward(const std::string& incentiveId);
    // Whether the television still pays today.
    void CheckPaidAdverts(Callback<bool> callback);
    // An advert was watched to its end; the server checks it, and pushes what it pays.
    void AdvertWatched(const ::AdvertWatched& advert);
    void ClearVideoRewardEvent() { VideoRewardReceivedEvent.Clear(); }

    // What the dimensions' first quests hand out, ready to be shown by the reward screen. They answer whether it worked.
    void CheckIfDimensionFTUERewardsDispensed(int dimensionId, Callback<bool, bool> callback);  // worked, dispensed
    void DispenseFTUERewards(int dimensionId, eRewardSource source, Callback<bool> callback);
    void DispenseFtueItem(const std::string& itemId, eRewardSource source, Callback<bool> callback);

    // ---- Being there

    void HealActiveKibboDeck(Callback<eHealActiveKibboDeckError> callback = {});
    void SetState(eMPOpponentState state);
    bool isInWorld() const { return _state == eMPOpponentState::WORLD; }
    void GetOwnedDimensions(Callback<ePurchaseDimensionError> callback = {});
    void PurchaseDimension(int dimensionToBuy, Callback<ePurchaseDimensionError> callback = {});

    // ---- The collection, in NetworkPlayerCollection.cpp

    void DeckSlotConfigs();
    void KibboSlotConfigs();
    void PurchaseDeckSlot(Callback<ePurchaseDeckError> callback = {});
    void PurchaseKibboSlot(Callback<ePurchaseDeckError> callback = {});
    void CompleteKibboSlotFTUE(Callback<ePurchaseDeckError> callback = {});
    void EditDeck(int deckId, const std::vector<std::string>& kibboNetIds, Callback<eEditDeckError> callback = {});
    void SetActiveDeck(int deckIndex, Callback<eSetActiveDeckError> callback = {});
    void LockKibbo(const std::string& kibboNetId, bool isLocked, Callback<eReleaseKibboError> callback = {});
    // Asks whether they could go.
    void AttemptReleaseKibbos(const std::vector<std::string>& kibboNetIds, Callback<eReleaseKibboError> callback);
    void ReleaseKibbos(const std::vector<std::string>& kibboNetIds, Callback<eReleaseKibboError> callback = {});
    // The attacks of Kibbos by their net ids.
    void EditKibboAttacks(const std::map<std::string, MPAttackSlots>& newAttacks, bool isInKibboLabs,
                          Callback<eEditAttacksError> callback = {});
    // Hears of the Kibbo that came out, and whether it is a new one.
    void AbsorbKibboies(const std::string& evolveKibboNetId, const std::vector<std::string>& absorbKibboNetIds,
                        Callback<eAbsorbKibbosError, std::shared_ptr<MPOpponentKibboData>, bool> callback = {});

    void Connected() override;
    void Disconnected() override;
    void OnCreate() override;

private:
    static constexpr int kDimensions = 7;

    Steps Register(::Register request, Callback<eRegisterFailedError> callback);
    void TakeDecks(const DecksResponse& decks);
    void KibboiesRewardedHandler() { KibboiesChangedEvent(); }
    // A look that the player owns online can be worn there as well.
    void GiveAvatarsToCampaign();
    void VideoRewardHandler(const VideoRewardReceivedResponse& reward);
    void VideoRewardGlimmetHandler(const VideoRewardGlimmetReceivedResponse& reward);
    void ChallengeCompleteHandler();
    void ShinyPotionExpiredHandler();
    void TakeDetails(const Json::Value& details);
    void Wear(const std::string& avatarId);
    void ItemUsedHandler(eUseItemError error, const PlayerUseItemResponse* reply);
    void SetShinyPotion(double end);

    NetworkHTTP& _http;
    NetworkSessionAPI* _session = nullptr;
    eMPOpponentState _state = eMPOpponentState::WORLD;  // as the server knows it, or will in a moment
};

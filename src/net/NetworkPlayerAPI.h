#pragma once

#include <memory>

#include "content/multiplayer/MPPlayerData.h"
#include "content/multiplayer/MPSlotsData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "net/INetworkSession.h"
#include "net/wire/Account.h"
#include "net/wire/Collection.h"

class NetworkHTTP;
class NetworkSessionAPI;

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
    NONE,
};
enum class eUseAvatarError { UNKOWN, PLAYER_AVATAR_ID_INVALID, PLAYER_AVATAR_NOT_OWNED, FAILED, NONE };
enum class eHealActiveKibboDeckError { UNKOWN, FAILED, NONE };
enum class ePurchaseDimensionError { UNKNOWN, NOT_ENOUGH_COUPONS, PLAYER_ALREADY_OWNS_DIMENSION, NONE };
enum class ePurchaseDeckError {
    UNKOWN,
    MAX_DECK_SLOTS,
    NOT_ENOUGH_COUPONS,
    FAILED,
    ALREADY_COMPLETED_FTUE,
    NOT_ENOUGH_ITEMS,
    NONE,
};
enum class eEditDeckError { UNKOWN, DECK_ID_INVALID, OWNED_KIBBO_IDS_INVALID, OWNED_KIBBO_IDS_LENGTH, FAILED, NONE };
enum class eSetActiveDeckError { UNKOWN, DECK_ID_INVALID, FAILED, NONE };
enum class eEditAttacksError { UNKOWN, OWNED_KIBBOIES_INVALID, KIBBO_LABS_INVALID, FAILED, NONE };
enum class eReleaseKibboError { UNKOWN, OWNED_KIBBO_ID_INVALID, FAILED, NONE };
enum class eAbsorbKibbosError {
    UNKOWN,
    SESSION_ID_INVALID,
    OWNED_KIBBO_ID_INVALID,
    ABSORB_OWNED_KIBBO_IDS_INVALID,
    ABSORB_NO_EVOLUTION,
    ABSORB_TOO_MANY,
    ABSORB_INVALID_KIBBO,
    FAILED,
    NONE,
};

// The player who is signed in. Callbacks hear of the outcome when everything it changes is changed.
class NetworkPlayerAPI : public Component, public INetworkConnected, public INetworkDisconnected {
public:
    explicit NetworkPlayerAPI(NetworkHTTP& http) : _http(http) {}

    std::shared_ptr<MPPlayerData> data;  // null before the server has told it, and after the session
    MPDeckSlotData deckSlotData;
    MPKibboSlotsData kibboSlotsData;

    Event<> KibboiesChangedEvent;  // the player's Kibbos or decks
    Event<> AvatarChangedEvent;
    Event<> DetailsReceivedEvent;  // who the player is at the server is known now
    Event<int> VideoRewardReceivedEvent;  // coins received
    Event<std::string, RewardList> VideoRewardGlimmetReceivedEvent;  // the offer's id
    Event<> ChallengeCompleteEvent;

    // ---- The account

    bool IsRegistered() const;
    // Opens an account under that name and keeps its secret. The campaign's avatars go along.
    void Register(const std::string& username, const std::string& playerAvatarID,
                  Callback<eRegisterFailedError> callback);
    void GetDetails(ePlayerDataParams flags, Callback<eGetPlayerDataError> callback = {});

    // ---- Avatars

    // Those bought in the campaign that the server doesn't know yet.
    std::vector<std::string> GetSPAvatarsToMigrate() const;
    void MigrateSPAvatars(Callback<eMigrateSPAvatarsError> callback = {});
    void BuyAvatar(const std::string& avatarId, Callback<eBuyAvatarError> callback = {});
    void UseAvatar(const std::string& avatarId, Callback<eUseAvatarError> callback = {});
    void UpdatedAvatar() { AvatarChangedEvent(); }

    // ---- Being there

    void HealActiveKibboDeck(Callback<eHealActiveKibboDeckError> callback = {});
    void SetState(eMPOpponentState state);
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
    void RequestSlotConfigs();
    void TakeDecks(const DecksResponse& decks);
    void KibboiesRewardedHandler() { KibboiesChangedEvent(); }
    void VideoRewardHandler(const VideoRewardReceivedResponse& reward);
    void VideoRewardGlimmetHandler(const VideoRewardGlimmetReceivedResponse& reward);
    void ChallengeCompleteHandler();
    void ShinyPotionExpiredHandler();
    bool TakeDetails(const Json::Value& details);
    void Wear(const std::string& avatarId);

    NetworkHTTP& _http;
    NetworkSessionAPI* _session = nullptr;
};

#pragma once

#include <functional>
#include <string>

#include "content/GachaData.h"
#include "content/multiplayer/MPRewardData.h"
#include "content/multiplayer/MPServerMessageData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/render/Sprite.h"
#include "profile/PromotionsSaveData.h"
#include "profile/SettingsSaveData.h"

class NetworkHTTP;
struct IAPProductData;
struct StorePurchase;

enum class eConsentError { UNKOWN, FAILED, NONE };
enum class eServerAssetBundleManifestError { UNKOWN, NO_RESPONSE, INVALID_RESPONSE, NONE };
enum class eServerMessageError { UNKOWN, NO_RESPONSE, INVALID_RESPONSE, NONE };
enum class eRequestAccountDeletionError { UNKNOWN, PLAYER_ID_IS_NULL_OR_EMPTY, NONE };
enum class eBasicError { UNKOWN, NONE };
enum class eLoadImageError { UNKOWN, NO_RESPONSE, FAILED, NONE };
enum class ePullMultiplayerGachaError { UNKOWN, INSUFFICIENT_COUPONS, FAILED, INVALID_RESPONSE, NONE };
enum class eValidateIAPPurchaseError {
    UNKOWN,
    SECRET_INVALID,
    PLATFORM_INVALID,
    RECEIPT_INVALID,
    IAP_TRANSACTION_ALREADY_APPLIED,
    IAP_PRODUCT_NOT_FOUND,
    IAP_SERVICE_UNAVAILABLE,
    IAP_RECEIPT_INVALID,
    FAILED,
    NONE,
};
using ImageCallback = Callback<std::shared_ptr<const Sprite>, eLoadImageError>;

// Calls to the servers that belong to no single area of multiplayer; most are made outside a session.
class NetworkGeneralAPI : public Component {
public:
    explicit NetworkGeneralAPI(NetworkHTTP& http) : _http(http) {}

    // Whether a privacy law applies to the player. Each is asked of the server once; without a server, none does.
    void IsConsentRequired(eConsentCheckType consentCheckType, std::function<void(eConsentError, bool)> callback = {});
    void GetServerAssetBundleManifest(const std::string& directory,
                                      std::function<void(std::string, eServerAssetBundleManifestError)> callback);

    // What there is to say to everybody who wants to play online; the record is there for NONE alone.
    void GetServerMessage(Callback<std::optional<MPServerMessageData>, eServerMessageError> callback);

    // Deletes the multiplayer account at the server.
    void InAppDeletionRequestDeletion(Callback<eRequestAccountDeletionError> callback);
    // Learns how long the server must keep some of its data.
    void InAppDeletionGetAmountOfTimeUserDataStoredForDays(std::function<void(eBasicError)> callback = {});

    // What the campaign's capsule machines hold; nothing if that can't be learnt. A catalogue that can be used is kept.
    void LoadCampaignGachaInfo(Callback<std::optional<GachaData>> callback);
    // The same for the machines of the online worlds.
    void LoadMultiplayerGachaInfo(Callback<std::optional<GachaData>> callback);
    // Buys a capsule. The player has all that was in it when the callback hears of it.
    void PurchaseMultiplayerGacha(const std::string& productId, Callback<RewardList, ePullMultiplayerGachaError> callback);

    // ---- The store (NetworkGeneralStore.cpp)

    // The picture of a product: from where its table says, or one of the game's own.
    void LoadIAPImage(const IAPProductData& productData, ImageCallback callback);
    // What stands above the capsule machines of the present game mode: the picture in the player's language from that
    // folder. It is kept for the next time.
    void LoadGachaPromoHeroImage(const std::string& directory, ImageCallback callback);
    // A picture that is kept for the next time as long as its address stays. After a failure it is a white one.
    void LoadGenericImageAndCache(const std::string& fullURL, const std::string& cacheKey, ImageCallback callback);
    // Learns which products to offer; answers whether that is known now. Without a server the tables say it.
    void UpdateDisplayedProducts(std::function<void(bool)> onUpdate);
    // Lets the server check a purchase for multiplayer and give what it contains.
    void ValidateIAPPurchase(const StorePurchase& purchase,
                             std::function<void(RewardList, eValidateIAPPurchaseError)> callback);

private:
    Steps DeleteAccountAtServer(Callback<eRequestAccountDeletionError> callback);
    // What was kept, if it is from this address, or else a fresh picture, to be kept; if there is none, `otherwise`.
    Steps LoadImage(CachedImage kept, std::string url, float timeout, std::shared_ptr<const Sprite> otherwise,
                    std::function<void(CachedImage)> keep, ImageCallback callback);
    void LoadCachedImage(ImageCache& cache, const std::string& key, const std::string& url, float timeout,
                         std::shared_ptr<const Sprite> otherwise, ImageCallback callback);
    Steps Decode(std::string bytes, std::shared_ptr<const Sprite>* into);

    NetworkHTTP& _http;
};

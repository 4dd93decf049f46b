/*
 * Brings pictures for the shop and the capsule machines, and asks the server which products to
 * offer and whether a purchase counts. The picture loaders choose an address, a place to keep the
 * picture and a substitute, then go through LoadImage: kept bytes first, else a download, decoded
 * on another thread, stored and handed over. Kept pictures sit in the promotions record of
 * SaveDataController, which has to outlive the running coroutines.
 */
#include <chrono>
#include <future>

#include "app/AssetBundleController.h"
#include "content/IAPDefs.h"
#include "engine/core/Format.h"
#include "net/NetworkDefs.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkSessionAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/wire/Shops.h"
#include "platform/StoreService.h"
#include "profile/SaveDataController.h"

// A record that has grown too large can't be read again, and promotions come and go. Pictures that had to make room come
// again when they are asked for.
static constexpr std::size_t kRoomForPictures = 4 << 20;

// Drops the old entry first so that it isn't counted, then empties the whole cache if the sum
// passes 4 MiB. With 3 MiB held and 2 MiB arriving, the new picture stays alone; one of 5 MiB
// empties the cache and isn't kept itself.
static void Keep(ImageCache& cache, const std::string& key, CachedImage image) {
    cache.erase(key);
    std::size_t size = image.bytes.size();
    for (const auto& [other, entry] : cache) size += entry.image.bytes.size();
    if (size > kRoomForPictures) cache.clear();
    if (image.bytes.size() <= kRoomForPictures) cache[key].image = std::move(image);
}

Steps NetworkGeneralAPI::LoadImage(CachedImage kept, std::string url, float timeout,
                                   std::shared_ptr<const Sprite> otherwise, std::function<void(CachedImage)> keep,
                                   ImageCallback callback) {
    std::shared_ptr<const Sprite> sprite;
    // Kept bytes count only if they came from this very address. If they don't decode, sprite
    // stays null and the download follows.
    if (kept.address == url) co_await Decode({kept.bytes.begin(), kept.bytes.end()}, &sprite);
    if (sprite) {
        callback(sprite, eLoadImageError::NONE);
        co_return;
    }
    // "host/a/b.png" gives 7, so the end point is "host/a/" and the path "b.png". Without a slash,
    // npos + 1 wraps to 0, the end point is empty and Dispatch sends nothing.
    const std::size_t name = url.rfind('/') + 1;
    NetworkHTTPRequest request;
    request.endPoint = url.substr(0, name);
    request.path = url.substr(name);
    // Dispatch caps this at kLongestTry for a GOES_ON request: 60 becomes 10 seconds.
    request.timeoutTime = timeout;
    request.onSessionEnd = eSessionEnd::GOES_ON;
    Reply<std::pair<eLoadImageError, std::string>> reply;
    _http.Request(std::move(request), [reply](const auto&, const NetworkHTTPResponse* response) {
        // The response is gone after this handler, so the body is copied for the coroutine to read
        // later.
        reply({NetworkDefs::ParseHTTPError<eLoadImageError>(response), response ? response->data : ""});
    });
    co_await reply.Come();
    const auto& [error, body] = *reply;
    if (error == eLoadImageError::NONE) co_await Decode(body, &sprite);
    if (!sprite) {
        callback(otherwise, error == eLoadImageError::NONE ? eLoadImageError::FAILED : error);
        co_return;
    }
    // Reached only with a decoded picture, so a broken download never replaces a good one.
    keep({url, {body.begin(), body.end()}});
    SaveDataController::Get().Save(eSaveDataType::PROMOTIONS);
    callback(sprite, eLoadImageError::NONE);
}

void NetworkGeneralAPI::LoadCachedImage(ImageCache& cache, const std::string& key, const std::string& url,
                                        float timeout, std::shared_ptr<const Sprite> otherwise,
                                        ImageCallback callback) {
    const auto kept = cache.find(key);
    // Holds the cache by reference until the download ends, but copies key, which may be gone by
    // then.
    const auto keep = [&cache, key](CachedImage image) { Keep(cache, key, std::move(image)); };
    Start(LoadImage(kept == cache.end() ? CachedImage() : kept->second.image, url, timeout, std::move(otherwise), keep,
                    std::move(callback)));
}

Steps NetworkGeneralAPI::Decode(std::string bytes, std::shared_ptr<const Sprite>* into) {
    const auto prepare = [bytes = std::move(bytes)]() -> std::optional<Sprite::Prepared> {
        const auto data = std::as_bytes(std::span(bytes));
        auto picture = Picture::SizeOf(data) ? Picture::Decode(data) : std::nullopt;
        return picture ? std::optional<Sprite::Prepared>(std::move(*picture)) : std::nullopt;
    };
    // launch::async is needed: a deferred task would never report ready below. The future sits
    // behind a shared pointer because it can't be copied, while the polling lambda may be.
    const auto prepared = std::make_shared<std::future<std::optional<Sprite::Prepared>>>(
        std::async(std::launch::async, prepare));
    co_await Until([prepared] { return prepared->wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    if (const auto picture = prepared->get()) *into = Sprite::FromPicture(*picture);
}

void NetworkGeneralAPI::LoadIAPImage(const IAPProductData& productData, ImageCallback callback) {
    const std::string name =
        "IAP_" + productData.assetId + "_" + productData.GetProductMode() +
        (productData.isLocalized ? "_" + std::string(LocalizationDefs::GetCurrentLanguageCode()) : "");
    if (productData.directory.empty()) {
        const auto sprite = App::assetBundle->LoadSprite(name, eSpriteAssetType::NONE);
        return callback(sprite, sprite ? eLoadImageError::NONE : eLoadImageError::FAILED);
    }
    const std::string url = NetworkDefs::CombineUri({productData.directory, name + ".png"});
    // The key is the product's id, not its address, so a picture in a new language replaces the
    // old one.
    LoadCachedImage(SaveDataController::Get().promotions.IAPDataCache, productData.id, url, 60, nullptr,
                    std::move(callback));
}

void NetworkGeneralAPI::LoadGachaPromoHeroImage(const std::string& directory, ImageCallback callback) {
    PromotionsSaveData& saved = SaveDataController::Get().promotions;
    const bool isOnline = App::currentMode == eGameMode::MULTIPLAYER;
    // Chosen when asked, so a picture that arrives after a change of mode is still filed under the
    // right one.
    auto& address = isOnline ? saved.multiplayerGachaHeroImageURI : saved.campaignGachaHeroImageURI;
    auto& bytes = isOnline ? saved.multiplayerGachaHeroImageBytes : saved.campaignGachaHeroImageBytes;
    const auto keep = [&address, &bytes](CachedImage image) {
        // Half the room for each of the two modes keeps both together within 4 MiB. A larger
        // picture is shown but leaves the older one in place.
        if (image.bytes.size() > kRoomForPictures / 2) return;
        address = std::move(image.address);
        bytes = std::move(image.bytes);
    };
    const std::string name = Format("GachaHero_{0}.png", LocalizationDefs::GetCurrentLanguageCode());
    Start(LoadImage({address.value_or(""), bytes.value_or(std::vector<std::uint8_t>())},
                    NetworkDefs::CombineUri({directory, name}), 60, nullptr, keep, std::move(callback)));
}

void NetworkGeneralAPI::LoadGenericImageAndCache(const std::string& fullURL, const std::string& cacheKey,
                                                 ImageCallback callback) {
    if (fullURL.empty()) return callback(Sprite::White(), eLoadImageError::FAILED);
    LoadCachedImage(SaveDataController::Get().promotions.LTPDataCache, cacheKey, fullURL,
                    NetworkDefs::IMAGE_FETCH_TIMEOUT, Sprite::White(), std::move(callback));
}

void NetworkGeneralAPI::UpdateDisplayedProducts(std::function<void(bool)> onUpdate) {
    if (NetworkDefs::servers.game.empty()) return onUpdate(true);
    _http.Send<eBasicError>(GetDisplayedProducts{}, [onUpdate](auto, const IAPDisplayList* list) {
        if (!list) return onUpdate(false);
        // Goes through the game's own table, so ids only the server knows are passed over and
        // products it leaves out are hidden.
        for (const IAPProduct& product : IAPDefs::tableProducts()) {
            const auto entry = std::ranges::find(list->products, product->id, &IAPDisplayEntry::iap_id);
            product->isDisplayed = entry != list->products.end();
            if (!product->isDisplayed) continue;
            product->featured = entry->featured;
            product->onSale = entry->onsale;
        }
        onUpdate(true);
    });
}

void NetworkGeneralAPI::ValidateIAPPurchase(const StorePurchase& purchase,
                                            std::function<void(RewardList, eValidateIAPPurchaseError)> callback) {
    const auto& secret = SaveDataController::Get().multiplayer.secretID;
    // Checked before the optional is read; no request goes out without a secret.
    if (!secret || secret->empty()) return callback({}, eValidateIAPPurchaseError::SECRET_INVALID);
    const ValidatePurchase request{.secret = *secret,
                                   .platform = "google",
                                   .sessionID = App::net->session->sessionID,
                                   .receipt = {purchase.signature, Json::Parse(purchase.data)},
                                   .transaction_id = purchase.orderId};
    _http.Send<eValidateIAPPurchaseError>(request, [callback](auto error, const auto* reply) {
        if (!reply) return callback({}, error);
        RewardList rewards = MPRewardData::GetRewardDatasForDictArray(eRewardSource::PURCHASE, reply->result);
        // Without player data nothing is applied here, yet the callback still gets the rewards.
        if (const auto& player = App::net->player->data) player->ApplyRewardDatas(rewards);
        callback(std::move(rewards), error);
    });
}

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
#include "platform/StoreService.h"
#include "profile/SaveDataController.h"

namespace {

struct IAPDisplayList {
    struct IAPDisplayEntry {
        std::string iap_id;
        bool featured = false, onsale = false;
    };
    std::vector<IAPDisplayEntry> products;

    bool Read(const Json::Value& value) {
        if (!value.contains("products") || !value["products"].is_array()) return false;
        for (const Json::Value& entry : value["products"]) {
            IAPDisplayEntry& product = products.emplace_back();
            Json::Read(entry, "iap_id", product.iap_id);
            Json::Read(entry, "featured", product.featured);
            Json::Read(entry, "onsale", product.onsale);
        }
        return true;
    }
};

}  // namespace

Steps NetworkGeneralAPI::LoadImage(ImageCache* cache, std::string key, std::string url, float timeout,
                                   std::shared_ptr<const Sprite> otherwise, ImageCallback callback) {
    std::shared_ptr<const Sprite> sprite;
    const auto kept = cache->find(key);
    if (kept != cache->end() && kept->second.image.address == url) {
        const auto& bytes = kept->second.image.bytes;
        co_await Decode({bytes.begin(), bytes.end()}, &sprite);
        if (sprite) {
            callback(sprite, eLoadImageError::NONE);
            co_return;
        }
    }
    const std::size_t name = url.rfind('/') + 1;
    NetworkHTTPRequest request;
    request.endPoint = url.substr(0, name);
    request.path = url.substr(name);
    request.timeoutTime = timeout;
    request.onSessionEnd = eSessionEnd::GOES_ON;
    Reply<std::pair<eLoadImageError, std::string>> reply;
    _http.Request(std::move(request), [reply](const auto&, const NetworkHTTPResponse* response) {
        reply({NetworkDefs::ParseHTTPError<eLoadImageError>(response), response ? response->data : ""});
    });
    co_await reply.Come();
    const auto& [error, body] = *reply;
    if (error == eLoadImageError::NONE) co_await Decode(body, &sprite);
    if (!sprite) {
        callback(otherwise, error == eLoadImageError::NONE ? eLoadImageError::FAILED : error);
        co_return;
    }
    if (!key.empty()) {
        (*cache)[key].image = {url, {body.begin(), body.end()}};
        SaveDataController::Get().Save(eSaveDataType::PROMOTIONS);
    }
    callback(sprite, eLoadImageError::NONE);
}

Steps NetworkGeneralAPI::Decode(std::string bytes, std::shared_ptr<const Sprite>* into) {
    const auto prepare = [bytes = std::move(bytes)]() -> std::optional<Sprite::Prepared> {
        const auto data = std::as_bytes(std::span(bytes));
        auto picture = Picture::SizeOf(data) ? Picture::Decode(data) : std::nullopt;
        return picture ? std::optional<Sprite::Prepared>(std::move(*picture)) : std::nullopt;
    };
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
    Start(LoadImage(&SaveDataController::Get().promotions.IAPDataCache, productData.id, url, 60, nullptr,
                    std::move(callback)));
}

void NetworkGeneralAPI::LoadGenericImageAndCache(const std::string& fullURL, const std::string& cacheKey,
                                                 ImageCallback callback) {
    if (fullURL.empty()) return callback(Sprite::White(), eLoadImageError::FAILED);
    Start(LoadImage(&SaveDataController::Get().promotions.LTPDataCache, cacheKey, fullURL,
                    NetworkDefs::IMAGE_FETCH_TIMEOUT, Sprite::White(), std::move(callback)));
}

void NetworkGeneralAPI::UpdateDisplayedProducts(std::function<void(bool)> onUpdate) {
    if (NetworkDefs::servers.game.empty()) return onUpdate(true);
    NetworkHTTPRequest request;
    request.path = NetworkDefs::EP_IAP_DISPLAY_LIST;
    request.onSessionEnd = eSessionEnd::GOES_ON;
    _http.Request(std::move(request), [onUpdate](const auto&, const NetworkHTTPResponse* response) {
        std::optional<IAPDisplayList> list;
        NetworkDefs::ParseHTTPResponse<eBasicError>(response, list);
        if (!list) return onUpdate(false);
        for (const IAPProduct& product : IAPDefs::tableProducts()) {
            const auto entry = std::ranges::find(list->products, product->id, &IAPDisplayList::IAPDisplayEntry::iap_id);
            product->isDisplayed = entry != list->products.end();
            if (!product->isDisplayed) continue;
            product->featured = entry->featured;
            product->onSale = entry->onsale;
        }
        onUpdate(true);
    });
}

void NetworkGeneralAPI::ValidateIAPPurchase(const StorePurchase& purchase,
                                            std::function<void(eValidateIAPPurchaseError)> callback) {
    const auto& secret = SaveDataController::Get().multiplayer.secretID;
    if (!secret || secret->empty()) return callback(eValidateIAPPurchaseError::SECRET_INVALID);
    NetworkHTTPRequest request;
    request.path = NetworkDefs::EP_IAP_VALIDATE;
    request.onSessionEnd = eSessionEnd::ANSWERED;
    request.postData = {{"secret", *secret},
                        {"platform", "google"},
                        {"sessionID", App::net->session->sessionID.value_or("")},
                        {"receipt", Json::Object{{"signature", purchase.signature}, {"data", Json::Parse(purchase.data)}}},
                        {"transaction_id", purchase.orderId}};
    _http.Request(std::move(request), [callback](const auto&, const NetworkHTTPResponse* response) {
        callback(NetworkDefs::ParseHTTPError<eValidateIAPPurchaseError>(response));
    });
}

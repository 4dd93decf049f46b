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

std::shared_ptr<const Sprite> Decode(std::span<const std::byte> bytes) {
    const auto picture = Picture::Decode(bytes);
    return picture ? Sprite::FromPicture(*picture) : nullptr;
}

// The picture that was kept from an address, or none.
std::shared_ptr<const Sprite> Cached(const ImageCache& cache, const std::string& key, const std::string& url) {
    const auto entry = cache.find(key);
    if (entry == cache.end() || entry->second.image.address != url) return nullptr;
    return Decode(std::as_bytes(std::span(entry->second.image.bytes)));
}

void Keep(ImageCache& cache, const std::string& key, const std::string& url, const std::string& body) {
    cache[key].image = {url, {body.begin(), body.end()}};
    SaveDataController::Get().Save(eSaveDataType::PROMOTIONS);
}

}  // namespace

void NetworkGeneralAPI::LoadImage(const std::string& url, float timeout,
                                  std::function<void(const std::string*, eLoadImageError)> callback) {
    const std::size_t name = url.rfind('/') + 1;
    NetworkHTTPRequest request;
    request.endPoint = url.substr(0, name);
    request.path = url.substr(name);
    request.timeoutTime = timeout;
    request.onSessionEnd = eSessionEnd::GOES_ON;
    _http.Request(std::move(request), [callback](const auto&, const NetworkHTTPResponse* response) {
        const auto error = NetworkDefs::ParseHTTPError<eLoadImageError>(response);
        callback(error == eLoadImageError::NONE ? &response->data : nullptr, error);
    });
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
    ImageCache& cache = SaveDataController::Get().promotions.IAPDataCache;
    if (const auto sprite = Cached(cache, productData.id, url)) return callback(sprite, eLoadImageError::NONE);
    LoadImage(url, 60, [&cache, id = productData.id, url, callback](const std::string* body, eLoadImageError error) {
        const auto sprite = body ? Decode(std::as_bytes(std::span(*body))) : nullptr;
        if (!sprite) return callback(nullptr, body ? eLoadImageError::FAILED : error);
        Keep(cache, id, url, *body);
        callback(sprite, eLoadImageError::NONE);
    });
}

void NetworkGeneralAPI::LoadGenericImageAndCache(const std::string& fullURL, const std::string& cacheKey,
                                                 ImageCallback callback) {
    ImageCache& cache = SaveDataController::Get().promotions.LTPDataCache;
    if (const auto sprite = Cached(cache, cacheKey, fullURL)) return callback(sprite, eLoadImageError::NONE);
    if (fullURL.empty()) return callback(Sprite::White(), eLoadImageError::FAILED);
    LoadImage(fullURL, NetworkDefs::IMAGE_FETCH_TIMEOUT,
              [&cache, cacheKey, fullURL, callback](const std::string* body, eLoadImageError error) {
                  const auto sprite = body ? Decode(std::as_bytes(std::span(*body))) : nullptr;
                  if (!sprite) return callback(Sprite::White(), body ? eLoadImageError::FAILED : error);
                  if (!cacheKey.empty()) Keep(cache, cacheKey, fullURL, *body);
                  callback(sprite, eLoadImageError::NONE);
              });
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

/*
 * Keeps the offers in the player's profile in step with what the server announces, and decides
 * which of them can be shown now. Server answers and a newly initialised save container both lead
 * to PromotionUpdateHandler, which writes the data into the profile's promoPackOffersData and the
 * product list, starts loading the button pictures and then raises onPromotionUpdate. Queries look
 * offers up in the profile by id, with App::currentMode choosing which mode's promotion is meant.
 * Purchases, views and cooldowns live in the same profile entries, and a refresh leaves them as
 * they were.
 */
#include "services/store/PromotionController.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/StateController.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/StoryDefs.h"
#include "content/Surroundings.h"
#include "net/NetworkController.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkPromotionAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/store/IAPController.h"

static constexpr const char* kUp = "_UP";
static constexpr const char* kDown = "_DOWN";

void PromotionController::OnStart() {
    App::net->promotion->OnPromotionDataUpdated.Add(this, &PromotionController::PromotionUpdateHandler);
    App::saveData->InitSaveContainerCompleteEvent.Add(this, &PromotionController::PromotionUpdateHandler);
    // Asked for only after the handlers are added, so that even an immediate answer reaches them.
    App::net->promotion->RequestLimtedTimePromotionsData();
}

// ---- What the server says. Also told to a profile that has come from another device.

void PromotionController::PromotionUpdateHandler() {
    Update(_campaign, App::net->promotion->SPlimitedTimePromoData);
    Update(_multiplayer, App::net->promotion->MPlimitedTimePromoData);
    // Comes after both updates, because UpdateOffer may just have added the products that are to
    // be loaded.
    if (_campaign.isActive || _multiplayer.isActive) App::iap->LoadProducts();
    onPromotionUpdate();
}

void PromotionController::Update(Promotion& promotion, const std::optional<LimitedTimePromoData>& data) {
    // An answer with an empty id counts as no promotion. The old id is then kept and only isActive
    // falls, so the last offer can still be found in the profile.
    promotion.isActive = data && !data->id.empty();
    if (!promotion.isActive) return;
    promotion.id = data->id;
    // The first announcement of an id creates its profile entry here; later ones refresh the same
    // entry.
    UpdateOffer(SaveDataController::Get().player.promoPackOffersData[data->id], *data);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

// Overwrites only what the server decides. isPurchased, viewCount, lastSeenTime and cooldownTime
// belong to the player and are not touched.
void PromotionController::UpdateOffer(PromoPackOfferData& offer, const LimitedTimePromoData& data) {
    offer.productId = data.id;
    offer.titleLoc = {data.localizedTitle.begin(), data.localizedTitle.end()};
    offer.bodyLoc = {data.localizedBody.begin(), data.localizedBody.end()};
    offer.startTime = data.startTime;
    offer.expirationTime = data.endTime;
    offer.isDeactivated = !data.active;
    offer.HUDButtonUpUrl = data.hudDefaultUrl;
    offer.HUDButtonDownUrl = data.hudPressedUrl;
    offer.popupBackgroundUrl = data.backgroundUrl;
    offer.storeCardUrl = data.storeCardUrl;

    auto& products = IAPDefs::_ltpProducts;
    const auto known =
        std::ranges::find_if(products, [&](const IAPProduct& one) { return one->androidId == data.androidId; });
    // The pointer shares its object with the list, so FromLTPData changes the listed product.
    // Matching by androidId keeps a repeated announcement from adding a second one.
    const IAPProduct product =
        known == products.end() ? products.emplace_back(std::make_shared<IAPProductData>()) : *known;
    product->FromLTPData(data);

    LoadIcon(offer, kUp, offer.HUDButtonUpUrl);
    LoadIcon(offer, kDown, offer.HUDButtonDownUrl);
}

// ---- The button's pictures

void PromotionController::LoadIcon(const PromoPackOfferData& offer, const std::string& suffix,
                                   const std::optional<std::string>& url) {
    // The key is built now and captured by value, as the callback may run when the offer reference
    // is no longer valid. An offer "abc" gets the keys "abc_UP" and "abc_DOWN". productId must be
    // set, which UpdateOffer does first.
    const std::string key = *offer.productId + suffix;
    App::net->general->LoadGenericImageAndCache(
        url.value_or(""), "LTP_HUD" + suffix + "_" + *offer.productId,
        {this, [this, key](std::shared_ptr<const Sprite> picture, eLoadImageError error) {
             // After a failure nothing is cached, and Icon goes on using the bundled picture.
             if (error != eLoadImageError::NONE) return;
             _iconCache[key] = std::move(picture);
             onPromotionUpdate();
         }});
}

std::shared_ptr<const Sprite> PromotionController::Icon(const PromoPackOfferData& offer,
                                                        const std::string& suffix) const {
    const auto loaded = _iconCache.find(*offer.productId + suffix);
    if (loaded != _iconCache.end()) return loaded->second;
    // Until a download is there, a bundled picture for the mode stands in: in multiplayer kUp
    // gives "Icon_ShopLTP_MP_up", and kDown gives "Icon_ShopLTP_MP_Down".
    const std::string mode = App::currentMode == eGameMode::MULTIPLAYER ? "MP" : "SP";
    return App::assetBundle->LoadSprite("Icon_ShopLTP_" + mode + (suffix == kUp ? "_up" : "_Down"),
                                        eSpriteAssetType::NONE);
}

// ---- What is on offer

const PromotionController::Promotion& PromotionController::current() const {
    // Any mode other than multiplayer uses the campaign's promotion.
    return App::currentMode == eGameMode::MULTIPLAYER ? _multiplayer : _campaign;
}

std::string PromotionController::ActivePromotionID() const { return current().id; }

// The pointer leads into the profile itself, so a change made through it still needs a Save to
// last. An empty or unknown id gives null.
PromoPackOfferData* PromotionController::GetPromotion(const std::string& id) const {
    auto& offers = SaveDataController::Get().player.promoPackOffersData;
    const auto offer = offers.find(id);
    return id.empty() || offer == offers.end() ? nullptr : &offer->second;
}

bool PromotionController::IsStarterPackActive() const {
    const PromoPackOfferData* offer = GetPromotion(kStarterPackOffer);
    // Unlike the limited-time promotion, the starter pack is not checked against its start or end
    // time here.
    if (!offer || App::currentMode != eGameMode::CAMPAIGN || offer->isDeactivated || offer->isPurchased) return false;
    const IAPProduct product = offer->product();
    return product && product->promoActive;
}

// A server may sell what this build doesn't know, and which nobody would get for their money.
static bool CanBeGiven(const ProductContentData& content) {
    // Content that names no ids has nothing to check and passes.
    if (!content.parameters || !content.parameters->ids) return true;
    const auto isKnown = [&content](const std::string& id) {
        switch (content.rewardType) {
            case eRewardType::ITEM: return ItemDefs::IsIDActive(id);
            case eRewardType::KIBBO: return KibboDefs::IsIDActive(id);
            case eRewardType::AVATAR: return PlayerAvatarDefs::ContainsAvatarID(id);
            default: return true;
        }
    };
    // One known id is enough: of "a" and "b", knowing only "b" passes. An empty list of ids fails.
    return std::ranges::any_of(*content.parameters->ids, isKnown);
}

bool PromotionController::IsTimeLimitedPromoActive() const {
    // In the campaign the starter pack goes first, and the promotion also waits until this story
    // has been seen. Other modes skip both conditions.
    const bool isHidden = App::currentMode == eGameMode::CAMPAIGN &&
                          (IsStarterPackActive() || !PlayerDefs::GetStorySeen(StoryDefs::kIDCouncilChambersIntro));
    const PromoPackOfferData* offer = GetPromotion(ActivePromotionID());
    if (isHidden || !offer || !offer->product() || !current().isActive || offer->isPurchased || offer->isDeactivated)
        return false;
    // Online the server itself gives what it sells.
    const auto& contents = offer->product()->contents;
    // Emptiness is tested separately because all_of is true for an empty list.
    if (contents.empty() || (App::currentMode == eGameMode::CAMPAIGN && !std::ranges::all_of(contents, CanBeGiven)))
        return false;
    const double now = Surroundings::Get().ServerTime();
    // Both ends belong to the offer: with 100 to 200, it is on at 100 and at 200 but not at 201.
    return offer->startTime <= now && now <= offer->expirationTime;
}

std::optional<PromotionHudData> PromotionController::GetActivePromotion() {
    if (IsStarterPackActive()) {
        const auto sprite = [](const char* name) { return App::assetBundle->LoadSprite(name, eSpriteAssetType::NONE); };
        // The starter pack has no click action of its own here, so onClicked stays empty.
        return PromotionHudData{ePromoPackType::STARTER_PACK,
                                sprite("Icon_PortalCube_Down"),
                                sprite("Icon_PortalCube"),
                                {},
                                *GetPromotion(kStarterPackOffer)};
    }
    if (!IsTimeLimitedPromoActive()) return {};
    const std::string id = ActivePromotionID();
    const PromoPackOfferData& offer = *GetPromotion(id);
    return PromotionHudData{ePromoPackType::LIMITED_TIME_PROMO, Icon(offer, kDown), Icon(offer, kUp),
                            [this, id] { OpenPopup(*GetPromotion(id)); }, offer};
}

// ---- Showing it

bool PromotionController::AttemptToShowLTP() {
    PromoPackOfferData* offer = GetPromotion(ActivePromotionID());
    // Even an offer that is not due leads to a request, so that a later attempt can work with
    // fresh data.
    if (!offer || !IsTimeLimitedPromoActive() || offer->cooldownTime > Surroundings::Get().ServerTime()) {
        App::net->promotion->RequestLimtedTimePromotionsData();
        return false;
    }
    if (const auto& data = App::net->promotion->limitedTimePromoData()) {
        // With a time of 1000 and a cooldown of 600, attempts are refused until 1600. OpenPopup's
        // Save stores this value too, so it must be set before that call.
        offer->cooldownTime = Surroundings::Get().ServerTime() + data->resurfacingCooldown;
    }
    OpenPopup(*offer);
    return true;
}

void PromotionController::OpenPopup(PromoPackOfferData& offer) {
    offer.lastSeenTime = Surroundings::Get().ServerTime();
    ++offer.viewCount;
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    App::states->Set("LimitedTimePromoPopupState", nullptr, Fade(), true, eStateAction::ADD_CURRENT_TO_CACHE);
}

void PromotionController::SetPromotionPurchased(const std::string& productId) {
    // The starter pack's product id differs from its key in the profile; for other products the
    // two are the same. An id without an entry changes nothing.
    PromoPackOfferData* offer = GetPromotion(productId == IAPDefs::kStarterPack ? kStarterPackOffer : productId);
    if (!offer) return;
    offer->isPurchased = true;
    onPromotionUpdate();
}

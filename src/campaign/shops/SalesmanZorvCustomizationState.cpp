#include "campaign/shops/SalesmanZorvCustomizationState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "campaign/shops/SalesmanZorvCustomizationUI.h"
#include "campaign/shops/VideoRewardState.h"
#include "content/AudioDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/VideoRewardDefs.h"
#include "services/store/IAPPurchasePopupState.h"

REGISTER_COMPONENT(SalesmanZorvCustomizationState);

void SalesmanZorvCustomizationState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/SalesmanZorvCustomization/SalesmanZorvCustomization";
}

SalesmanZorvCustomizationUI& SalesmanZorvCustomizationState::wardrobe() const {
    return static_cast<SalesmanZorvCustomizationUI&>(*ui());
}

void SalesmanZorvCustomizationState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    wardrobe().SetUp();
    wardrobe().UseEvent.Add(this, &SalesmanZorvCustomizationState::Wear);
    wardrobe().BuyEvent.Add(this, &SalesmanZorvCustomizationState::UIBuyHandler);
    wardrobe().BackEvent.Add(this, &SalesmanZorvCustomizationState::UIBackHandler);
}

void SalesmanZorvCustomizationState::Wear(const std::string& id) {
    PlayerDefs::SetAvatarID(id);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    wardrobe().AvatarSet(id);
}

void SalesmanZorvCustomizationState::UIBuyHandler(const std::string& id) {
    std::optional<std::string> text;
    if (!PlayerDefs::PurchaseAvatar(id, text)) {
        const eCurrencyType currency = PlayerAvatarDefs::CurrencyType(id);
        if (currency == eCurrencyType::COIN) VideoRewardState::Open(std::string(VideoRewardDefs::kStoreAd));
        if (currency == eCurrencyType::COUPON)
            IAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::SALEMAN_ZORVS_CUSTOMIZE);
        return;
    }
    App::sound->PlaySFX(AudioDefs::SFX_COINS, AudioDefs::SFX_COINS_V);
    wardrobe().SetOwned(id);
    Wear(id);
}

void SalesmanZorvCustomizationState::UIBackHandler() { App::states->GoBack(); }

#pragma once

#include "app/GenericPopupState.h"
#include "content/text/LocalizedText.h"
#include "services/store/IAPController.h"
#include "services/store/StoreOpenSource.h"

// Runs one purchase: waits for the store, tells how it went, and leads on to what was bought or back to the store.
class IAPFlowState : public GenericPopupState {
public:
    std::string productId;  // set both before each opening
    eAmplitudeIAPStoreOpenSource source = eAmplitudeIAPStoreOpenSource::NONE;

    // In place of the popup in front.
    static void Open(const std::string& productId, eAmplitudeIAPStoreOpenSource source);

    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;
    void RemoveEvents() override;
    void TransitionInComplete() override;
    void ButtonClickedHandler(int buttonIndex) override;

private:
    void PurchaseSuccessfulHandler(const IAPProductData& product, const std::string&, const std::string&,
                                   const std::string&);
    void PurchaseFailedHandler(const IAPProductData* product, const std::string&, eIAPPurchaseProductError);
    void Finish(bool success, const LocalizedText& text);

    enum class eStep { OPENING, WAITING, SUCCESS, FAILED } _step = eStep::OPENING;
    RewardList _rewards;
};

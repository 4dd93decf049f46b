/*
 * Connects a trial store to the game: it looks up prices among the game's products and asks the
 * player through a dialog before a purchase. Ask puts the dialog on the main canvas and hands it
 * the store's callback, and Answer passes the player's choice back through it.
 */
#include "services/store/TrialPurchase.h"

#include "app/App.h"
#include "app/MainCanvas.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "app/UIBase.h"
#include "content/IAPDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"

REGISTER_COMPONENT(TrialPurchase);

void TrialPurchase::Describe(ComponentType& type) { type.Handler("Answer", &TrialPurchase::Answer); }

std::unique_ptr<TrialStore> TrialPurchase::OpenStore(const std::filesystem::path& folder) {
    auto store = std::make_unique<TrialStore>(folder / "trial-store.json");
    store->priceInCents = [](const std::string& productId) {
        const IAPProduct product = IAPDefs::GetProductForPlatformId(productId);
        // A product id the game doesn't know costs 0.
        return product ? static_cast<std::int64_t>(product->originalUSDPrice) : 0;
    };
    store->askPlayer = Ask;
    return store;
}

void TrialPurchase::Ask(const StoreProductDetails& details, std::function<void(bool)> answered) {
    SceneObject* view =
        UI::Instantiate("UI/Shared/IAP/TrialPurchase", &App::states->mainCanvas().object(), eUISibling::LAST);
    // Without a dialog nobody could answer, so the purchase is declined at once and the store
    // isn't left waiting.
    if (!view) return answered(false);
    view->Get<TrialPurchase>()->_answered = std::move(answered);
    const auto write = [view](const char* path, const std::string& text) {
        view->Find(path)->Get<Label>()->SetText(text);
    };
    write("Box/Title/Label", TextDefs::TRIAL_PURCHASE_TITLE().value_or(""));
    write("Box/Text", Format(TextDefs::TRIAL_PURCHASE_TEXT(), details.price));
    write("Box/Buy/Face/Label", TextDefs::TRIAL_PURCHASE_BUY().value_or(""));
    write("Box/Cancel/Face/Label", TextDefs::TRIAL_PURCHASE_CANCEL().value_or(""));
}

void TrialPurchase::Answer(bool isWanted) {
    PlayButtonSound();
    object().Destroy();
    // The exchange empties _answered before the callback runs, so a second press finds nothing to
    // call and the store gets one answer.
    if (_answered) std::exchange(_answered, nullptr)(isWanted);
}

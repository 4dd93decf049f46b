#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "app/AssetBundleDefs.h"
#include "content/Currency.h"
#include "content/Direction.h"
#include "engine/core/Event.h"
#include "engine/render/Sprite.h"

// The price of a choice.
struct PurchaseData {
    PurchaseData(eCurrencyType currencyType, int currencyCostAmount)
        : currencyTypeID(currencyType), currencyCost(currencyCostAmount) {}

    eCurrencyType currencyTypeID;
    int currencyCost;
};

// Whether the first answer spends something, or gives it away for good. Keys begin at the other one then.
enum class eConsent : std::int32_t { FREE, PAYS };

// The choice that ends a dialogue, in place of the continue button: two captions, or with a price one for buying.
struct DecisionData {
    // Takes the name and the asset id of whoever speaks last.
    using Answer = Callback<const std::string&, const std::string&>;

    DecisionData(std::vector<std::string> text, Answer continueCallback, Answer backCallback, eConsent consent)
        : continueCallback(std::move(continueCallback)),
          backCallback(std::move(backCallback)),
          btnText(std::move(text)),
          consent(consent) {}
    DecisionData(std::vector<std::string> text, Answer continueCallback, Answer backCallback, PurchaseData price)
        : DecisionData(std::move(text), std::move(continueCallback), std::move(backCallback), eConsent::PAYS) {
        purchaseData = price;
    }

    bool IsPurchaseEvent() const { return purchaseData.has_value(); }

    Answer continueCallback;  // the first button
    Answer backCallback;      // the second
    std::vector<std::string> btnText;
    eConsent consent;
    std::optional<PurchaseData> purchaseData;
};

// What one speaker says in one go.
struct DialogueDataEntry {
    // The asset id "{PLAYER}" stands for the player's avatar.
    DialogueDataEntry(const std::optional<std::string>& text, const std::optional<std::string>& name,
                      std::string assetID, eDirection direction, bool forceDialogueSideChange = false,
                      bool useDirectlyReferenceSprite = false, std::shared_ptr<const Sprite> sprite = nullptr);

    std::vector<std::string> text;  // the pages; the given text is cut at every TextDefs::DIALOGUE_SEPARATOR
    std::vector<eMood> moods;       // the speaker's face for each page: "<angry>" at its beginning, and so on
    std::string name;
    std::string assetID;
    eDirection direction;            // LEFT: the box with the portrait on the left; all others: on the right
    bool forceDialogueSideChange;    // comes in anew even if the portrait stays the same
    bool useDirectlyReferenceSprite;
    std::shared_ptr<const Sprite> sprite;  // the portrait, if so
};

// A conversation for DialogueUI to show. It has at least one entry.
struct DialogueData {
    DialogueData(const std::optional<std::string>& text, const std::optional<std::string>& name, std::string assetID,
                 eDirection direction, std::optional<DecisionData> decision = {}, bool isSkippable = false,
                 Callback<> skipapableAction = {}, bool shouldSkipCompletActions = true)
        : DialogueData({DialogueDataEntry(text, name, std::move(assetID), direction)}, std::move(decision), isSkippable,
                       std::move(skipapableAction), shouldSkipCompletActions) {}

    explicit DialogueData(std::vector<DialogueDataEntry> entries, std::optional<DecisionData> decision = {},
                          bool isSkippable = false, Callback<> skipapableAction = {},
                          bool shouldSkipCompletActions = true)
        : entries(std::move(entries)),
          decision(std::move(decision)),
          isSkippable(isSkippable),
          shouldSkipCompletActions(shouldSkipCompletActions),
          skipAction(std::move(skipapableAction)) {}

    std::vector<DialogueDataEntry> entries;
    std::optional<DecisionData> decision;
    bool isSkippable;               // false once it was skipped
    bool shouldSkipCompletActions;  // a skipped dialogue ends without telling anybody
    Callback<> skipAction;
};

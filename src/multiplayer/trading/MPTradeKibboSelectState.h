#pragma once

#include <optional>

#include "app/PlainState.h"
#include "content/multiplayer/MPTradeData.h"
#include "content/text/MPTextDefs.h"

class MPTradeKibboSelectUI;

// Chooses a Kibbo for a trade: one of the player's own, or a species to wish for. It opens above a screen that looks
// for the choice when it is uncovered.
class MPTradeKibboSelectState : public PlainState {
public:
    std::optional<MPTradeKibboData> lastSelected;  // whoever takes it clears it
    bool usingOwnedKibboList = false;

    // For the next opening alone.
    void LimitTo(const std::string& species, KibboVariant variant);
    // Above it the keeper says a line, as on the screen that asks.
    void Open(bool ofOwn, const LocalizedText& line);

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void Deactivate(Transition transOutInfo) override;
    void AddEvents() override;

private:
    MPTradeKibboSelectUI* selectUI() const;

    void UISelectHandler(const MPTradeKibboData& kibbo);
    void UICompareHandler(const std::shared_ptr<MPOpponentKibboData>& a, const std::shared_ptr<MPOpponentKibboData>& b);
    void UIBackHandler();

    const LocalizedText* _line = &MPTextDefs::MP_TRADE_SHOP_MESSAGE;
    std::string _limitToID;
    KibboVariant _limitToVariant = KibboVariant::Normal;
};

/*
 * Holds what the rooms of the swap shop share: telling a result in a popup whose closing leads to
 * the room's own Leave, and opening the stats of a Kibbo.
 */
#include "multiplayer/trading/SwapShopState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "content/multiplayer/MPTradeData.h"

void SwapShopState::TellAndLeave(const std::string& text) {
    App::states->Get<GenericPopupState>()->Ask(text, {}, true, {this, &SwapShopState::PopupClosedHandler});
}

void SwapShopState::TellRefusal(std::string_view code) { TellAndLeave(std::string(code)); }

void SwapShopState::ShowStats(const MPTradeKibboData& kibbo, eStateAction action) {
    // The stats screen is given its Kibbo through this shared place, so it has to be filled before
    // the state is set.
    auto& info = MPSharedStateInfo::kibboStatsInfo = std::make_shared<MPKibboStatsInfo>(eStateOrigin::TRADE);
    info->kibboData = std::make_shared<MPOpponentKibboData>(kibbo.ToOwned());
    App::states->Set("MPKibboStatsState", Fade(), Fade(), true, action);
}

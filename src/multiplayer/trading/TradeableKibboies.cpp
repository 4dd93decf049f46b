/*
 * Filters a copy of the player's list, so that erasing the Kibbos that can't be traded leaves the
 * player's own list whole.
 */
#include "multiplayer/trading/TradeableKibboies.h"

#include "app/App.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"

MPKibboList GetTradeableKibbos() {
    const auto player = App::net->player->data;
    if (!player) return {};  // the session has just ended
    MPKibboList kibboies = player->kibboies;
    std::erase_if(kibboies, [&player](const auto& kibbo) {
        return kibbo->isLocked || kibbo->isTradeLocked || player->IsKibboInParty(*kibbo);
    });
    return kibboies;
}

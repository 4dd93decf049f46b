/*
 * Sums up a saved game: when it was modified, and its coins, coupons, badges and creatures. SetUp
 * keeps the container in saveContainer and uses its lastOpenedTimestamp, as text, for the cell's
 * id. The container must not be null, but its player may be.
 */
#include "ui/cells/SaveDataCell.h"

#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/CloudContainer.h"
#include "ui/Child.h"

REGISTER_COMPONENT(SaveDataCell);

static std::string LocalDate(std::int64_t ticks) {
    // Ticks become seconds since the Unix epoch; a time of 0 or less reads as "-".
    return ticks < 1 ? "-" : DateAndTime((ticks - Clock::kUnixEpochTicks) / Clock::kTicksPerSecond);
}

void SaveDataCell::SetUp(ContainerRef container) {
    saveContainer = std::move(container);
    CellBase::SetUp(std::to_string(saveContainer->lastOpenedTimestamp));
    // Takes the place of a missing player where the badges are counted. Coins, coupons and
    // creatures test for the player themselves and give 0.
    static const PlayerSaveData nobody;
    const PlayerSaveData& player = saveContainer->player ? *saveContainer->player : nobody;
    const std::size_t kibbos = saveContainer->player ? player.partyKibboies.size() + player.storageKibboies.size() : 0;
    SetChildText(*this, "Modified",
                 Format(TextDefs::SAVE_CELL_MODIFIED(), LocalDate(saveContainer->lastModifiedTimestamp)));
    SetChildText(*this, "Coins", Format(TextDefs::SAVE_CELL_PLINKETS(), saveContainer->player ? player.coins : 0));
    SetChildText(*this, "Coupons", Format(TextDefs::SAVE_CELL_COUPONS(), saveContainer->player ? player.coupons : 0));
    SetChildText(*this, "Badges", Format(TextDefs::SAVE_CELL_BADGES(), player.badges.size()));
    SetChildText(*this, "Kibbos", Format(TextDefs::SAVE_CELL_KIBBOS(), kibbos));
}

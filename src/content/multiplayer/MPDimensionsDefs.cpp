/*
 * Finds the texts about a world by building a key from its id and looking that up on the
 * Dimensions page. Everything goes through GetDimensionLocalisation, so a missing text shows up as
 * its key.
 */
#include "content/multiplayer/MPDimensionsDefs.h"

#include "content/MPAnimeFTUEDefs.h"
#include "content/text/LocalizationDefs.h"
#include "engine/core/Format.h"

std::string MPDimensionsDefs::GetDimensionLocalisation(std::string_view key) {
    const auto text = LocalizationDefs::GetLocalizedString(eGooglePage::Dimensions, key, "label");
    // An empty text counts as missing, too.
    return text && !text->empty() ? *text : std::string(key);
}

std::string MPDimensionsDefs::GetTitleForWorld(std::string_view worldId) {
    return GetDimensionLocalisation(Format("MP_WORLD_TITLE_{0}", worldId));
}
std::string MPDimensionsDefs::GetDimensionNumberForWorld(std::string_view worldId) {
    return GetDimensionLocalisation(Format("MP_WORLD_DIMENSION_NUMBER_{0}", worldId));
}
std::string MPDimensionsDefs::MP_DIMENSION_IAP_REWARD_DIALOGUE(std::string_view worldId) {
    // The text found is itself a pattern, into which the world's name is put: its number for the
    // world of MPAnimeFTUEDefs, its title for the others.
    return Format(GetDimensionLocalisation("MP_DIMENSION_IAP_REWARD_DIALOGUE"),
                  worldId == MPAnimeFTUEDefs::kWorldId ? GetDimensionNumberForWorld(worldId) : GetTitleForWorld(worldId));
}

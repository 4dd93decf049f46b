/*
 * Shows a featured creature's icon, and the current game mode decides how its id is read: as a
 * species in multiplayer, otherwise through KibboDefs::AssetID.
 */
#include "ui/gacha/GachaPromoKibboElement.h"

#include "app/App.h"
#include "content/GachaData.h"
#include "content/KibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/multiplayer/MPSpecies.h"

REGISTER_COMPONENT(GachaPromoKibboElement);

void GachaPromoKibboElement::SetUp(const GachaPromotionContentData& content) {
    if (App::currentMode == eGameMode::MULTIPLAYER) ShowSpeciesIcon(*this, "KibboIcon", content.id);
    else SetChildIcon(*this, "KibboIcon", KibboDefs::AssetID(content.id));
}

/*
 * Shows the two sides of a trade through one helper, ShowSide, which builds the child paths from
 * the side's name. Variants are set by a separate call, so a caller that changes the species
 * should set them again.
 */
#include "ui/multiplayer/MPTradeBar.h"

#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/kibbo/KibboLevelBar.h"
#include "ui/multiplayer/MPSpecies.h"

REGISTER_COMPONENT(MPTradeBar);

void MPTradeBar::SetFromTradeData(const std::string& seekingID, const std::string& offeringID, int seekingLevel,
                                  int offeringLevel, bool offerLabels) {
    ShowSide("Seeking", seekingID, seekingLevel);
    ShowSide("Offering", offeringID, offeringLevel);
    // Only the first title depends on offerLabels; the Offering side has the same title either
    // way.
    SetChildText(*this, "Seeking/Title",
                 offerLabels ? MPTextDefs::MP_TRADE_OFFER_TEXT() : MPTextDefs::MP_TRADE_LOOKING_FOR());
    SetChildText(*this, "Offering/Title", MPTextDefs::MP_TRADE_TRADING());
}

void MPTradeBar::ShowSide(const std::string& side, const std::string& kibboID, int level) {
    ShowSpeciesIcon(*this, side + "/Portrait/Icon", kibboID);
    // -1 stands for a level that isn't known or asked for. The hidden bar is still given the -1.
    ShowChild(*this, side + "/LevelBar", level != -1);
    FindChild<KibboLevelBar>(*this, side + "/LevelBar")->SetLevel(level);
}

// Acts on the portrait, the parent of the icon that ShowSide sets.
void MPTradeBar::SetVariants(KibboVariant seeking, KibboVariant offering) {
    FindChild<KibboIconMaterialHandler>(*this, "Seeking/Portrait")->SetVariant(seeking);
    FindChild<KibboIconMaterialHandler>(*this, "Offering/Portrait")->SetVariant(offering);
}

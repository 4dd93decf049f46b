/*
 * Draws a Kibbo in its place, or an empty place for null. SetUp draws everything once; afterwards
 * two events keep only the marks for the camp and the party up to date. Level, mood and icon stay
 * as they were until the next SetUp.
 */
#include "ui/cells/DeckCellKibbo.h"

#include "content/KibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboElementImage.h"
#include "ui/kibbo/KibboLevelBar.h"
#include "ui/kibbo/KibboMood.h"

REGISTER_COMPONENT(DeckCellKibbo);

void DeckCellKibbo::OnCreate() {
    // Both events may arrive before SetUp or while the place is empty, which is why the handlers
    // check for a Kibbo first.
    BootcampDefs::BootcampStateChangedEvent.Add(this, &DeckCellKibbo::BootcampChangedHandler);
    PlayerDefs::PartyKibboiesChangedEvent.Add(this, &DeckCellKibbo::PartyChangedHandler);
}

void DeckCellKibbo::SetUp(std::shared_ptr<KibboData> kibboData) {
    _kibboData = std::move(kibboData);
    ShowChild(*this, "Empty", !_kibboData);
    ShowChild(*this, "Populated", _kibboData != nullptr);
    // The remaining children need a Kibbo's data and are left untouched in an empty place.
    if (!_kibboData) return;
    FindChild<KibboElementImage>(*this, "Element")
        ->SetUp(KibboDefs::ElementType(_kibboData->id), eElementImageSize::SMALL, true);
    SetChildIcon(*this, "Populated/Portrait/Icon", KibboDefs::AssetID(_kibboData->id), eSpriteAssetType::ICON,
                 MoodForHP(_kibboData->hp, _kibboData->hpStat));
    FindChild<KibboLevelBar>(*this, "LevelBar")->SetLevel(_kibboData->level);
    ShowChild(*this, "Bootcamp", BootcampDefs::IsKibboOnBootcamp(_kibboData));
    ShowChild(*this, "OutLabel", PlayerDefs::IsKibboInParty(_kibboData.get()));
}

void DeckCellKibbo::PartyChangedHandler(const KibboList& party) {
    // Goes by the party that the event brings. Pointers are compared, so a copy of the same Kibbo
    // wouldn't count.
    if (_kibboData) ShowChild(*this, "OutLabel", std::ranges::find(party, _kibboData) != party.end());
}

// Which camp changed doesn't matter, as the Kibbo's own status is asked for again each time.
void DeckCellKibbo::BootcampChangedHandler(int, eBootcampState) {
    if (_kibboData) ShowChild(*this, "Bootcamp", BootcampDefs::IsKibboOnBootcamp(_kibboData));
}

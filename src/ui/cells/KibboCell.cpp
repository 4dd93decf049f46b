/*
 * Shows one creature in a list row, or turns the same row into a title. SetUp stores the creature
 * and the display options, then goes through SetUsed to Refresh, which shows or hides the parts
 * and fills them in. Refresh can also be called alone with other data; it keeps the options of the
 * last SetUp.
 */
#include "ui/cells/KibboCell.h"

#include "content/KibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboElementImage.h"
#include "ui/kibbo/KibboStatusBar.h"

REGISTER_COMPONENT(KibboCell);

static constexpr float kStatsBtnRoom = 130;  // which the health bar leaves to the stats button

void KibboCell::Describe(ComponentType& type) {
    KibboCellBase::Describe(type);
    type.Handler("StatsBtnPressed", &KibboCell::StatsBtnPressed);
}

void KibboCell::OnCreate() {
    KibboCellBase::OnCreate();
    if (_headerCell && !_data) _headerCell->object().SetActive(false);
}

void KibboCell::SetUp(const std::shared_ptr<KibboData>& data, const KibboCellDisplayParams& displayParams, bool useGUID,
                      const std::string& overrideID) {
    _data = data;
    _displayParams = displayParams;
    // An override of nothing but blanks counts as none, so " " still gives the GUID or the species
    // id.
    const bool hasOverride = overrideID.find_first_not_of(" \t\n") != std::string::npos;
    KibboCellBase::SetUp(!data ? "" : hasOverride ? overrideID : useGUID ? data->GetGuid() : data->id);
    if (_headerCell) _headerCell->object().SetActive(false);
    // SetupHeaderCell hides InfoBar and ShowParts brings back only the portrait inside it, so a
    // row that was a title needs this.
    ShowChild(*this, "InfoBar", true);
    SetUsed(data != nullptr);
}

void KibboCell::SetupHeaderCell(const std::string& text) {
    _headerCell->object().SetActive(true);
    _headerCell->SetUp(text);
    for (const char* part : {"TagBar", "StatsButton", "InfoBar"}) ShowChild(*this, part, false);
}

void KibboCell::SetUsed(bool value) {
    KibboCellBase::SetUsed(value);
    Refresh(_data, false);
}

void KibboCell::ShowParts(bool isShown) {
    const auto& shows = _displayParams;
    ShowKibboParts(isShown, shows.tag, shows.divisionSize, shows.showHP);
    ShowChild(*this, "TournamentCostBar", isShown && shows.tournamentCost > 0);
    ShowChild(*this, "StatsButton", isShown && shows.ShowStatsBtn);
    FitHPBar(shows.ShowStatsBtn ? kStatsBtnRoom : 0);
}

void KibboCell::FitHPBar(float roomAtRight) {
    Transform& bar = FindChild(*this, "HPBar")->transform();
    // The template's place is kept at the first call and each later one starts from it. So a
    // reused row doesn't shrink the bar again: a width of 500 becomes 370 each time, not 370 and
    // then 240.
    if (!_hpBarPlace) _hpBarPlace = bar.anchoring();
    Anchoring place = *_hpBarPlace;
    place.anchoredPosition.x -= roomAtRight;
    place.sizeDelta.x -= roomAtRight;
    bar.SetAnchoring(place);
}

void KibboCell::Refresh(const std::shared_ptr<KibboData>& data, bool withStatusAnim) {
    _data = data;
    ShowParts(data != nullptr);
    FindChild<KibboStatusBar>(*this, "StatusBar")->SetUp(data, withStatusAnim);
    // ShowParts doesn't cover the element image, so an empty row hides it here.
    if (!data) return FindChild<KibboElementImage>(*this, "ElementType")->SetActive(false);

    ShowSpecies(KibboDefs::AssetID(data->id), KibboDefs::Name(data->id), KibboDefs::Division(data->id));
    ShowValues(data->level, data->hp, data->hpStat);
    SetElementImage(KibboDefs::ElementType(data->id));
    SetChildText(*this, "TournamentCostBar/Label", std::to_string(_displayParams.tournamentCost));
    WriteTag(_displayParams.tag);
}

void KibboCell::SetElementImage(const std::string& type) {
    FindChild<KibboElementImage>(*this, "ElementType")->SetUp(type, eElementImageSize::LARGE, true);
}

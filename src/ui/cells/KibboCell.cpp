#include "ui/cells/KibboCell.h"

#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/KibboDivisionBarSmall.h"
#include "ui/KibboElementImage.h"
#include "ui/KibboHPBar.h"
#include "ui/KibboLevelBar.h"
#include "ui/KibboStatusBar.h"

REGISTER_COMPONENT(KibboCell);

static constexpr float kStatusGap = 30;
static constexpr float kStatsBtnRoom = 116;  // which the health bar leaves to the stats button

void KibboCell::Describe(ComponentType& type) {
    CellBase::Describe(type);
    type.Field("headerCell", &KibboCell::_headerCell);
    type.Handler("StatsBtnPressed", &KibboCell::StatsBtnPressed);
}

void KibboCell::OnCreate() {
    CellBase::OnCreate();
    if (_headerCell && !_data) _headerCell->object().SetActive(false);
}

void KibboCell::SetUp(const std::shared_ptr<KibboData>& data, const KibboCellDisplayParams& displayParams, bool useGUID,
                      const std::string& overrideID) {
    _data = data;
    _displayParams = displayParams;
    const bool hasOverride = overrideID.find_first_not_of(" \t\n") != std::string::npos;
    CellBase::SetUp(!data ? "" : hasOverride ? overrideID : useGUID ? data->GetGuid() : data->id);
    if (_headerCell) _headerCell->object().SetActive(false);
    ShowChild(*this, "InfoBar", true);
    SetUsed(data != nullptr);
}

void KibboCell::SetupHeaderCell(const std::string& text) {
    _headerCell->object().SetActive(true);
    _headerCell->SetUp(text);
    for (const char* part : {"TagBar", "StatsButton", "InfoBar"}) ShowChild(*this, part, false);
}

void KibboCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    Refresh(_data, false);
}

void KibboCell::ShowParts(bool isShown) {
    const auto& shows = _displayParams;
    ShowChild(*this, "TagBar", isShown && shows.tag != eKibboCellTagType::NONE);
    ShowChild(*this, "InfoBar/Portrait", isShown);
    ShowChild(*this, "NameLabel", isShown);
    ShowChild(*this, "DivisionBar", isShown && shows.divisionSize == eDivisionUISize::LARGE);
    ShowChild(*this, "DivisionBarSmall", isShown && shows.divisionSize == eDivisionUISize::SMALL);
    ShowChild(*this, "HPBar", isShown && shows.showHP);
    ShowChild(*this, "LevelBar", isShown);
    ShowChild(*this, "TournamentCostBar", isShown && shows.tournamentCost > 0);
    ShowChild(*this, "StatsButton", isShown && shows.ShowStatsBtn);
    FitHPBar(shows.ShowStatsBtn ? kStatsBtnRoom : 0);
}

void KibboCell::FitHPBar(float roomAtRight) {
    Transform& bar = FindChild(*this, "HPBar")->transform();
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
    if (!data) return FindChild<KibboElementImage>(*this, "ElementType")->SetActive(false);

    SetChildIcon(*this, "InfoBar/Portrait/Icon", KibboDefs::AssetID(data->id));
    SetChildText(*this, "NameLabel", KibboDefs::Name(data->id));
    SetStatusBarPosition();
    for (const char* badge : {"DivisionBar", "DivisionBarSmall"}) {
        FindChild<KibboDivisionBarSmall>(*this, badge)->SetUp(KibboDefs::Division(data->id));
    }
    FindChild<KibboHPBar>(*this, "HPBar")->SetHPMax(static_cast<float>(data->hpStat), data->hp);
    FindChild<KibboLevelBar>(*this, "LevelBar")->SetLevel(data->level);
    SetElementImage(KibboDefs::ElementType(data->id));
    SetChildText(*this, "TournamentCostBar/Label", std::to_string(_displayParams.tournamentCost));
    if (_displayParams.tag == eKibboCellTagType::OUT) SetChildText(*this, "TagBar/Label", TextDefs::PARTY_CELL_OUT_BAR());
    if (_displayParams.tag == eKibboCellTagType::NEW) {
        SetChildText(*this, "TagBar/Label", TextDefs::KIBBO_STORAGE_CELL_NEW_BAR());
    }
}

void KibboCell::SetElementImage(const std::string& type) {
    FindChild<KibboElementImage>(*this, "ElementType")->SetUp(type, eElementImageSize::LARGE, true);
}

Steps KibboCell::TweenToHP(float value) { co_await FindChild<KibboHPBar>(*this, "HPBar")->SetHPWithTween(value); }

void KibboCell::PulseLevelBar() {
    PunchScale(*FindChild(*this, "LevelBar"), glm::vec3(.4f), .6f, 1, 0);
}

// Behind the name.
void KibboCell::SetStatusBarPosition() {
    const Transform& name = FindChild(*this, "NameLabel")->transform();
    Transform& icons = FindChild(*this, "StatusBar")->transform();
    icons.SetAnchoredPosition({name.anchoredPosition().x + name.size().x + kStatusGap, icons.anchoredPosition().y});
}

#include "ui/multiplayer/MPKibboCell.h"

#include "content/text/TextDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/data/MPKibboDefs.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/KibboDivisionBarSmall.h"
#include "ui/KibboElementImage.h"
#include "ui/KibboEvolveBar.h"
#include "ui/KibboHPBar.h"
#include "ui/KibboIconMaterialHandler.h"
#include "ui/KibboLevelBar.h"
#include "ui/KibboLockImage.h"
#include "ui/MPKibboStatusBar.h"

REGISTER_COMPONENT(MPKibboCell);

static constexpr float kStatusGap = 30;

void MPKibboCell::Describe(ComponentType& type) {
    CellBase::Describe(type);
    type.Field("headerCell", &MPKibboCell::_headerCell);
    type.Field("simpleCell", &MPKibboCell::_kibboCellSimple);
}

void MPKibboCell::OnCreate() {
    CellBase::OnCreate();
    if (_kibboCellSimple) _kibboCellSimple->SelectedEvent.Add(this, &MPKibboCell::SimpleCellSelected);
}

void MPKibboCell::Show(Look look) {
    ShowChild(*this, "InfoBar", look == Look::Full);
    ShowChild(*this, "TagBar", look == Look::Full && _displayParams.tag != eKibboCellTagType::NONE);
    if (_headerCell) _headerCell->object().SetActive(look == Look::Header);
    if (_kibboCellSimple) _kibboCellSimple->object().SetActive(look == Look::Simple);
}

void MPKibboCell::SetUp(const std::shared_ptr<MPOpponentKibboData>& data, const MPKibboCellDisplayParams& displayParams,
                        const std::optional<std::string>& overrideID) {
    _data = data;
    _displayParams = displayParams;
    CellBase::SetUp(overrideID ? *overrideID : data ? data->netId : "");
    Show(Look::Full);
    SetUsed(data != nullptr);
    if (data) FindChild<KibboIconMaterialHandler>(*this, "InfoBar/Portrait")->SetVariant(data->variant);
}

void MPKibboCell::SetupHeaderCell(const std::string& text) {
    Show(Look::Header);
    _headerCell->SetUp(text);
}

void MPKibboCell::SetupSimpleKibboCell(const std::string& id, KibboVariant variant, const std::string& index) {
    Show(Look::Simple);
    _kibboCellSimple->SetUp(id, index);
    _kibboCellSimple->SetVariant(variant);
    CellBase::SetUp(index);
}

void MPKibboCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    Refresh(_data, false);
}

void MPKibboCell::SetSelect(bool value) {
    CellBase::SetSelect(value);
    if (_kibboCellSimple) _kibboCellSimple->SetSelect(value);
}

void MPKibboCell::ShowParts(bool isShown) {
    const auto& shows = _displayParams;
    ShowChild(*this, "TagBar", isShown && shows.tag != eKibboCellTagType::NONE);
    ShowChild(*this, "InfoBar/Portrait", isShown);
    ShowChild(*this, "NameLabel", isShown);
    ShowChild(*this, "DivisionBar", isShown && shows.divisionSize == eDivisionUISize::LARGE);
    ShowChild(*this, "DivisionBarSmall", isShown && shows.divisionSize == eDivisionUISize::SMALL);
    ShowChild(*this, "HPBar", isShown && shows.showHP);
    ShowChild(*this, "LevelBar", isShown);
    ShowChild(*this, "EvolveBar", isShown && shows.showEvolveBar);
    ShowChild(*this, "LockImage", isShown);
}

void MPKibboCell::Refresh(const std::shared_ptr<MPOpponentKibboData>& data, bool withStatusAnim) {
    _data = data;
    ShowParts(data != nullptr);
    FindChild<MPKibboStatusBar>(*this, "StatusBar")->SetUp(data.get(), withStatusAnim);
    auto* element = FindChild<KibboElementImage>(*this, "ElementType");
    if (!data) return element->SetActive(false);

    SetChildIcon(*this, "InfoBar/Portrait/Icon", MPKibboDefs::AssetID(data->id));
    SetChildText(*this, "NameLabel", MPKibboDefs::Name(data->id));
    SetStatusBarPosition();
    for (const char* badge : {"DivisionBar", "DivisionBarSmall"}) {
        FindChild<KibboDivisionBarSmall>(*this, badge)->SetUp(MPKibboDefs::Division(data->id));
    }
    FindChild<KibboHPBar>(*this, "HPBar")->SetHPMax(static_cast<float>(data->hpStat), data->hp);
    FindChild<KibboLevelBar>(*this, "LevelBar")->SetLevel(data->level);
    FindChild<KibboEvolveBar>(*this, "EvolveBar")
        ->SetUp(data->evolutionPoints, MPKibboDefs::EvolutionRequirement(data->id));
    element->SetUp(MPKibboDefs::ElementType(data->id), eElementImageSize::LARGE,
                   _displayParams.retainElementGapOnDeactivate);
    FindChild<KibboLockImage>(*this, "LockImage")->SetUp(*data);
    if (_displayParams.tag == eKibboCellTagType::OUT)
        SetChildText(*this, "TagBar/Label", TextDefs::PARTY_CELL_OUT_BAR());
    if (_displayParams.tag == eKibboCellTagType::NEW) {
        SetChildText(*this, "TagBar/Label", TextDefs::KIBBO_STORAGE_CELL_NEW_BAR());
    }
}

Steps MPKibboCell::TweenToHP(float value) { co_await FindChild<KibboHPBar>(*this, "HPBar")->SetHPWithTween(value); }

void MPKibboCell::PulseLevelBar() { PunchScale(*FindChild(*this, "LevelBar"), glm::vec3(.4f), .6f, 1, 0); }

void MPKibboCell::SetEvolutionPoints(int value) {
    FindChild<KibboEvolveBar>(*this, "EvolveBar")->SetEvolutionPoints(static_cast<float>(value));
}

Steps MPKibboCell::TweenToEvolutionPoints(int value) {
    co_await FindChild<KibboEvolveBar>(*this, "EvolveBar")->SetEvolutionPointsWithTween(static_cast<float>(value));
}

// Behind the name.
void MPKibboCell::SetStatusBarPosition() {
    const Transform& name = FindChild(*this, "NameLabel")->transform();
    Transform& icons = FindChild(*this, "StatusBar")->transform();
    icons.SetAnchoredPosition({name.anchoredPosition().x + name.size().x + kStatusGap, icons.anchoredPosition().y});
}

/*
 * Draws one online Kibbo, or turns the same cell into a header or a plain species. SetUp stores
 * the data and display parameters, then goes through SetUsed to Refresh, which fills the parts
 * from that stored state. Refresh can also be called by itself to swap the data of a cell that is
 * already set up. The evolution point methods move the bar and leave the data as it is.
 */
#include "ui/multiplayer/MPKibboCell.h"

#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboElementImage.h"
#include "ui/kibbo/KibboEvolveBar.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/kibbo/KibboLockImage.h"
#include "ui/kibbo/MPKibboStatusBar.h"

REGISTER_COMPONENT(MPKibboCell);

void MPKibboCell::Describe(ComponentType& type) {
    KibboCellBase::Describe(type);
    type.Field("simpleCell", &MPKibboCell::_kibboCellSimple);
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
    // An override wins even when it holds an empty string; with neither override nor data the id
    // is empty. The parameters are stored before this, as Show reads the tag from them.
    KibboCellBase::SetUp(overrideID ? *overrideID : data ? data->netId : "");
    Show(Look::Full);
    SetUsed(data != nullptr);
    if (data) FindChild<KibboIconMaterialHandler>(*this, "InfoBar/Portrait")->SetVariant(data->variant());
}

void MPKibboCell::SetupHeaderCell(const std::string& text) {
    Show(Look::Header);
    _headerCell->SetUp(text);
}

void MPKibboCell::SetupSimpleKibboCell(const std::string& id, KibboVariant variant, const std::string& index) {
    Show(Look::Simple);
    _kibboCellSimple->SetUp(id, index);
    _kibboCellSimple->SetVariant(variant);
    // Both the outer and the inner cell get `index` as their id, while `id` just picks the species
    // that is drawn. Two cells with the same species can so be told apart.
    KibboCellBase::SetUp(index);
}

void MPKibboCell::SetUsed(bool value) {
    KibboCellBase::SetUsed(value);
    if (_data) ShowChild(*this, "Vacancy", false);  // a Kibbo that can't be used lives there all the same
    // What is drawn depends on _data and not on `value`, so a Kibbo that can't be used keeps its
    // picture and numbers.
    Refresh(_data, false);
}

void MPKibboCell::SetSelect(bool value) {
    KibboCellBase::SetSelect(value);
    if (_kibboCellSimple) _kibboCellSimple->SetSelect(value);
}

void MPKibboCell::ShowParts(bool isShown) {
    const auto& shows = _displayParams;
    ShowKibboParts(isShown, shows.tag, shows.divisionSize, shows.showHP);
    ShowChild(*this, "EvolveBar", isShown && shows.showEvolveBar);
    ShowChild(*this, "LockImage", isShown);
}

void MPKibboCell::Refresh(const std::shared_ptr<MPOpponentKibboData>& data, bool withStatusAnim) {
    _data = data;
    ShowParts(data != nullptr);
    FindChild<MPKibboStatusBar>(*this, "StatusBar")->SetUp(data.get(), withStatusAnim);
    auto* element = FindChild<KibboElementImage>(*this, "ElementType");
    // Without data the other parts are already hidden and the status bar has been given null.
    // Everything below reads through `data`, so it has to stop here.
    if (!data) return element->SetActive(false);

    ShowSpecies(MPKibboDefs::AssetID(data->id), MPKibboDefs::Name(data->id), MPKibboDefs::Division(data->id));
    ShowValues(data->level, data->hp, data->hpStat);
    FindChild<KibboEvolveBar>(*this, "EvolveBar")
        ->SetUp(data->evolutionPoints, MPKibboDefs::EvolutionRequirement(data->id));
    element->SetUp(MPKibboDefs::ElementType(data->id), eElementImageSize::LARGE,
                   _displayParams.retainElementGapOnDeactivate);
    FindChild<KibboLockImage>(*this, "LockImage")->SetUp(*data, _displayParams.isInArena);
    WriteTag(_displayParams.tag);
}

void MPKibboCell::SetEvolutionPoints(int value) {
    FindChild<KibboEvolveBar>(*this, "EvolveBar")->SetEvolutionPoints(static_cast<float>(value));
}

Steps MPKibboCell::TweenToEvolutionPoints(int value) {
    co_await FindChild<KibboEvolveBar>(*this, "EvolveBar")->SetEvolutionPointsWithTween(static_cast<float>(value));
}

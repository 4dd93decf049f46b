/*
 * Shows one species with its picture, measures and description. The portrait waits at
 * _kKibboOutPosX from LateAwake on, slides in at the end of SetUp and slides out again when the
 * player goes back. SetUp keeps a copy of the species, from which SetLabels can write all texts
 * again.
 */
#include "ui/screens/KibbodexEntryUI.h"

#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/kibbo/KibboImage.h"
#include "ui/screens/SpeciesBar.h"

REGISTER_COMPONENT(KibbodexEntryUI);

void KibbodexEntryUI::LateAwake() {
    _kibbo = &Part("Kibbo");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    // Only x changes; y is read back first because the position is set as a whole.
    const float y = _kibbo->transform().anchoredPosition().y;
    _kibbo->transform().SetAnchoredPosition({_kKibboOutPosX, y});
}

void KibbodexEntryUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &KibbodexEntryUI::MainMenuBtnPressedHandler); }

void KibbodexEntryUI::SetUp(const Species& species, KibboVariant variant) {
    // SetLabels reads _species, so it has to be stored before the call below.
    _species = species;
    _mainMenu->SetPositionIn();
    auto& picture = Part<KibboImage>("Kibbo/Picture");
    picture.SetKibbo(species.assetID);
    KibboIconMaterialHandler::ShowVariant(variant, picture);
    Part<SpeciesBar>("TopBar").SetUp(species, variant);
    SetLabels();
    // From 900 to 500 the portrait covers 400 units in half a second.
    MoveAnchoredTo(*_kibbo, Axis::X, _kKibboInPosX, _kKibboInOutDuration);
}

void KibbodexEntryUI::SetLabels() {
    // Without a species there is nothing to describe, so a call before SetUp does nothing.
    if (_species.id.empty()) return;
    SetChildText(*this, "BottomBar/Height/Title", TextDefs::KIBBODEX_ENTRY_HEIGHT_TITLE());
    SetChildText(*this, "BottomBar/Height/Label", Measure(_species.height));
    SetChildText(*this, "BottomBar/Weight/Title", TextDefs::KIBBODEX_ENTRY_WEIGHT_TITLE());
    SetChildText(*this, "BottomBar/Weight/Label", Measure(_species.weight));
    SetChildText(*this, "BottomBar/Characteristics/Title", TextDefs::KIBBODEX_ENTRY_CHARACTERISTIC_TITLE());
    SetChildText(*this, "BottomBar/Characteristics/Label", _species.Characteristic());
    SetChildText(*this, "BottomBar/Description/Title", TextDefs::KIBBODEX_ENTRY_DESCRIPTION_TITLE());
    SetChildText(*this, "BottomBar/Description/Label", _species.Description());
    _dialogue->SetText(Format(TextDefs::KIBBODEX_ENTRY_DIAL_SET_UP(), _species.Name()));
}

void KibbodexEntryUI::MainMenuBtnPressedHandler(int index) {
    if (index != 0) return;
    // The slide is started but not waited for: BackEvent follows at once, while the portrait is
    // still on its way out.
    MoveAnchoredTo(*_kibbo, Axis::X, _kKibboOutPosX, _kKibboInOutDuration);
    BackEvent();
}

/*
 * Shows one species with its picture, measurements and description, and lets the picture slide in
 * and out. LateAwake finds the parts and puts the picture at its outer position. SetUp then fills
 * the page and starts the slide in, and a press on button 0 starts the slide out and raises
 * BackEvent.
 */
#include "campaign/screens/KibbodexEntryUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "campaign/screens/SpeciesBar.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(KibbodexEntryUI);

void KibbodexEntryUI::LateAwake() {
    _kibbo = &Part("Kibbo");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    const float y = _kibbo->transform().anchoredPosition().y;
    // Starts outside at x = 900 and keeps the height from the layout. Without this, the slide in
    // SetUp would start from wherever the layout has the picture.
    _kibbo->transform().SetAnchoredPosition({_kKibboOutPosX, y});
}

void KibbodexEntryUI::AddEvents() { _mainMenu->BtnPressedEvent.Add(this, &KibbodexEntryUI::MainMenuBtnPressedHandler); }

void KibbodexEntryUI::SetUp(const std::string& id) {
    _id = id;
    _mainMenu->SetPositionIn();
    Part<Image>("Kibbo/Picture")
        .SetSprite(App::assetBundle->LoadSprite(KibboDefs::AssetID(id), eSpriteAssetType::FRONT));
    Part<SpeciesBar>("TopBar").SetUp(id);
    // The texts depend on the species, so they are written once _id is set.
    SetLabels();
    // Slides from 900 to 500, that is 400 to the left in half a second.
    MoveAnchoredTo(*_kibbo, Axis::X, _kKibboInPosX, _kKibboInOutDuration);
}

void KibbodexEntryUI::SetLabels() {
    // Until SetUp has given an ID there is no species to look up, so earlier calls leave the
    // labels alone.
    if (_id.empty()) return;
    SetChildText(*this, "BottomBar/Height/Title", TextDefs::KIBBODEX_ENTRY_HEIGHT_TITLE());
    SetChildText(*this, "BottomBar/Height/Label", KibboDefs::Height(_id));
    SetChildText(*this, "BottomBar/Weight/Title", TextDefs::KIBBODEX_ENTRY_WEIGHT_TITLE());
    SetChildText(*this, "BottomBar/Weight/Label", KibboDefs::Weight(_id));
    SetChildText(*this, "BottomBar/Characteristics/Title", TextDefs::KIBBODEX_ENTRY_CHARACTERISTIC_TITLE());
    SetChildText(*this, "BottomBar/Characteristics/Label", KibboDefs::Characteristic(_id));
    SetChildText(*this, "BottomBar/Description/Title", TextDefs::KIBBODEX_ENTRY_DESCRIPTION_TITLE());
    SetChildText(*this, "BottomBar/Description/Label", KibboDefs::Description(_id));
    _dialogue->SetText(Format(TextDefs::KIBBODEX_ENTRY_DIAL_SET_UP(), KibboDefs::Name(_id)));
}

void KibbodexEntryUI::MainMenuBtnPressedHandler(int index) {
    if (index != 0) return;
    // The slide is started before the event, and BackEvent doesn't wait for it to end.
    MoveAnchoredTo(*_kibbo, Axis::X, _kKibboOutPosX, _kKibboInOutDuration);
    BackEvent();
}

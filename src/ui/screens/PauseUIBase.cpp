/*
 * Ties each child button of the pause pad to one event, so owners react to events and needn't know
 * the buttons. Subclasses write the running line through ShowLine.
 */
#include "ui/screens/PauseUIBase.h"

#include "content/text/TextDefs.h"
#include "ui/RunningText.h"

void PauseUIBase::LateAwake() {
    AddButton("PartyBtn", PartyPressedEvent, TextDefs::PAUSE_MENU_BTN_PARTY);
    AddButton("BagBtn", BagPressedEvent, TextDefs::PAUSE_MENU_BTN_BAG);
    AddButton("KibbodexBtn", KibbodexPressedEvent, TextDefs::PAUSE_MENU_BTN_KIBBODEX);
    AddButton("GachaBtn", GachaPressedEvent, TextDefs::PAUSE_MENU_BTN_GACHA);
    AddButton("SalesmanZorvBtn", SalesmanZorvPressedEvent, TextDefs::PAUSE_MENU_BTN_SALESMAN);
    AddButton("SettingsBtn", SettingsPressedEvent, TextDefs::PAUSE_MENU_BTN_SETTINGS);
    AddButton("BackBtn", BackPressedEvent);
}

// Empty text means there is no news: the icon goes off and Ticker/Idle comes on. Other text does
// the reverse, so one of the two is on at a time.
void PauseUIBase::ShowLine(const std::string& text) {
    Part<RunningText>("NotificationMask/NotificationLabel").SetText(text);
    Part("NotificationIcon").SetActive(!text.empty());
    Part("Ticker/Idle").SetActive(text.empty());
}

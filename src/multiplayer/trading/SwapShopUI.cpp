/*
 * Gives a room of the swap shop its keeper, its menu and its tutorial arrow. LateAwake finds the
 * menu and the dialogue that the other methods rely on. A speech hides the keeper and the menu and
 * moves the goods aside; its end brings them back and then runs the caller's callback, which may
 * start another speech or point at a button.
 */
#include "multiplayer/trading/SwapShopUI.h"

#include "content/NPCDefs.h"
#include "engine/core/Format.h"
#include "engine/ui/Label.h"
#include "ui/AssetIcon.h"
#include "ui/FTUE.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/TutorialTipArrowUI.h"
#include "ui/dialogue/DialogueUI.h"

void SwapShopUI::LateAwake() {
    _menu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<DialogueUI>("Dialogue");
    SetChildIcon(*this, "Keeper", kCharacterAssetID, eSpriteAssetType::FRONT);
}

void SwapShopUI::AddEvents() {
    Listen(_menu->BtnPressedEvent, &SwapShopUI::MenuBtnPressedHandler);
    Listen(_dialogue->DialogueStartedEvent, &SwapShopUI::SpeechStartedHandler);
    Listen(_dialogue->DialogueFinishedEvent, &SwapShopUI::SpeechFinishedHandler);
}

void SwapShopUI::SetLabels() { Part<Label>("Ribbon/Label").SetText(NPCDefs::Name(kNPCNameID)); }

void SwapShopUI::ShowLine(const LocalizedText& text) { ShowLine(ToText(text())); }

void SwapShopUI::ShowLine(const std::string& text) { Part<MenuDialogue>("MenuBar/Dialogue").SetText(text); }

void SwapShopUI::ShowKeeper(bool isShown) {
    for (const char* part : {"Keeper", "MenuBar"}) Part(part).SetActive(isShown);
    // The goods stand at 0 beside the keeper and move to 740 while the dialogue takes that place.
    Part("Goods").transform().SetAnchoredPosition({isShown ? 0 : kGoodsAside, 0});
}

void SwapShopUI::Speak(const std::vector<LocalizedText>& pages, Callback<> then) {
    std::vector<DialogueDataEntry> entries;
    for (const LocalizedText& page : pages)
        entries.emplace_back(page(), NPCDefs::Name(kNPCNameID), kCharacterAssetID, eDirection::LEFT);
    _dialogue->DisplaySpeech(DialogueData(std::move(entries)), {}, {this, [this, then = std::move(then)] {
                                 // The menu comes back before the callback runs, because the
                                 // callback may point at one of its buttons.
                                 ShowKeeper(true);
                                 then();
                             }});
}

// Lets SpeechFinishedHandler keep the keeper hidden if another speech is already running.
bool SwapShopUI::IsSpeaking() const { return _dialogue->inUse(); }

void SwapShopUI::PointAt(const std::string& button, eDirection from) {
    // The first arrow stays until PointNowhere; a further call changes neither it nor the enabled
    // buttons.
    if (_pointing || _ftueArrow) return;
    _menu->EnableOnly(button);
    _pointing = Start(Point(button, from));
}

void SwapShopUI::PointNowhere() {
    // Only if an arrow was up or on its way, so that a call without one doesn't enable buttons
    // that the room has turned off.
    if (_pointing || _ftueArrow) _menu->SetAllBtnsEnabled(true);
    // Stopping the steps matters when the frame hasn't ended yet, or the arrow would still appear
    // afterwards.
    _pointing.Stop();
    FTUE::DestroyFtueArrow(_ftueArrow.get());
}

// The name is taken by value because these steps go on after PointAt has returned, when a
// reference to its argument could be dangling.
Steps SwapShopUI::Point(std::string button, eDirection from) {
    co_await EndOfFrame();  // the buttons have found their places
    _ftueArrow = FTUE::SetUpFTUEArrow(Part("MenuBar"), Part("MenuBar/MainMenu/" + button), from);
}

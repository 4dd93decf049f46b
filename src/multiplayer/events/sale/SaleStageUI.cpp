/*
 * Moves the stage between two states: Quenna with the menu, or a speech. Speak slides her out,
 * hides the menu and starts the dialogue; when the last pending speech ends, both return and the
 * caller's callback runs. LateAwake finds the parts that the other methods use, so it has to come
 * first. The clock text is written anew on each update from toNextPhase.
 */
#include "multiplayer/events/sale/SaleStageUI.h"

#include "app/FernwickUtils.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/ui/Label.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/FTUE.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/TutorialTipArrowUI.h"
#include "ui/dialogue/DialogueUI.h"

void SaleStageUI::LateAwake() {
    _dialogue = &Part<DialogueUI>("Dialogue");
    _menu = FindChild<MenuBase>(*this, "MenuBar/MainMenu");
    // Not the same as "Dialogue" above, which holds the speeches: this one belongs to the menu and
    // is hidden with it.
    _menuDialogue = FindChild<MenuDialogue>(*this, "MenuBar/Dialogue");
    _quennaImage = object().Find("Host/Quenna");
    SetChildIcon(*this, "Host/Quenna", "CharacterZoraSaleQuenna", eSpriteAssetType::FRONT);
}

LocalizedText SaleStageUI::clockText() const { return TextDefs::RAID_ACTIVE_TIMER; }

void SaleStageUI::ManualUpdate(float) {
    SetChildText(*this, "TimePanel/TimeText",
                 Format(clockText()(), FernwickUtils::GetPrettyStringTimeLeftUntilDateTime(toNextPhase)));
}

void SaleStageUI::PointAt(const std::string& button) {
    static constexpr float kFromEnd = 70;
    SceneObject& target = Part("MenuBar/MainMenu/" + button);
    _menu->EnableOnly(button);
    Transform& arrow = FTUE::SetUpFTUEArrow(Part("MenuBar"), target)->object().transform();
    // Half the width leads from the middle to the right end, and 70 back from there: a button 400
    // wide moves the arrow by 130.
    arrow.SetLocalPosition(arrow.localPosition() + glm::vec3(target.transform().size().x / 2 - kFromEnd, 0, 0));
}

bool SaleStageUI::IsSpeaking() const { return _dialogue->inUse(); }

void SaleStageUI::Speak(DialogueData speech, Callback<> then) {
    ++_speeches;
    SlideOut();
    ShowChild(*this, "MenuBar", false);
    _dialogue->DisplaySpeech(std::move(speech), {}, {this, [this, then = std::move(then)] {
                                 // With two speeches the counter stands at 2. The end of the first
                                 // makes it 1 and returns, so its callback is dropped; the end of
                                 // the second makes it 0 and goes on.
                                 if (--_speeches > 0) return;  // the next one waits already, and decides what follows
                                 ShowChild(*this, "MenuBar", true);
                                 SlideIn();
                                 then();
                             }});
}

void SaleStageUI::SlideOut() {
    // Stages without "Host/Quenna" speak as well, only nothing slides.
    if (!_quennaImage) return;
    KillTweens(_quennaImage.get());
    MoveAnchoredTo(*_quennaImage, _kQuennaOut, _kTweenDuration).OnComplete({this, &SaleStageUI::HideQuenna});
}

void SaleStageUI::SlideIn() {
    if (!_quennaImage) return;
    // A slide out may still be under way, and its end would hide her again.
    KillTweens(_quennaImage.get());
    _quennaImage->SetActive(true);
    MoveAnchoredTo(*_quennaImage, _kQuennaIn, _kTweenDuration);
}

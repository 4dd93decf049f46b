/*
 * Plays the stage for AttackLessons: it shows the new attack's box, tells messages and asks which
 * attack to forget. ShowNewAttack comes before the question, which uses the name it keeps. The
 * menu's presses arrive through an event and are left in _pressedIndex, where AskForgottenAttack
 * waits for them.
 */
#include "ui/attacks/AttackLearning.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "app/UIBase.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "profile/PlayerDefs.h"
#include "ui/MenuDialogue.h"
#include "ui/attacks/AttackLearnNewBox.h"
#include "ui/attacks/BattleAttackMenu.h"

AttackLearning::AttackLearning(MenuDialogue& dialogue, BattleAttackMenu& attackMenu, SceneObject& boxContainer)
    : _dialogue(&dialogue), _attackMenu(&attackMenu), _boxContainer(&boxContainer) {}

void AttackLearning::OnCreate() {
    _attackMenu->BtnPressedEvent.Add(this, &AttackLearning::AttackMenuBtnPressedHandler);
}

Steps AttackLearning::Say(BattleMessage message) {
    co_await _dialogue->TweenTextCo(std::move(message.text), message.readDelay, message.isSkippable);
}

Steps AttackLearning::ShowNewAttack(AttackDisplayInfo attack) {
    SceneObject* made =
        UI::Instantiate(AttackPanel::TemplateFor("AttackLearnNewBox", attack.catagory), _boxContainer.get());
    // Without a template there is no box, and the lesson goes on without it.
    if (!made) co_return;
    _newAttackName = attack.name;
    _box = made->Get<AttackLearnNewBox>();
    _box->SetUp(attack, 0);
    _box->SetPositionOut();
    co_await EndOfFrame();
    // Not awaited: the caller can go on while the box slides in.
    Start(_box->TweenIn());
}

void AttackLearning::HideNewAttack() {
    // Box and menu leave at the same time, and nobody waits for either.
    if (_box) _box->Start(_box->TweenOut(true));
    Start(HideMenu());
}

Steps AttackLearning::PutNewAttackAway() {
    Start(HideMenu());
    if (!_box) co_return;
    // TweenOut must not destroy the box here, as the next line still uses it.
    co_await _box->Start(_box->TweenOut(false));
    _box->object().Destroy();
}

Steps AttackLearning::HideMenu() {
    co_await _attackMenu->TweenOut();
    // Told only after the menu has gone, as its coming is told before it moves.
    MenuNeededEvent(false);
}

Steps AttackLearning::AskForgottenAttack(std::shared_ptr<KibboData> kibboData, Reply<int> answer) {
    _attackMenu->ShowAttacksOf(*kibboData);
    return AskForgottenAttack(std::move(answer));
}

void AttackLearning::EndLesson(KibboData& kibboData, const AttackData& attack) {
    PlayerDefs::EndLesson(kibboData, attack.id);
}

Steps AttackLearning::AskForgottenAttack(Reply<int> answer) {
    MenuNeededEvent(true);
    co_await _attackMenu->TweenIn();
    for (bool isSure = false; !isSure;) {
        // Forgets presses from before; otherwise one of them would count as the answer at once.
        _pressedIndex = kNone;
        co_await Until([this] { return _pressedIndex != kNone; });
        // An index past the attacks means to keep them all, which needs no confirmation.
        if (_pressedIndex >= KibboDefs::kAttacksPerKibboMax) break;
        // New in each round, so that an earlier no can't answer for the next attack. Pressing 2,
        // then no, then 0 and yes answers 0.
        const Reply<bool> reply;
        AskWhetherSure(reply);
        co_await reply.Come();
        isSure = *reply;
    }
    _attackMenu->SetInteractable(false);
    // Only a real attack has its button disabled, not the way back.
    if (_pressedIndex < KibboDefs::kAttacksPerKibboMax) _attackMenu->SetBtnEnabled(_pressedIndex, false);
    answer(_pressedIndex);
}

// The menu looks like the one of the battle before, where the same press only used the attack.
void AttackLearning::AskWhetherSure(Reply<bool> reply) {
    auto* popup = App::states->Get<GenericPopupState>();
    // Only button 1 means yes. After another one the loop waits for a new press.
    popup->Ask(Format(TextDefs::BATTLE_FORGET_ATTACK(), _attackMenu->AttackNameOn(_pressedIndex), _newAttackName),
               {ToText(TextDefs::NOTIFICATION_PROMPT_BTN_YES())}, true,
               {this, [reply](int button) { reply(button == 1); }});
    popup->MarkDangerous(1);
}

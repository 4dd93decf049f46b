#include "ui/attacks/AttackLearning.h"

#include "app/UIBase.h"
#include "content/KibboDefs.h"
#include "ui/MenuDialogue.h"
#include "ui/attacks/AttackLearnNewBox.h"
#include "ui/attacks/BattleAttackMenu.h"

AttackLearning::AttackLearning(MenuDialogue& dialogue, BattleAttackMenu& attackMenu, SceneObject& boxContainer)
    : _dialogue(&dialogue), _attackMenu(&attackMenu), _boxContainer(&boxContainer) {}

void AttackLearning::OnCreate() {
    _attackMenu->BtnPressedEvent.Add(this, &AttackLearning::AttackMenuBtnPressedHandler);
}
void AttackLearning::OnDestroy() {
    if (_attackMenu) _attackMenu->BtnPressedEvent.Remove(this, &AttackLearning::AttackMenuBtnPressedHandler);
}

Steps AttackLearning::Say(BattleMessage message) {
    co_await _dialogue->TweenTextCo(std::move(message.text), message.readDelay, message.isSkippable);
}

Steps AttackLearning::ShowNewAttack(const AttackData& attack) {
    const AttackDisplayInfo info(attack, 0);
    SceneObject* made =
        UI::Instantiate(AttackPanel::TemplateFor("AttackLearnNewBox", info.catagory), _boxContainer.get());
    if (!made) co_return;
    _box = made->Get<AttackLearnNewBox>();
    _box->SetUp(info, 0);
    _box->SetPositionOut();
    co_await EndOfFrame();
    Start(_box->TweenIn());
}

void AttackLearning::HideNewAttack() {
    if (_box) _box->Start(_box->TweenOut(true));
    Start(HideMenu());
}

Steps AttackLearning::HideMenu() {
    co_await _attackMenu->TweenOut();
    MenuNeededEvent(false);
}

Steps AttackLearning::AskForgottenAttack(std::shared_ptr<KibboData> kibboData, Reply<int> answer) {
    _pressedIndex = kNone;
    _attackMenu->ShowAttacksOf(*kibboData);
    MenuNeededEvent(true);
    co_await _attackMenu->TweenIn();
    co_await Until([this] { return _pressedIndex != kNone; });
    _attackMenu->SetInteractable(false);
    if (_pressedIndex < KibboDefs::kAttacksPerKibboMax) _attackMenu->SetBtnEnabled(_pressedIndex, false);
    answer(_pressedIndex);
}

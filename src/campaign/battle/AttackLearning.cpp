/*
 * Teaches a creature the attacks of its level and tells the player about it. An attack goes into a
 * free slot if there is one; otherwise ReplaceAttack shows the new attack, opens the attack menu
 * and waits for a press. The press arrives through the menu's event and is passed on in
 * _levelUpSwapAttackIndex, which the waiting steps watch. The creature's data is shared and
 * changed in place.
 */
#include "campaign/battle/AttackLearning.h"

#include "app/UIBase.h"
#include "content/AttackDefs.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "ui/AttackLearnNewBox.h"
#include "ui/BattleAttackMenu.h"
#include "ui/MenuDialogue.h"

AttackLearning::AttackLearning(MenuDialogue& dialogue, BattleAttackMenu& attackMenu, SceneObject& container)
    : _dialogue(&dialogue), _attackMenu(&attackMenu), _container(&container) {}

void AttackLearning::OnCreate() {
    _attackMenu->BtnPressedEvent.Add(this, &AttackLearning::AttackMenuBtnPressedHandler);
}
void AttackLearning::OnDestroy() {
    // The menu may be gone before this component, hence the check.
    if (_attackMenu) _attackMenu->BtnPressedEvent.Remove(this, &AttackLearning::AttackMenuBtnPressedHandler);
}

Steps AttackLearning::Say(std::string text) { return _dialogue->TweenTextCo(std::move(text), kReadDelay, true); }

Steps AttackLearning::LearnForLevel(std::shared_ptr<KibboData> kibboData) {
    for (const auto& [level, attackID] : KibboDefs::Attacks(kibboData->id)) {
        // Several attacks may belong to one level. They are learned one after the other, so a
        // second one already finds the slots as the first has left them.
        if (level == kibboData->level) co_await Learn(kibboData, attackID);
    }
}

// The parameters are taken by value because the steps outlive the call: a reference could dangle
// after the first wait.
Steps AttackLearning::Learn(std::shared_ptr<KibboData> kibboData, std::string attackID) {
    const int freeSlot = kibboData->GetAvailableAttackSlot();
    // A negative slot means that all are taken.
    if (freeSlot < 0) {
        co_await ReplaceAttack(kibboData, attackID);
        co_return;
    }
    kibboData->AddAttackToSlot(freeSlot, attackID);
    co_await Say(Format(TextDefs::BATTLE_LEARNED(), KibboDefs::Name(kibboData->id), AttackDefs::GetData(attackID)->name));
}

Steps AttackLearning::ReplaceAttack(std::shared_ptr<KibboData> kibboData, std::string attackID) {
    const std::string kibbo = ToText(KibboDefs::Name(kibboData->id));
    const AttackDisplayInfo attack(*AttackDefs::GetData(attackID), 0);
    const std::string attackName = ToText(attack.name);

    SceneObject* made = UI::Instantiate(AttackPanel::TemplateFor("AttackLearnNewBox", attack.catagory), _container.get());
    Ref<AttackLearnNewBox> box = made->Get<AttackLearnNewBox>();
    box->SetUp(attack, 0);
    box->SetPositionOut();
    co_await NextFrame();
    co_await box->TweenIn();
    co_await Say(Format(TextDefs::BATTLE_WANTS_TO_LEARN_1(), kibbo, attackName));
    co_await Say(ToText(TextDefs::BATTLE_WANTS_TO_LEARN_2()));
    // The question gets no reading time, unlike the lines before it, as the menu is to follow
    // directly.
    co_await _dialogue->TweenTextCo(Format(TextDefs::BATTLE_WANTS_TO_LEARN_3(), attackName), 0, false);

    // The handler hears all presses of this menu, also those that choose an attack in a turn.
    // Without the reset an old index would end the wait below at once.
    _levelUpSwapAttackIndex = -1;
    RefreshAttackMenu(*kibboData);
    MenuNeededEvent(true);
    co_await _attackMenu->TweenIn();
    co_await Until([this] { return _levelUpSwapAttackIndex >= 0; });
    _attackMenu->SetInteractable(false);

    const int slot = _levelUpSwapAttackIndex;
    // The buttons below the maximum are the slots themselves. An index from there on is the back
    // button, and the creature's attacks stay untouched.
    if (slot >= KibboDefs::kAttacksPerKibboMax) {
        co_await Say(Format(TextDefs::BATTLE_DID_NOT_LEARN(), kibbo, attackName));
        co_await box->TweenOut(true);
    } else {
        // Learned before anything is told: whoever leaves now loses no attack.
        const std::string forgotten = kibboData->attackIDs[static_cast<std::size_t>(slot)].value_or("");
        kibboData->RemoveAttackFromSlot(slot);
        // Drawn between removing and adding, so the slot looks empty while the player reads what
        // was forgotten, although the data already holds the new attack. The next refresh shows
        // it.
        RefreshAttackMenu(*kibboData);
        kibboData->AddAttackToSlot(slot, attackID);
        co_await Say(Format(TextDefs::BATTLE_FORGOT_ATTACK(), kibbo, AttackDefs::GetData(forgotten)->name));
        RefreshAttackMenu(*kibboData);
        co_await box->TweenOut(true);
        co_await Say(Format(TextDefs::BATTLE_LEARNED(), kibbo, attackName));
    }
    co_await _attackMenu->TweenOut();
    MenuNeededEvent(false);
}

void AttackLearning::RefreshAttackMenu(const KibboData& kibboData) {
    for (int slot = 0; slot < KibboDefs::kAttacksPerKibboMax; ++slot) {
        const auto index = static_cast<std::size_t>(slot);
        const auto& id = kibboData.attackIDs[index];
        // An empty slot is disabled and keeps its old content, as there is no attack to set it up
        // with.
        _attackMenu->SetBtnEnabled(slot, id.has_value());
        if (id) _attackMenu->SetUpBtn(slot, AttackDisplayInfo(*AttackDefs::GetData(*id), kibboData.attackPPs[index]), true);
    }
}

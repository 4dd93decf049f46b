/*
 * Leads a taught battle through a fixed sequence held in currentStep. The battle's calls drive it:
 * ShowMainMenu, TurnEnds, ShowAttackMenu and a long press look at the step, move it on, and then
 * lock buttons or put up a tip. The two menu methods do this first and then return the BattleUI
 * version, because its prompt goes through Prompt, which is blank while a tip is up.
 */
#include "campaign/battle/BattleTutorialUI.h"

#include "content/ItemDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(BattleTutorialUI);

using Step = eBattleTutorialStep;

static constexpr float kArrowY = 240;  // above the lower edge of the screen, where the menus are
static constexpr float kTipX = -50, kTipBelowTop = 118;  // between the enemy and its bar

// ---- The lessons

Steps BattleTutorialUI::ShowMainMenu() {
    // A step such as T_1_0 is left as soon as it is met. Coming back from the attack menu in T_1_1
    // therefore ends in default and shows no second tip.
    switch (currentStep) {
        case Step::T_1_0:
            currentStep = Step::T_1_1;
            EnableOnly(Fight);
            DisplayTutorialTip(TextDefs::BATTLE_TUTORIAL_1_1().value_or(""), *_mainMenu, Fight);
            break;
        case Step::T_2_0:
            currentStep = Step::T_2_1;
            EnableOnly(Fight);
            DisplayTutorialTip(TextDefs::BATTLE_TUTORIAL_2_1().value_or(""), *_mainMenu, Fight);
            break;
        case Step::T_3_0:
            currentStep = Step::T_3_1;
            EnableOnly(Switch);
            // With nobody to switch to, EnableOnly has just freed all buttons and no tip is shown.
            // The step is T_3_1 all the same, so the next TurnEnds goes on to T_3_2.
            if (!CanDo(Switch)) break;
            DisplayTutorialTip(Format(TextDefs::BATTLE_TUTORIAL_3_1_PARAMERTIZED(), KibboDefs::Name("KibboMustache"),
                                      TextDefs::KIBBO_ELEMENT_SCISSORS(), KibboDefs::Name("KibboBaby"),
                                      TextDefs::KIBBO_ELEMENT_ROCK()),
                               *_mainMenu, Switch, "Type");
            break;
        case Step::T_3_3:
            RemoveTutorialTip();
            break;
        // Going back without a long press returns to T_4_0, so the next ShowAttackMenu shows the
        // tip again.
        case Step::T_4_1:
            RemoveTutorialTip();
            currentStep = Step::T_4_0;
            break;
        default:
            break;
    }
    return BattleUI::ShowMainMenu();
}

Steps BattleTutorialUI::TurnEnds() {
    if (currentStep == Step::T_1_1) {
        currentStep = Step::T_1_2;
        EnableOnly(Fight);
        DisplayTutorialTip(TextDefs::BATTLE_TUTORIAL_1_2().value_or(""), *_mainMenu, Fight);
    } else if (currentStep == Step::T_2_1 || currentStep == Step::T_2_2) {
        // T_2_2 leads to itself: after each further turn the bag is pointed at again, for as long
        // as it holds something to capture with.
        currentStep = Step::T_2_2;
        EnableOnly(Bag);
        if (CanDo(Bag)) DisplayTutorialTip(TextDefs::BATTLE_TUTORIAL_2_2().value_or(""), *_mainMenu, Bag);
    } else if (currentStep == Step::T_3_1) {
        currentStep = Step::T_3_2;
        EnableOnly(Fight);
    }
    // BattleUI::TurnEnds isn't called, so its message about hurrying stays out of the lessons.
    co_return;
}

Steps BattleTutorialUI::ShowAttackMenu(std::shared_ptr<KibboData> kibboData) {
    RemoveTutorialTip();
    if (currentStep == Step::T_4_0) {
        currentStep = Step::T_4_1;
        DisplayTutorialTip(TextDefs::BATTLE_TUTORIAL_4_1().value_or(""), *_attackMenu, 0);
    } else if (currentStep == Step::T_3_2) {
        currentStep = Step::T_3_3;
        if (kibboData->id == KibboDefs::kTutorialWildID) {  // which not everybody catches
            DisplayTutorialTip(Format(TextDefs::BATTLE_TUTORIAL_3_3_PARAMERTIZED(), KibboDefs::Name(kibboData->id),
                                      TextDefs::KIBBO_ELEMENT_ROCK(), TextDefs::KIBBO_ELEMENT_SCISSORS()),
                               *_attackMenu, 0);
        }
    }
    // Moved last, because the id is read above.
    return BattleUI::ShowAttackMenu(std::move(kibboData));
}

void BattleTutorialUI::AttackMenuBtnLongPressStartHandler(int) {
    // Only this gets from T_4_1 to T_4_2, a step that no other method here reacts to.
    if (currentStep != Step::T_4_1) return;
    RemoveTutorialTip();
    currentStep = Step::T_4_2;
}

// ---- Buttons and hints

bool BattleTutorialUI::CanDo(Btn btn) const {
    if (btn == Switch) return player().FirstAble(player().currentKibboData.get()) != nullptr;
    if (btn != Bag) return true;
    return std::ranges::any_of(*player().items, [](const auto& item) {
        return ItemDefs::EffectType(item.first) == ItemDefs::kEffectTypeCapture;
    });
}

void BattleTutorialUI::EnableOnly(Btn btn) {
    // For Switch with somebody able on the bench, Fight, Bag and Run go off. With nobody able,
    // isPossible is false and all four go on, so the player can't get stuck.
    const bool isPossible = CanDo(btn);
    for (const Btn other : {Fight, Bag, Switch, Run}) _mainMenu->SetBtnEnabled(other, other == btn || !isPossible);
}

void BattleTutorialUI::DisplayTutorialTip(const std::string& description, MenuBase& menu, int btn,
                                          const char* resourceName) {
    RemoveTutorialTip();
    SceneObject* tip =
        UI::Instantiate(std::string("UI/Campaign/Battle/TutorialTips/") + resourceName, _container.get());
    // _tutorialTip stays null here, so the normal prompt appears instead.
    if (!tip) return;
    _tutorialTip = tip->Get<BattleTutorialTipUI>();
    const float top = _container->transform().rect().max().y;
    // For a container whose top is at 800, the text sits at y 682. The arrow takes only its x from
    // the button.
    _tutorialTip->SetUp(description, {kTipX, top - kTipBelowTop},
                        {menu.GetBtnTranform(btn).anchoredPosition().x, kArrowY}, 0);
}

void BattleTutorialUI::RemoveTutorialTip() {
    if (_tutorialTip) _tutorialTip->Remove();
    // Forgotten at once, while the tip still tweens out by itself. Prompt gives its text again
    // from here on, and a second call does nothing.
    _tutorialTip = nullptr;
}

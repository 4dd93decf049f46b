/*
 * Stands between the rules of a battle and the player. SetUp adds a Battle to this object and
 * gives it this object as its stage; the overrides then show what it tells and answer what it
 * asks, while the button handlers pass moves to _battle. Choices made on other screens leave
 * through BattleItemEvent and BattleSwitchEvent and come back through the Uncached methods.
 * LateAwake has to run before SetUp, since it finds the views that SetUp uses.
 */
#pragma once

#include <array>

#include "app/UIBase.h"
#include "battle/stage/BattleBackground.h"
#include "battle/stage/BattleFigures.h"
#include "battle/stage/BattleLevelUp.h"
#include "battle/stage/BattleSounds.h"
#include "battle/stage/Hurry.h"
#include "campaign/battle/Battle.h"
#include "campaign/battle/BattleKibboInfoBar.h"
#include "ui/MenuDialogue.h"
#include "ui/attacks/AttackLearning.h"
#include "ui/attacks/BattleAttackMenu.h"

// The battle on the screen: shows what the rules tell, and gives them the player's choices.
class BattleUI : public UIBase, public BattleStage {
public:
    // The player wants the bag; another creature (or has to choose one); it is clear how the battle ends; it is over.
    Event<> BattleItemEvent;
    // Carries the creature on the field, and true if another one has to be chosen.
    Event<std::shared_ptr<KibboData>, bool> BattleSwitchEvent;
    // Both pass on what Battle reports, with the last enemy creature.
    Event<eBattleOutcomeType, std::shared_ptr<KibboData>> BattleDecidedEvent, BattleFinishedEvent;

    // Begins the battle.
    void SetUp(std::shared_ptr<BattleOpponent> player, std::shared_ptr<BattleOpponentAI> enemy, bool isLevelingActive);
    void SetUpBackground(const std::string& worldID, const std::string& nodeSetID);
    void ShowContainer(bool value) { _container->SetActive(value); }

    // What the player chose in the screens opened over the battle, and that it is on top again.
    void UncachedFromBagMenu(const std::string& itemID, std::shared_ptr<KibboData> kibboData);
    // Null stands for nobody chosen. Call it before UncacheFinished, which ends the wait for the
    // pick.
    void UncachedFromPartyMenu(std::shared_ptr<KibboData> newKibboData);
    // AskForNextKibbo and AskToSwitch wait for this; without it the battle would stand still after
    // the party screen.
    void UncacheFinished() { _waitingForPartyStateToSwitch = false; }
    // What it said has been done.
    virtual void HideHint() {}

    void SetLabels() override;
    void LateAwake() override;
    void AddEvents() override;

    // ---- What the battle tells

    Steps Say(BattleMessage message) override;
    Steps Pause(float seconds) override { co_await Seconds(seconds); }
    Steps ShowTrainers() override;
    Steps AnnounceKibbo(const BattleOpponent& side, std::shared_ptr<KibboData> kibboData) override;
    // isAnnounced means that AnnounceKibbo has already run for this creature, so it isn't brought
    // in a second time.
    Steps SendKibboOut(const BattleOpponent& side, bool isAnnounced) override;
    Steps BringKibboIn(const BattleOpponent& side) override;
    Steps ShowFaint(const BattleOpponent& side) override;
    // The condition is built from the target's creature at the moment of the call.
    Steps ShowScene(AttackScene scene, const BattleOpponent& target) override {
        return _figures->ShowScene(std::move(scene), target.side, KibboCondition(*target.currentKibboData));
    }
    Steps PauseBetweenEffects() override;
    void ShowMiss(const BattleOpponent& attacker) override;
    void ShowParty(const BattleOpponent& side) override { BarOf(side).SetParty(side.kibboDatas); }
    void MeetNext() override { BattleSounds::MeetNext(); }
    // The ID and the message come by value, because the coroutine still reads them after it has
    // been suspended, when a caller's temporary could be gone.
    Steps ShowItem(const BattleOpponent& user, std::string itemID, BattleMessage message) override;
    Steps ShowItemOnBench(const BattleOpponent& user, bool isSuccess, BattleMessage message) override;
    Steps ShowCapture(const BattleOpponent& wildSide, bool isSuccess) override;
    Steps ShowXP(std::shared_ptr<KibboData> kibboData, int xp) override;
    Steps ShowLevelUp(std::shared_ptr<KibboData> kibboData, KibboGrowth::Level level) override;
    Steps EndLevelUp(std::shared_ptr<KibboData> kibboData) override;
    void ShowEnd(eBattleOutcomeType outcome) override;

    // ---- What it asks

    Steps ShowMainMenu() override;
    Steps HideMenus() override;
    Steps TurnEnds() override;
    // The answer is null if the player keeps the creature on the field.
    Steps AskToSwitch(KibboReply answer) override;
    Steps AskForNextKibbo(KibboReply answer) override;
    Steps ShowNewAttack(const AttackData& attack) override { return _attackLearning->ShowNewAttack(attack); }
    Steps AskForgottenAttack(std::shared_ptr<KibboData> kibboData, Reply<int> answer) override {
        return _attackLearning->AskForgottenAttack(std::move(kibboData), std::move(answer));
    }
    void HideNewAttack() override { _attackLearning->HideNewAttack(); }
    void EndLesson(KibboData& kibboData, const AttackData& attack) override {
        _attackLearning->EndLesson(kibboData, attack);
    }
    void Grown(const std::vector<KibboGrowth>& growths) override;

protected:
    // Virtual so that a lesson can put its tip up before the menu comes in.
    virtual Steps ShowAttackMenu(std::shared_ptr<KibboData> kibboData);
    // Nothing happens on a long press in an ordinary battle.
    virtual void AttackMenuBtnLongPressStartHandler(int index) {}
    // What the message box says above a menu.
    virtual std::string Prompt(std::string text) const { return text; }

    // Valid only after SetUp has added _battle, and the same goes for whatever is built on it,
    // such as playerBar().
    const BattleOpponent& player() const { return _battle->player(); }
    const BattleOpponentAI& enemy() const { return _battle->enemy(); }

    Ref<SceneObject> _container;
    Ref<MenuBase> _mainMenu;
    Ref<BattleAttackMenu> _attackMenu;

private:
    const BattleFigures::Side& ViewsOf(const BattleOpponent& side) const { return _figures->Of(side.side); }
    BattleKibboInfoBar& BarOf(const BattleOpponent& side) const {
        // The cast isn't checked at run time, so the bars that BattleFigures finds for this screen
        // have to be of this class.
        return static_cast<BattleKibboInfoBar&>(*ViewsOf(side).infoBar);
    }
    BattleKibboInfoBar& playerBar() const { return BarOf(player()); }
    Steps RefreshBars(const BattleOpponent& side);
    Steps ShowOnPlayersSide(std::shared_ptr<KibboData> kibboData, bool isFromTheBench);
    void ShowCaughtMark(const BattleOpponent& side);

    // The message box and the player's bar make room for a menu, or take its place.
    void MakeRoomForMenu(bool isMenuIn);
    // For what concerns all menus alike, such as locking them or placing them out. Needs the three
    // refs from LateAwake.
    std::array<MenuBase*, 3> Menus() const { return {_mainMenu.get(), _attackMenu.get(), _switchMenu.get()}; }
    void SetMenusInteractable(bool isInteractable);
    Steps MainToAttackMenu();
    Steps AttackToMainMenu();
    Steps HideAttackMenu();
    void ChooseElsewhere(std::unique_ptr<BattleMove> move);
    void RequestParty(bool forceSwitching);

    void MainMenuBtnPressedHandler(int index);
    void AttackMenuBtnPressedHandler(int index);
    void SwitchMenuBtnPressedHandler(int index);
    void TryRun();
    void DecidedHandler(eBattleOutcomeType outcome, std::shared_ptr<KibboData> lastEnemyKibbo);
    void FinishedHandler(eBattleOutcomeType outcome, std::shared_ptr<KibboData> lastEnemyKibbo);

    // How far the message box sinks below _dialogueY while no menu is open.
    static constexpr float kDialogueDownY = 130;
    static constexpr float kLongWait = 40;  // seconds of a battle

    Ref<BattleBackground> _background;
    Ref<BattleLevelUp> _levelUp;
    // SetUp replaces it with one made for the avatar's category.
    BattleSounds _sounds;
    Ref<AttackLearning> _attackLearning;
    Ref<BattleFigures> _figures;
    Ref<Hurry> _hurry;
    Ref<MenuDialogue> _dialogue;
    Ref<MenuBase> _switchMenu;
    Ref<Battle> _battle;

    // The height of the message box while a menu is open.
    float _dialogueY = 0;
    // Kept so that a new slide can stop the one before it.
    Tween _dialogueSlide;
    bool _isAskedForKibbo = false;  // the battle waits for a creature, not for a move
    // Filled by UncachedFromPartyMenu and emptied when the answer is given, so it is null between
    // two questions.
    std::shared_ptr<KibboData> _chosenKibbo;
    // Set whenever the party is requested, from the main menu too. _isAskedForKibbo tells the two
    // cases apart.
    bool _waitingForPartyStateToSwitch = false;
    // True from the question in AskToSwitch until the first press on its menu.
    bool _waitingForSwitchMenu = false;
};

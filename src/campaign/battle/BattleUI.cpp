// The player's choices. What the battle tells is shown in BattleUIShow.cpp.
#include "campaign/battle/BattleUI.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "campaign/battle/BattleState.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(BattleUI);

void BattleUI::LateAwake() {
    _container = &Part("Container");
    _background = &Part<BattleBackground>("Container/Background");
    _levelUp = &Part<BattleLevelUp>("Container/LevelUp");
    _dialogue = &Part<MenuDialogue>("Container/MenuBar/Dialogue");
    _mainMenu = &Part<MenuBase>("Container/MenuBar/MainMenu");
    _attackMenu = &Part<BattleAttackMenu>("Container/MenuBar/AttackMenu");
    _switchMenu = &Part<MenuBase>("Container/MenuBar/SwitchMenu");
    // AttackLearning is handed the message box and the attack menu, so both have to be found
    // before this line.
    _attackLearning = &object().Add<AttackLearning>(*_dialogue, *_attackMenu, Part("Container/AttackLearnContainer"));
    _figures = &object().Add<BattleFigures>();
    // Read once, before anything slides. MakeRoomForMenu reckons both of its heights from this
    // value, so repeated slides don't add up.
    _dialogueY = _dialogue->object().transform().anchoredPosition().y;
    _dialogue->SetText("");
    _hurry = &object().Add<Hurry>();
    _hurry->GoOnBetween(*_dialogue);
    for (MenuBase* menu : Menus()) _hurry->Spare(*menu);
}

void BattleUI::SetLabels() {
    // The place of a title in its list is the index that the pressed handlers get: for the main
    // menu 0 attacks, 1 opens the bag, 2 switches and 3 runs. Reordering the titles means changing
    // the handlers and the tutorial's Btn too.
    const std::pair<MenuBase*, std::vector<std::optional<std::string>>> menus[] = {
        {_mainMenu.get(),
         {TextDefs::BATTLE_MAIN_MENU_BTN_ATTACK(), TextDefs::BATTLE_MAIN_MENU_BTN_ITEM(),
          TextDefs::BATTLE_MAIN_MENU_BTN_SWITCH(), TextDefs::BATTLE_MAIN_MENU_BTN_RUN()}},
        {_switchMenu.get(), {TextDefs::BATTLE_MAIN_MENU_BTN_SWITCH(), TextDefs::BATTLE_MAIN_MENU_BTN_CONTINUE()}}};
    for (const auto& [menu, titles] : menus) {
        for (std::size_t i = 0; i < titles.size(); ++i) menu->SetBtnTitle(static_cast<int>(i), titles[i].value_or(""));
    }
}

void BattleUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &BattleUI::MainMenuBtnPressedHandler);
    Listen(_attackMenu->BtnPressedEvent, &BattleUI::AttackMenuBtnPressedHandler);
    Listen(_attackMenu->BtnLongPressStartEvent, &BattleUI::AttackMenuBtnLongPressStartHandler);
    Listen(_switchMenu->BtnPressedEvent, &BattleUI::SwitchMenuBtnPressedHandler);
    Listen(_attackLearning->MenuNeededEvent, &BattleUI::MakeRoomForMenu);
}

void BattleUI::SetUpBackground(const std::string& worldID, const std::string& nodeSetID) {
    _background->SetBackground(worldID, nodeSetID);
}

void BattleUI::SetUp(std::shared_ptr<BattleOpponent> player, std::shared_ptr<BattleOpponentAI> enemy,
                     bool isLevelingActive) {
    _sounds = BattleSounds(PlayerDefs::AvatarCategory());
    // From here on player() and enemy() work, as they read _battle. The handlers are added before
    // Begin, so no outcome can be missed.
    _battle = &object().Add<Battle>(*this, std::move(player), std::move(enemy), isLevelingActive);
    _battle->DecidedEvent.Add(this, &BattleUI::DecidedHandler);
    _battle->FinishedEvent.Add(this, &BattleUI::FinishedHandler);

    // The parameters hide the accessors of the same name and have been moved from, hence this->. A
    // wild enemy gets no trainer figure, which is why the show methods ask isWild() before they
    // touch one.
    _figures->SetUp(*_container, {this->player().assetID,
                                  this->enemy().isWild() ? std::nullopt : std::optional(this->enemy().assetID)});
    playerBar().ActivateLeveling(isLevelingActive);
    for (MenuBase* menu : Menus()) menu->SetPositionOut();
    MakeRoomForMenu(false);
    // Comes last: the menus are out of the way and the message box is down before the battle tells
    // or asks anything.
    _battle->Begin();
}

void BattleUI::DecidedHandler(eBattleOutcomeType outcome, std::shared_ptr<KibboData> lastEnemyKibbo) {
    BattleDecidedEvent(outcome, std::move(lastEnemyKibbo));
}

void BattleUI::FinishedHandler(eBattleOutcomeType outcome, std::shared_ptr<KibboData> lastEnemyKibbo) {
    BattleFinishedEvent(outcome, std::move(lastEnemyKibbo));
}

// ---- Menus

void BattleUI::MakeRoomForMenu(bool isMenuIn) {
    // A slide that is still running would pull the box towards the other height.
    _dialogueSlide.Kill();
    // With _dialogueY at 300 the box goes to 300 for a menu and to 170 without one.
    _dialogueSlide = MoveAnchoredTo(_dialogue->object(), Axis::Y, _dialogueY - (isMenuIn ? 0 : kDialogueDownY), .25f);
    if (isMenuIn) playerBar().TweenToStartingY();
    else playerBar().TweenDownY();
}

void BattleUI::SetMenusInteractable(bool isInteractable) {
    for (MenuBase* menu : Menus()) menu->SetInteractable(isInteractable);
}

Steps BattleUI::ShowMainMenu() {
    _figures->SetIdle(true);
    MakeRoomForMenu(true);
    // Started and not awaited, so the prompt is written while the menu comes in.
    _dialogue->Start(_dialogue->TweenTextCo(Prompt(TextDefs::BATTLE_MAIN_MENU().value_or("")), 0, true));
    co_await _mainMenu->TweenIn();
}

Steps BattleUI::HideMenus() {
    MakeRoomForMenu(false);
    // Both menus are sent out, whichever of them the move came from.
    co_await HideAttackMenu();
    co_await _mainMenu->TweenOut();
    co_await UntilSeen(*this);
}

// Whoever has never made a battle run hears of it in the middle of a long one, and not again before the next start.
Steps BattleUI::TurnEnds() {
    // A reference into the saved player data, so the next line also records there that the player
    // has made a battle run.
    bool& knowsHurry = SaveDataController::Get().player.knowsHurry;
    knowsHurry = knowsHurry || _hurry->isUsed();
    if (knowsHurry || _hurry->secondsWaited() < kLongWait) co_return;
    // exchange sets the flag and gives back its old value: the first battle to get this far goes
    // on to the message, later ones return.
    if (std::exchange(App::states->Get<BattleState>()->isHurryTold, true)) co_return;
    co_await Say(BattleMessage(TextDefs::BATTLE_HURRY));
}

Steps BattleUI::HideAttackMenu() { co_await _attackMenu->TweenOut(); }

Steps BattleUI::ShowAttackMenu(std::shared_ptr<KibboData> kibboData) {
    _attackMenu->ShowAttacksOf(*kibboData);
    _attackMenu->GreyUsedUp();
    _dialogue->Start(_dialogue->TweenTextCo(
        Prompt(Format(TextDefs::BATTLE_ATTACK_MENU(), KibboDefs::Name(kibboData->id))), 0, true));
    co_await _attackMenu->TweenIn();
}

Steps BattleUI::MainToAttackMenu() {
    co_await _mainMenu->TweenOut();
    co_await ShowAttackMenu(player().currentKibboData);
}

Steps BattleUI::AttackToMainMenu() {
    co_await HideAttackMenu();
    co_await ShowMainMenu();
}

// ---- The player's move

void BattleUI::MainMenuBtnPressedHandler(int index) {
    // A press counts only while the battle waits for a move; a late second tap is dropped.
    if (!_battle->isChoosing()) return;
    if (index == 0) {
        // With no PP left in any attack there is nothing to pick, so the attack menu is skipped.
        if (player().currentKibboData->GetTotalRemainingPP() > 0) Start(MainToAttackMenu());
        else _battle->ChooseStruggle();
    } else if (index == 1) {
        BattleItemEvent();
    } else if (index == 2) {
        RequestParty(false);
    } else {
        TryRun();
    }
}

void BattleUI::AttackMenuBtnPressedHandler(int index) {
    if (!_battle->isChoosing()) return;
    // The button behind the last attack leads back. If a creature can have 4 attacks, they are 0
    // to 3 and this one is 4.
    if (index == KibboDefs::kAttacksPerKibboMax) {
        Start(AttackToMainMenu());
    } else if (!_battle->ChooseAttack(index)) {
        // A refused attack leaves the menu open, so another one can be picked.
        _dialogue->Start(_dialogue->TweenTextCo(TextDefs::BATTLE_ATTACK_OUT_OF_PP().value_or(""), 0, true));
    }
}

void BattleUI::TryRun() {
    const auto refuse = [this](const LocalizedText& text) { _dialogue->TweenText(text().value_or("")); };
    // Each refusal only changes the text and leaves the main menu as it is. ASK alone gets past
    // the switch to the popup.
    switch (_battle->CanRun()) {
        case Battle::eRun::ARENA: return refuse(TextDefs::BATTLE_CANT_RUN_FROM_KIBBO_GAMES);
        case Battle::eRun::TUTORIAL: return refuse(TextDefs::BATTLE_CANT_RUN_FROM_TRAINER);
        case Battle::eRun::GYM_LEADER: return refuse(TextDefs::BATTLE_CANT_RUN_FROM_DIMENSION_BOSS);
        case Battle::eRun::COUNCIL: return refuse(TextDefs::BATTLE_CANT_RUN_FROM_COUNCIL);
        case Battle::eRun::ASK: break;
    }
    const LocalizedText& question =
        enemy().isTrainer() ? TextDefs::BATTLE_POPUP_RUN_TRAINER_DESCRIPTION : TextDefs::BATTLE_POPUP_RUN_DESCRIPTION;
    App::states->Get<GenericPopupState>()->Ask(
        question().value_or(""), {TextDefs::BATTLE_POPUP_RUN_BTN_YES().value_or("")}, true, {this, [this](int button) {
            // 1 is the yes button, the same number that MarkDangerous gets below. With any other
            // answer no move is chosen.
            if (button == 1) _battle->Choose(std::make_unique<BattleMove>(eBattleMoveType::RUN));
        }});
    App::states->Get<GenericPopupState>()->MarkDangerous(1);
}

// It was chosen on another screen, so nobody needs to see the menu and its prompt go.
void BattleUI::ChooseElsewhere(std::unique_ptr<BattleMove> move) {
    _dialogue->SetText("");
    _mainMenu->SetPositionOut();
    _battle->Choose(std::move(move));
}

void BattleUI::UncachedFromBagMenu(const std::string& itemID, std::shared_ptr<KibboData> kibboData) {
    ChooseElsewhere(std::make_unique<BattleItemMove>(itemID, std::move(kibboData)));
}

// ---- Another creature

void BattleUI::RequestParty(bool forceSwitching) {
    // Set before the event, so that a listener which answers straight away already finds it set.
    _waitingForPartyStateToSwitch = true;
    BattleSwitchEvent(player().currentKibboData, forceSwitching);
}

void BattleUI::UncachedFromPartyMenu(std::shared_ptr<KibboData> newKibboData) {
    // The pick has two meanings. If the battle asked, it is kept for the waiting coroutine, and
    // null is kept too, as a no. Otherwise it is the player's move for this turn, and null means
    // that they came back without one and the menu still stands.
    if (_isAskedForKibbo && _waitingForPartyStateToSwitch) {
        _dialogue->SetText("");  // nobody needs to read again why they were asked
        _chosenKibbo = std::move(newKibboData);
    } else if (newKibboData) {
        ChooseElsewhere(std::make_unique<BattleSwitchMove>(std::move(newKibboData)));
    }
}

Steps BattleUI::AskForNextKibbo(KibboReply answer) {
    _isAskedForKibbo = true;
    RequestParty(true);
    // UncacheFinished ends this wait. By then UncachedFromPartyMenu must have stored the pick:
    // with the flag already cleared, it would take the pick for a move.
    co_await Until([this] { return !_waitingForPartyStateToSwitch; });
    _isAskedForKibbo = false;
    co_await UntilSeen(*this);
    // exchange empties _chosenKibbo, so that the next question doesn't begin with an old answer.
    answer(std::exchange(_chosenKibbo, nullptr));
}

Steps BattleUI::AskToSwitch(KibboReply answer) {
    // Both are set before the menu comes in, so a press during its tween already counts.
    _isAskedForKibbo = _waitingForSwitchMenu = true;
    MakeRoomForMenu(true);
    _dialogue->Start(_dialogue->TweenTextCo(TextDefs::BATTLE_SWITCH_PLAYER_WANT_TO().value_or(""), 0, true));
    co_await _switchMenu->TweenIn();
    // A yes clears the first flag and sets the second within one handler call, so the wait lasts
    // until the party screen is done. A no leaves the second one false, and the answer is null.
    co_await Until([this] { return !_waitingForSwitchMenu && !_waitingForPartyStateToSwitch; });
    MakeRoomForMenu(false);
    _isAskedForKibbo = false;
    co_await UntilSeen(*this);
    answer(std::exchange(_chosenKibbo, nullptr));
}

void BattleUI::SwitchMenuBtnPressedHandler(int index) {
    // Only the first press gets through; another one while the menu tweens out finds the flag
    // cleared.
    if (!std::exchange(_waitingForSwitchMenu, false)) return;
    _switchMenu->Start(_switchMenu->TweenOut());
    if (index == 0) RequestParty(false);
}

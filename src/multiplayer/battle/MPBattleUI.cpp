/*
 * Runs the player's side of an online battle as a loop of requests and events. SetUp comes first,
 * as nearly everything else reads the two opponents it stores. StartBattle and StartTurn let the
 * playback run and then raise an event; a Selecting request brings in a menu, and a button there
 * raises MoveSelectedEvent or asks for items, a switch or a run. MoveSelected then clears the
 * menus until the next turn. The menus share one message box, whose place MakeRoomForMenu sets.
 */
#include "multiplayer/battle/MPBattleUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/Sounds.h"
#include "battle/stage/Hurry.h"
#include "content/AttackDefs.h"
#include "content/KibboDefs.h"
#include "content/multiplayer/MPAttackDefs.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/battle/MPBattleUsernameBar.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "ui/attacks/BattleMoveBtn.h"
#include "ui/multiplayer/MPMovingKibbosTimer.h"

REGISTER_COMPONENT(MPBattleUI);

// The order is that of the buttons in the main menu, so index 2 is SWITCH. The titles in SetLabels
// and the kLocked texts in MainMenuBtnPressedHandler follow the same order; change them together.
static constexpr auto kMainMenuMoves = std::to_array(
    {eMPBattleMoveType::ATTACK, eMPBattleMoveType::ITEM, eMPBattleMoveType::SWITCH, eMPBattleMoveType::RUN});

void MPBattleUI::Describe(ComponentType& type) {
    type.Handler("EmoteButtonHandler", &MPBattleUI::EmoteButtonHandler);
    type.Handler("ProfanityReportHandler", &MPBattleUI::ProfanityReportHandler);
    type.Handler("LeaveButtonHandler", &MPBattleUI::LeaveButtonHandler);
}

// The other methods use these parts without checking them, so this has to run before any of them.
void MPBattleUI::LateAwake() {
    _container = &Part("Container");
    _background = &Part<BattleBackground>("Container/Background");
    _usernameBar = &Part("Container/UsernameBar");
    _dialogue = &Part<MenuDialogue>("Container/MenuBar/Dialogue");
    _mainMenu = &Part<MenuBase>("Container/MenuBar/MainMenu");
    _attackMenu = &Part<BattleAttackMenu>("Container/MenuBar/AttackMenu");
    _attackStruggleMenu = &Part<BattleAttackMenu>("Container/MenuBar/AttackStruggleMenu");
    _switchMenu = &Part<MenuBase>("Container/MenuBar/SwitchMenu");
    _emoteBtnObj = &Part("Container/EmoteButton");
    _leaveBtnObj = &Part("Container/LeaveButton");
    _playerEmoteBar = &Part<MPBattleEmoteBarUI>("Container/EmoteBar");
    _playerEmoteBubble = &Part<MPEmoteBubble>("Container/PlayerEmoteBubble");
    _enemyEmoteBubble = &Part<MPEmoteBubble>("Container/EnemyEmoteBubble");
    _moveTimer = UI::Instantiate("UI/Multiplayer/MPBattle/Timer", _container.get())->Get<MPBattleTimer>();
    _mkTimer = &Part<MPMovingKibbosTimer>("Container/MovingKibbosTimer");
    _playback = &object().Add<MPBattlePlayback>();
    // The resting height is read once, before anything slides the box. Every later target is
    // worked out from it and not from where the box happens to be.
    _dialogueY = _dialogue->object().transform().anchoredPosition().y;
    Hurry& hurry = object().Add<Hurry>();
    for (MenuBase* menu : Menus()) hurry.Spare(*menu);
}

void MPBattleUI::SetLabels() {
    const LocalizedText* titles[] = {&TextDefs::BATTLE_MAIN_MENU_BTN_ATTACK, &TextDefs::BATTLE_MAIN_MENU_BTN_ITEM,
                                     &TextDefs::BATTLE_MAIN_MENU_BTN_SWITCH, &TextDefs::BATTLE_MAIN_MENU_BTN_RUN};
    for (int i = 0; i < 4; ++i) _mainMenu->SetBtnTitle(i, (*titles[i])().value_or(""));
    _switchMenu->SetBtnTitle(0, TextDefs::BATTLE_MAIN_MENU_BTN_SWITCH().value_or(""));
    _leaveBtnObj->Get<MenuBtnBase>()->SetTitle(TextDefs::BATTLE_MAIN_MENU_BTN_RUN().value_or(""));
    _switchMenu->SetBtnTitle(1, TextDefs::BATTLE_MAIN_MENU_BTN_CONTINUE().value_or(""));
}

void MPBattleUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &MPBattleUI::MainMenuBtnPressedHandler);
    Listen(_attackMenu->BtnPressedEvent, &MPBattleUI::AttackMenuBtnPressedHandler);
    Listen(_attackStruggleMenu->BtnPressedEvent, &MPBattleUI::AttackStruggleMenuBtnPressedHandler);
    Listen(_switchMenu->BtnPressedEvent, &MPBattleUI::SwitchMenuBtnPressedHandler);
    Listen(_playerEmoteBar->EmoteSelectedEvent, &MPBattleUI::EmoteSelectedHandler);
    Listen(_playerEmoteBar->AnimateOnBeginEvent, &MPBattleUI::EmoteBarAnimateOnBeginHandler);
    Listen(_playerEmoteBar->AnimateOffCompleteEvent, &MPBattleUI::EmoteBarAnimateOffCompleteHandler);
}

// Reads _enemy, so SetUp has to come first. Quenna brings her own background, whatever the world.
void MPBattleUI::SetUpBackground(const std::string& worldId) {
    _background->SetBackground(_enemy->IsQuenna() ? "Quenna" : MPWorldDefs::GetResourceId(worldId));
}

void MPBattleUI::SetUp(std::shared_ptr<MPBattleOpponent> player, std::shared_ptr<MPBattleOpponent> enemy) {
    _player = std::move(player);
    _enemy = std::move(enemy);
    // The playback gets its opponents before MakeRoomForMenu below reaches for its player bar.
    _playback->SetUp(*_container, _player, _enemy);
    _usernameBar->SetActive(_enemy->IsTrainer());
    _usernameBar->Get<MPBattleUsernameBar>()->SetUp(
        _enemy->opponentData->username,
        App::assetBundle->LoadSprite(_enemy->opponentData->assetId, eSpriteAssetType::ICON));
    _emoteBtnObj->SetActive(_enemy->IsTrainer());
    if (_enemy->IsMovingKibbo()) _mkTimer->SetPositionIn();
    else _mkTimer->SetPositionOut();
    for (MenuBase* menu : Menus()) menu->SetPositionOut();
    _dialogue->SetText("");
    MakeRoomForMenu(false);
}

// ---- What is told

Steps MPBattleUI::StartBattle() {
    co_await _playback->StartBattle();
    StartFinishedEvent();
}

// The menus slide out while the playback already begins, as nothing waits for them.
// TurnFinishedEvent comes only once the whole turn has been played, so its listeners may ask for
// the next move right away.
Steps MPBattleUI::StartTurn(MPBattleActList acts, std::shared_ptr<MPBattleTurnOpponentData> playerData,
                            std::shared_ptr<MPBattleTurnOpponentData> enemyData) {
    _moveTimer->Show(false);
    MakeRoomForMenu(false);
    HideAllMenusTween();
    co_await _playback->StartTurn(std::move(acts), std::move(playerData), std::move(enemyData));
    TurnFinishedEvent();
}

Steps MPBattleUI::FinishBattle(eMPBattleTurnResult result) {
    // Buttons stop answering before the menus slide out, or a press on the way could still send a
    // move for a battle that is over.
    for (MenuBase* menu : Menus()) menu->SetInteractable(false);
    HideAllMenusTween();
    if (result == eMPBattleTurnResult::ABANDONED) _emoteBtnObj->SetActive(false);
    co_await _playback->FinishBattle(result);
    BattleFinishedEvent(result);
}

// ---- Menus

void MPBattleUI::MakeRoomForMenu(bool isMenuIn) {
    // The leave button goes on each call, whichever way the box moves. OfferToLeave therefore
    // shows it afterwards.
    _leaveBtnObj->SetActive(false);
    // A slide still under way is ended first, so that two don't pull at the same box.
    _dialogueSlide.Kill();
    // If the box rests at 200, it goes to 200 for a menu and to 200 - 130 = 70 without one.
    _dialogueSlide = MoveAnchoredTo(_dialogue->object(), Axis::Y, _dialogueY - (isMenuIn ? 0 : kDialogueDownY), .25f);
    if (isMenuIn) _playback->playerInfoBar().TweenToStartingY();
    else _playback->playerInfoBar().TweenDownY();
}

void MPBattleUI::ShowPrompt(std::string text) { _dialogue->Start(_dialogue->TweenTextCo(std::move(text), 0, true)); }

void MPBattleUI::HideAllMenusTween() {
    for (MenuBase* menu : Menus())
        if (menu->object().isActive()) menu->Start(menu->TweenOut());
}

void MPBattleUI::SelectingMoveRequest() {
    _playback->SetIdle(true);
    _moveTimer->Show(true);
    MakeRoomForMenu(true);
    Start(ShowMainMenu());
}

// Leads to a menu of two: the first button asks for a switch, the second goes on with the Kibbo
// that is out. The main menu isn't involved.
void MPBattleUI::SelectingSwitchMoveRequest() {
    _moveTimer->Show(true);
    MakeRoomForMenu(true);
    ShowPrompt(TextDefs::BATTLE_SWITCH_PLAYER_WANT_TO().value_or(""));
    _switchMenu->object().SetActive(true);
    _switchMenu->Start(_switchMenu->TweenIn());
}

void MPBattleUI::MoveSelected(bool isSeen) {
    _moveTimer->Show(false);
    // Only people take their time to answer, and this one may have done so meanwhile.
    const bool isAwaited = isSeen || App::net->battle->isTimerSkipped;
    // Settled before the box changes, as it may have to keep its text. Seen, a USER opponent gets
    // the waiting line, while against others the current text stays. Unseen, the waiting line
    // comes only if the timer was skipped and the opponent is a USER; otherwise the box is
    // emptied.
    const std::string text = isAwaited && _enemy->opponentData->type == eMPOpponentType::USER
                                 ? Format(MPTextDefs::MP_BATTLE_WAITING_FOR_ENEMY.Varied(),
                                          _enemy->opponentData->username)
                                 : isSeen ? _dialogue->GetText() : "";
    MakeRoomForMenu(false);
    if (isSeen) {
        // Text that stays the same isn't typed out a second time.
        if (text != _dialogue->GetText()) _dialogue->TweenText(text);
        HideAllMenusTween();
    } else {
        // Nobody is watching, so text and menus jump to their final state instead of being
        // animated.
        _dialogue->SetText(text);
        for (MenuBase* menu : Menus()) menu->SetPositionOut();
    }
}

void MPBattleUI::OfferToLeave() {
    MakeRoomForMenu(true);
    _leaveBtnObj->SetActive(true);
}

BattleMoveBtn& MPBattleUI::MoveBtn(std::size_t index) const {
    return *_mainMenu->object().children().at(index)->Get<BattleMoveBtn>();
}

Steps MPBattleUI::ShowMainMenu() {
    const MoveCooldowns::Counts& cooldowns = App::net->battle->moveCooldowns.current;
    for (std::size_t i = 0; i < kMainMenuMoves.size(); ++i) {
        // A move missing from the counts has no cooldown and gets 0, which also clears what its
        // button showed before. If only RUN is listed, with 2, the other three buttons are set to
        // 0.
        const auto known = cooldowns.find(kMainMenuMoves[i]);
        MoveBtn(i).SetCooldown(known == cooldowns.end() ? 0 : known->second);
    }
    ShowPrompt(TextDefs::BATTLE_MAIN_MENU().value_or(""));
    co_await _mainMenu->TweenIn();
}

Steps MPBattleUI::ShowAttackMenu() {
    _attackMenu->ShowAttacksOf(_player->currentKibboData->attacks);
    // Comes after ShowAttacksOf, which puts the current Kibbo's attacks on the buttons.
    // AttackMenuBtnPressedHandler checks the PP again for itself.
    _attackMenu->GreyUsedUp();
    ShowPrompt(Format(TextDefs::BATTLE_ATTACK_MENU(), _player->GetCurrentKibboName()));
    co_await _attackMenu->TweenIn();
}

Steps MPBattleUI::ShowAttackStruggleMenu() {
    // Struggle is taken from the definitions, not from the Kibbo's own attacks. The result is used
    // unchecked, so MPAttackDefs has to know this id.
    const AttackData& struggle = *MPAttackDefs::GetData(AttackDefs::kAttackIDStruggle);
    _attackStruggleMenu->SetUpBtn(0, AttackDisplayInfo(struggle, 0), false);
    ShowPrompt(Format(MPTextDefs::MP_BATTLE_ATTACK_STRUGGLE_MENU(), _player->GetCurrentKibboName()));
    co_await _attackStruggleMenu->TweenIn();
}

Steps MPBattleUI::MainToAttackMenu() {
    co_await _mainMenu->TweenOut();
    // One attack with PP left is enough for the normal menu: 0, 0, 3 and 0 add up to 3. Only a
    // total of 0 leads to Struggle.
    if (_player->currentKibboData->GetTotalRemainingPP() > 0) co_await ShowAttackMenu();
    else co_await ShowAttackStruggleMenu();
}

// Serves both attack menus. The old menu is out before the main one comes in, and ShowMainMenu
// sets the cooldowns and the prompt anew.
Steps MPBattleUI::BackToMainMenu(Ref<MenuBase> from) {
    co_await from->TweenOut();
    co_await ShowMainMenu();
}

// ---- The player's move

void MPBattleUI::SelectMoveRequest(eMPBattleMoveType type, std::optional<std::string> moveId) {
    MoveSelectedEvent(type, _player->currentKibboData->netId, std::move(moveId));
}

void MPBattleUI::MainMenuBtnPressedHandler(int index) {
    static constexpr const LocalizedText* kLocked[] = {
        &TextDefs::BATTLE_MOVE_LOCKED_ATTACK_DIALOGUE, &TextDefs::BATTLE_MOVE_LOCKED_ITEM_DIALOGUE,
        &TextDefs::BATTLE_MOVE_LOCKED_SWITCH_DIALOGUE, &TextDefs::BATTLE_MOVE_LOCKED_RUN_DIALOGUE};
    _playerEmoteBar->Close();
    const auto place = static_cast<std::size_t>(index);
    const BattleMoveBtn& button = MoveBtn(place);
    // A locked button only explains itself, with its count in the text, and raises no event.
    if (button.isLocked()) return _dialogue->TweenText(Format((*kLocked[place])(), button.count()));
    switch (kMainMenuMoves.at(place)) {
        // The cast to void drops what Start returns, so that the case can return from a void
        // method.
        case eMPBattleMoveType::ATTACK: return void(Start(MainToAttackMenu()));
        case eMPBattleMoveType::ITEM: return ItemBtnEvent();
        case eMPBattleMoveType::SWITCH: return SwitchBtnEvent();
        default: break;
    }
    // Only RUN gets here. Raid bosses, Quenna and custom battles refuse with a text and leave the
    // menu open; in other battles the listener of RunBtnEvent takes over.
    if (_enemy->IsRaidBoss()) _dialogue->TweenText(TextDefs::BATTLE_CANT_RUN_FROM_RAID_BOSS().value_or(""));
    else if (_enemy->IsQuenna() || _enemy->IsCustomBattle())
        _dialogue->TweenText(MPTextDefs::MP_BATTLE_CANT_RUN_GENERIC().value_or(""));
    else RunBtnEvent();
}

void MPBattleUI::AttackMenuBtnPressedHandler(int index) {
    _playerEmoteBar->Close();
    // The button after the last attack slot leads back. With four slots, 0 to 3 would be attacks
    // and 4 the way back.
    if (index == KibboDefs::kAttacksPerKibboMax) return void(Start(BackToMainMenu(_attackMenu.get())));
    const MPAttackData& attack = _player->currentKibboData->attacks.at(index);
    // An attack without PP changes the prompt and nothing else, so the player can pick another.
    if (attack.PP < 1) ShowPrompt(TextDefs::BATTLE_ATTACK_OUT_OF_PP().value_or(""));
    else SelectMoveRequest(eMPBattleMoveType::ATTACK, attack.id);
}

void MPBattleUI::AttackStruggleMenuBtnPressedHandler(int index) {
    // Button 1 leads back; the other sends the fixed id of Struggle, since no attack of the Kibbo
    // has PP left to choose.
    if (index == 1) Start(BackToMainMenu(_attackStruggleMenu.get()));
    else SelectMoveRequest(eMPBattleMoveType::ATTACK, std::string(AttackDefs::kAttackIDStruggle));
}

void MPBattleUI::SwitchMenuBtnPressedHandler(int index) {
    _playerEmoteBar->Close();
    // Going on without a switch is a move too: NONE is sent, with no attack, so that the choice
    // still gets an answer.
    if (index == 0) SwitchBtnEvent();
    else SelectMoveRequest(eMPBattleMoveType::NONE);
}

// ---- Feelings

void MPBattleUI::EmoteButtonHandler() {
    PlayButtonSound();
    _playerEmoteBar->Open();
}

void MPBattleUI::EmoteSelectedHandler(std::string emoteId) {
    // The player's own bubble appears at once, without waiting for a reply. It has to come before
    // the event, because the id is moved away there.
    _playerEmoteBubble->AnimateOn(emoteId);
    EmoteSelectedEvent(std::move(emoteId));
}

void MPBattleUI::ResetEmoteBubbles() {
    _playerEmoteBubble->SnapOff();
    _enemyEmoteBubble->SnapOff();
}

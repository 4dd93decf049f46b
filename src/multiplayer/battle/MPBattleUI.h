#pragma once

#include "app/UIBase.h"
#include "battle/stage/BattleBackground.h"
#include "multiplayer/battle/MPBattleEmoteBarUI.h"
#include "multiplayer/battle/MPBattlePlayback.h"
#include "multiplayer/battle/MPBattleTimer.h"
#include "multiplayer/battle/MPEmoteBubble.h"
#include "ui/attacks/BattleAttackMenu.h"

class BattleMoveBtn;
class ComponentType;
class MPMovingKibbosTimer;

// The online battle on the screen: MPBattlePlayback tells what happened, and here the player chooses what to do next
// and shows the opponent feelings.
class MPBattleUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> StartFinishedEvent, TurnFinishedEvent;  // time to choose
    Event<eMPBattleTurnResult> BattleFinishedEvent;
    // The move, the Kibbo that makes it, and the attack if it is one.
    Event<eMPBattleMoveType, std::string, std::optional<std::string>> MoveSelectedEvent;
    Event<> ItemBtnEvent, SwitchBtnEvent, RunBtnEvent, LeaveBtnEvent, ReportProfanityEvent;
    Event<std::string> EmoteSelectedEvent;

    void SetUp(std::shared_ptr<MPBattleOpponent> player, std::shared_ptr<MPBattleOpponent> enemy);
    void SetUpBackground(const std::string& worldId);
    void ShowContainer(bool value) { _container->SetActive(value); }

    Steps StartBattle();
    Steps StartTurn(MPBattleActList acts, std::shared_ptr<MPBattleTurnOpponentData> playerData,
                    std::shared_ptr<MPBattleTurnOpponentData> enemyData);
    Steps FinishBattle(eMPBattleTurnResult result);

    // The player is to choose a move, or whether to switch while the opponent sends out somebody new.
    void SelectingMoveRequest();
    void SelectingSwitchMoveRequest();
    // The move is on its way. What the player can't see changes at once.
    void MoveSelected(bool isSeen);
    // The other player takes long to answer.
    void OfferToLeave();

    void DisplayEnemyEmote(const std::string& emoteId) { _enemyEmoteBubble->AnimateOn(emoteId); }
    void ResetEmoteBubbles();
    const std::string& GetDialogueText() const { return _dialogue->GetText(); }

    void SetLabels() override;
    void LateAwake() override;
    void AddEvents() override;

private:
    std::array<MenuBase*, 4> Menus() const {
        return {_mainMenu.get(), _attackMenu.get(), _attackStruggleMenu.get(), _switchMenu.get()};
    }
    void ShowPrompt(std::string text);
    // The message box and the player's bar make room for a menu, or take its place.
    void MakeRoomForMenu(bool isMenuIn);
    void HideAllMenusTween();

    BattleMoveBtn& MoveBtn(std::size_t index) const;
    Steps ShowMainMenu();
    Steps ShowAttackMenu();
    Steps ShowAttackStruggleMenu();
    Steps MainToAttackMenu();
    Steps BackToMainMenu(Ref<MenuBase> from);

    void MainMenuBtnPressedHandler(int index);
    void AttackMenuBtnPressedHandler(int index);
    void AttackStruggleMenuBtnPressedHandler(int index);
    void SwitchMenuBtnPressedHandler(int index);
    void SelectMoveRequest(eMPBattleMoveType type, std::optional<std::string> moveId = {});

    void EmoteButtonHandler();
    void EmoteSelectedHandler(std::string emoteId);
    void EmoteBarAnimateOnBeginHandler() { _emoteBtnObj->SetActive(false); }
    void EmoteBarAnimateOffCompleteHandler() { _emoteBtnObj->SetActive(true); }
    void ProfanityReportHandler() { ReportProfanityEvent(); }
    void LeaveButtonHandler() { LeaveBtnEvent(); }

    static constexpr float kDialogueDownY = 130;

    Ref<SceneObject> _container, _emoteBtnObj, _leaveBtnObj, _usernameBar;
    Ref<BattleBackground> _background;
    Ref<MPBattlePlayback> _playback;
    Ref<MPBattleTimer> _moveTimer;
    Ref<MPMovingKibbosTimer> _mkTimer;
    Ref<MenuDialogue> _dialogue;
    Ref<MenuBase> _mainMenu, _switchMenu;
    Ref<BattleAttackMenu> _attackMenu, _attackStruggleMenu;
    Ref<MPBattleEmoteBarUI> _playerEmoteBar;
    Ref<MPEmoteBubble> _playerEmoteBubble, _enemyEmoteBubble;
    std::shared_ptr<MPBattleOpponent> _player, _enemy;

    float _dialogueY = 0;
    Tween _dialogueSlide;
};

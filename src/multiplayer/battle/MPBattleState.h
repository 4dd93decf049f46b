#pragma once

#include "app/StateBase.h"
#include "multiplayer/battle/MPBattleUI.h"
#include "net/NetworkBattleAPI.h"

enum class eBattleMoveSelectError;

// The screen of every online battle; OpenBattle leads here. The server decides each turn: this screen says when the
// player can choose, sends the choice, plays what comes back, one turn after the other, and leads on when the battle is
// over.
class MPBattleState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void TransitionInComplete() override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void DestroyCache() override;
    void AddEvents() override;
    void ShowUILayer() override { battleUI()->ShowContainer(true); }
    void HideUILayer() override { battleUI()->ShowContainer(false); }

private:
    MPBattleUI* battleUI() const { return dynamic_cast<MPBattleUI*>(_ui.get()); }
    void PlayMusic() const;

    // ---- Turns
    void NetBattleTurnResultHandler();
    // Plays the next turn that has come, or lets the player go on choosing, as soon as the screen is there for it.
    void GoOn();
    void UIStartFinishedHandler();
    // Answers whether a popup shows now, after which the player chooses.
    bool Explain();
    void UITurnFinishedHandler();
    // What the last turn leaves the player to do. The server hears that the player is ready, unless it has before.
    void Choose(bool isReadyTold);

    // ---- The player's move
    void UIMoveSelectedHandler(eMPBattleMoveType type, std::string kibboNetId, std::optional<std::string> moveId);
    void NetBattleMoveSelectedHandler();
    void NetBattleMoveSelectFinishedHandler(eBattleMoveSelectError error);
    void UIItemBtnHandler();
    void UISwitchBtnHandler() { OpenParty(false); }
    void OpenParty(bool forceSwitch);
    void UIRunBtnHandler();
    // Who waits for another player may go after a while.
    void BeginToWait();
    Steps WaitForEnemy();
    void UILeaveBtnHandler();
    void UIReportProfanityHandler();
    // A question over the battle, which a turn that comes meanwhile answers with no.
    void Ask(std::string text, std::vector<std::string> buttons, bool showCloseBtn, void (MPBattleState::*yes)());
    Steps CloseQuestion();
    void Run();
    void Leave();
    void Report();

    // ---- Emotes
    void UIEmoteSelectedHandler(std::string emoteId);
    void NetSessionEmoteDirectHandler(std::string emoteId, std::string senderId);

    // ---- The end
    void UIBattleFinishedHandler(eMPBattleTurnResult result);
    void TellWorld(eMPBattleTurnResult result) const;
    void CountRaidDamage() const;

    NetworkBattleAPI::Turn _lastTurn;
    Running _waiting;
    bool _isPlaying = false;    // the opening or a turn
    bool _isMoveSent = false;   // and not answered by a turn yet
    bool _isChoiceDue = false;  // the player has to choose again, once the screen is back
    bool _isAsking = false;
    bool _isExplaining = false;
};

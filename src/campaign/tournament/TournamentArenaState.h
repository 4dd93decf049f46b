#pragma once

#include "campaign/tournament/TournamentArenaController.h"
#include "profile/TournamentDefs.h"
#include "ui/dialogue/DialogueData.h"
#include "world/WorldScreen.h"

class WorldUI;
enum class eAButtonTouchType : std::int32_t;

// The arena, in which an event is fought. It shows one trainer at a time: they introduce themselves, the player walks
// up to them, and after a won battle comes the next one, or the event's rewards after the last.
class TournamentArenaState : public WorldScreen {
public:
    void ShowWorld(bool value) override;
    void RefreshPlayerKibboies() override;
    void RefreshPlayerAsset() override;
    void ResumeSoundTrack() override {
        if (IsActive()) PlayCrowd(nullptr);
    }
    bool IsAButtonDue() const override { return _arenaController->player().NodeAhead(); }

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Create() override;
    void Cache(Transition transOutInfo) override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void DestroyCache() override;
    void Destroy() override;
    void AddEvents() override;
    void TransitionInComplete() override;

private:
    // What follows an opponent's words, or a moment later if they have none.
    using Next = void (TournamentArenaState::*)();

    void PlayCrowd(const Transition& transInInfo);
    void StopCrowd(const Transition& transOutInfo);
    void Speak(const std::vector<TournamentDefs::Page>& pages, Next next, float delayWithoutWords);
    void ShowControls(bool isShown);

    // ---- One after another
    Steps WalkIn();
    Steps InteractAntagonistPreBattle();
    void AntagonistSpoken() { Start(InteractAntagonistPreBattleComplete()); }
    Steps InteractAntagonistPreBattleComplete();
    Steps InteractTrainerPreBattle();
    void InteractTrainerPreBattleComplete();
    void BattleFinished();
    void EventWon() { Start(EventFinished(true)); }
    Steps EventFinished(bool success);

    // ---- On the way
    void InteractWithItemCrateNode(AdvancedNode& crate);
    void InteractExit();
    void ExitPopupHandler(int buttonIndex);

    void WorldPlayerInteractAvailableHandler();
    void WorldPlayerInteractUnavailableHandler();
    void WorldPlayerInteractStartHandler(PlayerNode* playerNode, AdvancedNode* node, bool isTrigger);
    void WorldPlayerInteractEndHandler(PlayerNode*, AdvancedNode* node) { node->InteractionFinished(); }
    void UIPausePressedHandler();
    void UIInputDPadChangedHandler(eDirection direction);
    void UIInputFaceBtnAPressedHandler(eAButtonTouchType touchType, float duration);

    Ref<WorldUI> _worldUI;
    Ref<TournamentArenaController> _arenaController;
    bool _isShowRunning = false;  // the player is led, and can touch nothing
    bool _startWaitingForTransitionIn = false;  // the opponent speaks as soon as one can see the arena
    bool _eventRewardsActive = false;
};

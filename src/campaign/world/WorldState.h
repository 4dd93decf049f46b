#pragma once

#include <optional>
#include <string>

#include "campaign/world/encounters/Meeting.h"
#include "content/RewardData.h"
#include "ui/dialogue/DialogueData.h"
#include "world/WorldMusic.h"
#include "world/WorldScreen.h"

class AdvancedNode;
class PlayerNode;
class WorldBattles;
class WorldController;
class WorldFtueController;
class WorldHealing;
class WorldQuests;
class WorldUI;
enum class eAButtonTouchType : std::int32_t;

// The screen on which the player walks: the hub, the tutorial and the generated worlds. It decides which world to show,
// stays below every screen that opens from it, and turns what the player does there into dialogues, shops and journeys
// (WorldStateInteractions.cpp). Battles, quests and healing are in `encounters`.
class WorldState : public WorldScreen {
public:
    bool showUIAfterDialogue = true;

    WorldController* controller() const;
    WorldUI* worldUI() const;

    void TryInitializeNavigationUI();
    void SetInputFaceButtonTip(bool isActive);
    void ShowWorld(bool value) override;
    void RefreshPlayerKibboies() override;
    void RefreshPlayerAsset() override;
    void ResumeSoundTrack() override;
    bool IsBusy() const override { return !_meeting.expired(); }
    void BlockInteractions() override { _isBlockingWorldNodeInteractions = true; }
    bool IsAButtonDue() const override;
    void SaveCurrentSegmentedWorld();
    void PauseWorldSoundtrack() { _music.Pause(); }

    // Somebody in the world says something. `node` is whom the player talks to.
    void Say(const std::optional<std::string>& text, const std::optional<std::string>& name, const std::string& assetID,
             AdvancedNode* node, Callback<> callback = {});
    void SayAsPlayer(const std::optional<std::string>& text, Callback<> callback = {});
    // Above the world, which stays.
    void OpenRewards(RewardList rewards, bool isSubstitutable);

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Cache(Transition transOutInfo) override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void Create() override;
    void Destroy() override;
    void DestroyCache() override;
    void AddEvents() override;
    void TransitionInComplete() override;
    void TransitionOutComplete() override;
    eDeepLinkError IsDeepLinkingSafe() override;

private:
    // ---- The screen
    void ChooseWorld();
    void BuildWorld();
    void SoundTrackFinishedHandler();

    void WorldPlayerInteractAvailableHandler();
    void WorldPlayerFirstInteractAvailableHandler();
    void WorldPlayerInteractUnavailableHandler();
    void WorldPlayerEndInteractHandler();
    void WorldPlayerInteractStartHandler(PlayerNode* playerNode, AdvancedNode* node, bool isTrigger);
    void WorldPlayerInteractEndHandler(PlayerNode* playerNode, AdvancedNode* node);
    void WorldDisplayDialogueHandler(const DialogueData& data, AdvancedNode* nodeTrigger, Callback<> callback);
    void UIPausePressedHandler();
    void BackKeyHandler();
    void LeaveHandler(int buttonIndex);
    void UIPortalDevicePressedHandler();
    void AskToFoldWorldUp();
    void PortalDeviceConfirmationHandler(int buttonIndex);
    void UIInputDPadChangedHandler(eDirection direction);
    void UIInputFaceBtnAPressedHandler(eAButtonTouchType touchType, float duration);
    void UIRaidBossAlertPressedHandler();
    void UIDialogueStartedHandler();
    void UIDialogueFinishedHandler();

    void Tell(const std::string& text, AdvancedNode* node = nullptr, Callback<> callback = {});
    // For a dialogue during which the player is busy.
    Callback<> UntilSaid(const Meeting& meeting) { return {this, [meeting] {}}; }
    std::string worldID() const;
    PlayerNode* player() const;

    // ---- What things and people do
    void PlayerInteractWithNode(AdvancedNode& node, const Meeting& meeting, bool& deleteWorldSaveData);
    bool PlayerInteractWithItemNode(AdvancedNode& node);
    void PlayerInteractWithNPCNode(AdvancedNode& node, const Meeting& meeting);
    void PlayerInteractWithGachaMachineNode();
    Steps PlayerInteractedWithDialogueTrigger(Ref<PlayerNode> playerNode, Ref<AdvancedNode> node, Meeting meeting);
    void ForgetHint(Ref<AdvancedNode> trigger);
    void PlayerInteractWithCraftTableNode();
    void PlayerInteractWithItemCrateNode(AdvancedNode& crate);
    void PlayerInteractWithTournamentOrganiser(AdvancedNode& node);
    static std::string RandomWorldID();
    void RedeemTicket(const std::string& ticketID, const Meeting& meeting);

    Ref<WorldUI> _worldUI;
    Ref<WorldController> _worldController;
    Ref<WorldFtueController> _ftueController;
    Ref<WorldBattles> _battles;
    Ref<WorldQuests> _quests;
    Ref<WorldHealing> _healing;
    std::weak_ptr<const void> _meeting;             // one thing at a time
    bool _isBlockingWorldNodeInteractions = false;  // until the world comes back
    bool _isPromotionDue = false;                   // the player has arrived, or returned from a battle
    WorldMusic _music;
};

#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "content/ItemCounts.h"
#include "content/RewardData.h"
#include "ui/dialogue/DialogueData.h"
#include "world/WorldMusic.h"
#include "world/WorldScreen.h"

class AdvancedNode;
class BattleOpponentAI;
class KibboNode;
class PlayerNode;
class QuestGiverNode;
class TrainerNode;
class WorldController;
class WorldFtueController;
class WorldTutorialController;
class WorldUI;
enum class eAButtonTouchType : std::int32_t;

// The screen on which the player walks: the hub, the tutorial and the generated worlds. It decides which world to show,
// stays below every screen that opens from it, and turns what the player does there into dialogues, battles, shops and
// journeys. WorldStateInteractions.cpp holds what things and people do, WorldStateBattles.cpp everything about fights.
class WorldState : public WorldScreen {
public:
    bool showUIAfterDialogue = true;
    bool isInteractingWithWorldNode = false;       // one thing at a time
    bool isBlockingWorldNodeInteractions = false;  // until the world comes back
    bool isBusyInteractingWithKibbo = false;       // a battle with a wild Kibbo is about to open

    WorldController* controller() const;
    WorldUI* worldUI() const;

    // Takes over how a battle ended, before rewards or comfort follow.
    void BattleFinished();
    void TryInitializeNavigationUI();
    void SetInputFaceButtonTip(bool isActive);
    void ShowWorld(bool value) override;
    void RefreshPlayerKibboies() override;
    void RefreshPlayerAsset() override;
    bool IsBusy() const override { return isInteractingWithWorldNode; }
    void BlockInteractions() override { isBlockingWorldNodeInteractions = true; }
    void SaveCurrentSegmentedWorld();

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
    void SetTransitionedIntoPopup() override { _transitionedIntoPopup = leaveMusicPlayingOnCache = true; }
    eDeepLinkError IsDeepLinkingSafe() override;

private:
    // ---- The screen
    void ChooseWorld();
    void BuildWorld();
    void SoundTrackFinishedHandler();

    void WorldPlayerInteractAvailableHandler();
    void WorldPlayerInteractUnavailableHandler();
    void WorldPlayerInteractStartHandler(PlayerNode* playerNode, AdvancedNode* node, bool isTrigger);
    void WorldPlayerInteractEndHandler(PlayerNode* playerNode, AdvancedNode* node);
    void WorldDisplayDialogueHandler(const DialogueData& data, AdvancedNode* nodeTrigger, Callback<> callback);
    void UIPausePressedHandler();
    void UIPortalDevicePressedHandler();
    void PortalDeviceConfirmationHandler(int buttonIndex);
    void UIInputDPadChangedHandler(eDirection direction);
    void UIInputFaceBtnAPressedHandler(eAButtonTouchType touchType, float duration);
    void UIRaidBossAlertPressedHandler();
    void UIDialogueStartedHandler();
    void UIDialogueFinishedHandler();

    // Somebody in the world says something. `node` is whom the player talks to.
    void Say(const std::optional<std::string>& text, const std::optional<std::string>& name, const std::string& assetID,
             AdvancedNode* node, Callback<> callback = {});
    void SayAsPlayer(const std::optional<std::string>& text, Callback<> callback = {});
    void Tell(const std::string& text, AdvancedNode* node = nullptr, Callback<> callback = {});
    Callback<> EndInteraction();
    // Above the world, which stays.
    void OpenRewards(RewardList rewards, bool isSubstitutable);
    std::string worldID() const;
    PlayerNode* player() const;

    // ---- What things and people do
    void PlayerInteractWithNode(AdvancedNode& node, bool& deleteWorldSaveData);
    bool PlayerInteractWithItemNode(AdvancedNode& node);
    void PlayerInteractWithNPCNode(AdvancedNode& node);
    void PlayerInteractWithGachaMachineNode();
    Steps PlayerInteractedWithDialogueTrigger(Ref<PlayerNode> playerNode, Ref<AdvancedNode> node);
    void ForgetHint(Ref<AdvancedNode> trigger);
    void PlayerInteractWithQuestGiverNode(QuestGiverNode& giver);
    void PlayerInteractWithCraftTableNode();
    void PlayerInteractWithItemCrateNode(AdvancedNode& crate);
    void PlayerInteractWithHealingCenter(const std::optional<std::string>& name, const std::string& assetID,
                                         AdvancedNode& node);
    void PlayerInteractWithTournamentOrganiser(AdvancedNode& node);
    static std::string RandomWorldID();
    void RedeemTicket(const std::string& ticketID);
    void UncacheFromQuestRequest();
    void QuestGiverWaitingDialogueComplete(Ref<QuestGiverNode> giver);
    void QuestGiverAcceptedDialogueComplete(Ref<QuestGiverNode> giver, const std::string& itemID);
    Steps HealingCenterHealCo(std::string name, std::string assetID);
    Steps HealPlayerPartyCo();
    void HealingCenterRevive();
    void QuestKibboReimbursement();
    void ReimburseQuestKibbo();
    static std::shared_ptr<RewardData> GetKibboFromQuestRewards(std::string_view questID);

    // ---- Fights
    void PlayerInteractWithKibboNode(KibboNode& node, bool isTrigger);
    Steps PlayerInteractPreBattleWithTrainerNode(Ref<PlayerNode> playerNode, Ref<TrainerNode> trainerNode,
                                                 eDirection directionToPlayer);
    void TrainerPreBattleDialogueComplete(Ref<TrainerNode> node);
    void OpenBattle(AdvancedNode& node, std::shared_ptr<BattleOpponentAI> enemy, Callback<> opened = {});
    void UncacheFromBattle();
    void CountDefeatedTrainer(const TrainerNode& trainer);
    bool PlayerInteractPostBattleWithTrainerNode(TrainerNode& trainer);
    Steps TrainerPostBattleDialogueCompleteCo(Ref<TrainerNode> trainer);
    Steps TrainerPostBattleRunCo(Ref<TrainerNode> trainer);
    void TrainerSays(const std::optional<std::string>& text, TrainerNode& trainer, AdvancedNode* nodeTrigger,
                     Callback<> callback);
    void TryShowExitDimensionFTUE(const TrainerNode* trainer);
    void StartExitDimensionFTUE();
    static bool IsCatchNotificationPromptActive();
    Steps TryDisplayNotificationPrompt();

    static constexpr float kPostTrainerBattleRunDelay = 1;

    Ref<WorldUI> _worldUI;
    Ref<WorldController> _worldController;
    Ref<WorldFtueController> _ftueController;
    bool _isPromotionDue = false;  // the player has arrived, or returned from a battle
    bool _transitionedIntoPopup = false;
    WorldMusic _music;
    bool _promptNotificationsAfterDialogue = false;
    bool _isOutcomeTaken = true;  // of the last battle, on the way back
};

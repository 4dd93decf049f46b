#pragma once

#include <memory>
#include <optional>
#include <string>

#include "campaign/world/encounters/Meeting.h"
#include "campaign/world/encounters/WorldEncounters.h"
#include "content/Direction.h"

class AdvancedNode;
class BattleOpponentAI;
class KibboNode;
class PlayerNode;
class TrainerNode;
class WorldTutorialController;
struct BattleInfo;

// Fights with wild Kibbos and trainers: how they come about, and what the world makes of their outcome.
class WorldBattles : public WorldEncounters {
public:
    void PlayerInteractWithKibboNode(KibboNode& node, bool isTrigger);
    void PlayerInteractWithTrainerNode(PlayerNode& playerNode, TrainerNode& trainer, eDirection directionToPlayer,
                                       bool isTrigger, const Meeting& meeting);
    // The world is back. True if it comes from a battle.
    bool UncacheFromBattle();

    void OnCreate() override;

private:
    WorldTutorialController* tutorial() const;
    void OpenBattle(AdvancedNode& node, std::shared_ptr<BattleOpponentAI> enemy);
    Steps PlayerInteractPreBattleWithTrainerNode(Ref<PlayerNode> playerNode, Ref<TrainerNode> trainerNode,
                                                 eDirection directionToPlayer, bool isTrigger, Meeting meeting);
    void TrainerPreBattleDialogueComplete(Ref<TrainerNode> node);
    // Takes over how a battle ended, before rewards or comfort follow.
    void BattleFinished();
    void CountDefeatedTrainer(const TrainerNode& trainer);
    // After a battle, or when the player comes back to somebody they have beaten.
    void PlayerInteractPostBattleWithTrainerNode(TrainerNode& trainer, const Meeting& meeting,
                                                 const BattleInfo* battle);
    Steps TrainerPostBattleDialogueCompleteCo(Ref<TrainerNode> trainer, Meeting meeting, bool isAfterBattle);
    Steps TrainerPostBattleRunCo(Ref<TrainerNode> trainer);
    void TrainerSays(const std::optional<std::string>& text, TrainerNode& trainer, AdvancedNode* nodeTrigger,
                     Callback<> callback);
    void TryShowExitDimensionFTUE(const TrainerNode* trainer);
    void StartExitDimensionFTUE();
    static bool IsCatchNotificationPromptActive();
    Steps TryDisplayNotificationPrompt();

    static constexpr float kPostTrainerBattleRunDelay = 1;
};

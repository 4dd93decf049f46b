#pragma once

#include "campaign/battle/BattleTutorialStep.h"
#include "campaign/world/WorldController.h"

// The first world: four segments in a row on which the player learns to walk, to catch a Kibbo and to fight.
class WorldTutorialController : public WorldController {
public:
    void RefreshGymLeaderDefeated() override;
    void DisplayDialogue(const std::string& dialogueID, AdvancedNode* nodeTrigger, Callback<> callback) override;
    std::optional<DialogueData> GetDialogueData(const std::string& id) const override;

    // The lesson of the battle that begins with this opponent.
    static eBattleTutorialStep BeginLesson(const std::string& opponentID);

    // The screen calls these when it comes back from a battle.
    void WildKibboCaught();
    void WildKibboCaughtShowDialogue();
    void GymLeaderDefeated();

protected:
    void CreateSegments(const std::string& worldID) override;
    AdvancedNode* CreateNode(const std::string& resourceName, Data data, const Place& place) override;
    Steps CreatePlayerNodeCo(glm::vec3 position, eDirection direction, int distance,
                             std::optional<PlayerNode::Positions> kibboPositions,
                             std::optional<PlayerNode::Directions> kibboDirections) override;
    AdvancedNode* CreateGymNodeFromPlaceholder(const PlaceholderNode& placeholder) override;
    void PlayerFirstInteractAvailableHandler(AdvancedNode* node) override;
    void PlayerEndInteractEventHandler() override;
    void PlayerInteractStartHandler(AdvancedNode* node, bool isTrigger) override;

private:
    static void SetFaceButtonTip(bool isShown);

    Ref<AdvancedNode> _kibboSignPost;
};

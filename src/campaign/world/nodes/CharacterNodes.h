#pragma once

#include "campaign/world/nodes/AdvancedNode.h"
#include "content/QuestGiverData.h"

// Somebody who only talks.
class NPCNode : public AdvancedNode {
public:
    void RefreshAssetID() override;
};

// Somebody who has a quest for the player.
class QuestGiverNode : public AdvancedNode {
public:
    std::shared_ptr<QuestGiverData> questData() const { return std::dynamic_pointer_cast<QuestGiverData>(data()); }

    void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation) override;
    void RefreshAssetID() override;
    bool HasNews() const override;
    // Shows the icon as long as the quest waits.
    void RefreshIcon();

private:
    bool isWaiting() const;

    Ref<SceneObject> _questIcon;
    float _iconHeight = 0;
};

// Stands there once the player has become head of the council.
class WinnerStatueNode : public AdvancedNode {
public:
    void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation) override;
};

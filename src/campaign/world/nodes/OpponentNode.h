#pragma once

#include "campaign/world/nodes/AdvancedNode.h"
#include "content/KibboData.h"

class KibboNode;

// Somebody who fights the player, with Kibbos standing by and an icon for the moment of the challenge.
class OpponentNode : public AdvancedNode {
public:
    glm::vec3 setUpPosition{0};  // in its parent

    void SetUp(std::shared_ptr<NodeData> data, eNodeInitialDirection initialDirection, bool applyRotation) override;
    // Shows somebody else's art.
    void SetNewAssetID(std::string ID);
    // The icon pops up and goes again.
    Steps TweenAttackIcon();
    // They have had enough for today.
    void SendKibboiesHome();

    void OnDestroy() override;

protected:
    KibboNode* AddKibbo(const std::string& resource, std::shared_ptr<KibboData> data, glm::vec3 offset);
    void RefreshKibboies();

private:
    Ref<SceneObject> _battleIcon;
    std::vector<Ref<KibboNode>> _followingKibboies;
};

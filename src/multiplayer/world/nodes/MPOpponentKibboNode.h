#pragma once

#include "content/MPOpponentKibboData.h"
#include "multiplayer/world/nodes/MPNode.h"

class KibboMaterialHandler;
class KibboNodeIcons;

// A Kibbo that follows somebody through an online world.
class MPOpponentKibboNode : public MPNode {
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<MPOpponentKibboData> data;

    void SetUp() override;
    void SetUpWithData(std::shared_ptr<MPOpponentKibboData> kibboData, eDirection direction, float characterZDepth);
    std::string GetAssetId() const override;
    // Whether it has fainted.
    void RefreshStatus();
    // Above a Kibbo that stands behind its leader the sign would seem to be theirs: it moves to their side.
    void KeepIconsClearOf(glm::vec3 leader);

    void SetSpriteZDepth(float depth);

    void OnEnable() override { EnableAnimations(); }

private:
    void EnableAnimations();

    Ref<MPNodeCharacterMoveModule> _characterMoveModule;
    Ref<KibboNodeIcons> _icons;
    glm::vec3 _iconsPlace{0};
    Ref<KibboMaterialHandler> _kibboMaterialHandler;
    Ref<SceneObject> _shinyParticles;
};

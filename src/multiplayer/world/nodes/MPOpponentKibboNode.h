/*
 * Declares a node that keeps a Kibbo's record together with the modules and effects that show it.
 */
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

    void SetSpriteZDepth(float depth);

    // An object that is switched on again gets the particles and material of its variant anew.
    void OnEnable() override { EnableAnimations(); }

private:
    void EnableAnimations();

    // Null until SetUp has run, and until then SetSpriteZDepth does nothing.
    Ref<MPNodeCharacterMoveModule> _characterMoveModule;
    Ref<KibboNodeIcons> _icons;
    Ref<KibboMaterialHandler> _kibboMaterialHandler;
    Ref<SceneObject> _shinyParticles;
};

/*
 * Turns a guide in the direction that InteractionStarted is given, shows their words, and turns
 * them back to initialDirection afterwards. The speech's own callback calls InteractionFinished,
 * so they stay turned until then.
 */
#include "multiplayer/world/nodes/MPGuideNode.h"

#include "content/NPCDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/MPWorldUI.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"

REGISTER_COMPONENT(MPGuideNode);

void MPGuideNode::Describe(ComponentType& type) {
    MPClientNode::Describe(type);
    type.Field("assetId", &MPGuideNode::assetId);
}

void MPGuideNode::SetUp() {
    MPClientNode::SetUp();
    // GetAssetId is virtual, so a subclass that overrides it gets its own pictures here.
    SetUpCharacterMoveModule(GetAssetId());
}

void MPGuideNode::InteractionStarted(MPNode*, eDirection direction) { SetDirection(direction); }

void MPGuideNode::InteractionFinished(bool isSuccess) {
    MPClientNode::InteractionFinished(isSuccess);
    SetDirection(initialDirection);
}

void MPGuideNode::HandleInteractionRequest(MPWorldState&, MPWorldUI& worldUI) {
    worldUI.DisplayDialogueSpeech({NPCDefs::Dialogue(id), NPCDefs::Name(id), GetAssetId(), eDirection::LEFT},
                                  {this, [this] { InteractionFinished(true); }});
}

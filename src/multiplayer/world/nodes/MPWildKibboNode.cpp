#include "multiplayer/world/nodes/MPWildKibboNode.h"

#include "app/App.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "world/walking/KibboNodeIcons.h"
#include "world/walking/NodeAIWanderModule.h"

REGISTER_COMPONENT(MPWildKibboNode);

void MPWildKibboNode::SetUpWithData(std::shared_ptr<MPOpponentData> opponentData, eDirection direction) {
    MPOpponentNode::SetUpWithData(std::move(opponentData), direction);
    const SceneObject* above = object().Find("Icons");
    if (auto* icons = above ? above->Get<KibboNodeIcons>() : nullptr) icons->SetUp(MPKibboDefs::Division(data()->wildKibboId));
    _wanderModule = &object().Add<NodeAIWanderModule>();
    _wanderModule->SetUp(moveCountdownMin, moveCountdownMax, false);
    _wanderModule->StayNear(GetCoord(), kHomeRange);
    RefreshState();
}

void MPWildKibboNode::RefreshState() {
    MPOpponentNode::RefreshState();
    if (_wanderModule) _wanderModule->SetEnabled(data()->state == eMPOpponentState::WORLD);
}

bool MPWildKibboNode::IsInteractable() const {
    return MPOpponentNode::IsInteractable() && data()->state == eMPOpponentState::WORLD;
}

void MPWildKibboNode::HandleInteractionRequest(MPWorldState&, MPWorldUI&) {
    App::net->battleInvite->SendInviteWildKibbo(data()->netId);
}

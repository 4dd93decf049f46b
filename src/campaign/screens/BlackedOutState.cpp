/*
 * Plays the scene that follows a lost battle and, when it reports its end, rewrites the shared
 * world info so that the world state opens at the Zenhold's healing centre.
 */
#include "campaign/screens/BlackedOutState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/WorldDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/screens/BlackedOutUI.h"

REGISTER_COMPONENT(BlackedOutState);

void BlackedOutState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/BlackedOut/BlackedOut";
}

void BlackedOutState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& scene = static_cast<BlackedOutUI&>(*ui());
    scene.SetUp(PlayerDefs::AssetID(), PlayerDefs::AvatarCategory());
    Listen(scene.FinishedEvent, &BlackedOutState::UIFinishedHandler);
}

void BlackedOutState::UIFinishedHandler() {
    // There may be no world info yet, and the reference below needs one to point at.
    if (!SharedStatInfo::worldInfo) SharedStatInfo::worldInfo = std::make_shared<WorldInfo>();
    WorldInfo& world = *SharedStatInfo::worldInfo;
    // Judged by the world the player was in, so this has to come before worldID is overwritten.
    world.isWorldLost = WorldDefs::IsSegmented(world.worldID);
    world.worldID = WorldDefs::kZenholdID;
    world.entranceID = WorldDefs::kZenholdHealingCenterEntranceID;
    world.isRevive = true;
    App::states->ChangeTo("WorldState");
}

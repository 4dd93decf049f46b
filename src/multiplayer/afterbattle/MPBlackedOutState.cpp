/*
 * Plays the scene in which the beaten player is carried away, notes in the shared world info that
 * it has been shown, and changes to the world.
 */
#include "multiplayer/afterbattle/MPBlackedOutState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/screens/BlackedOutUI.h"

REGISTER_COMPONENT(MPBlackedOutState);

void MPBlackedOutState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPBlackedOut/MPBlackedOut";
}

void MPBlackedOutState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    auto& scene = static_cast<BlackedOutUI&>(*ui());
    // The player's data has to be loaded by now, since it is used without a check.
    const MPPlayerData& player = *App::net->player->data;
    scene.SetUp(player.assetId, ToText(MPPlayerAvatarDefs::Category(player.avatarId)));
    Listen(scene.FinishedEvent, &MPBlackedOutState::UIFinishedHandler);
}

void MPBlackedOutState::UIFinishedHandler() {
    // Set before the change, so that the world state already finds it when it comes in.
    MPSharedStateInfo::worldInfo->blackedOutAnimationPlayed = true;
    App::states->ChangeTo("MPWorldState");
}

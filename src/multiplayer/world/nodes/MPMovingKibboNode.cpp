/*
 * Builds an opponent from the event's data and requests a battle when the player meets it.
 * SetUpWithEvent subscribes to the chase, whose two messages first speed up the animation and then
 * hide the figure in smoke. From the second message on, _battleEnabled is false and a meeting
 * brings only a speech.
 */
#include "multiplayer/world/nodes/MPMovingKibboNode.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/animation/Animator.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/Particles.h"
#include "multiplayer/world/MPWorldUI.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"
#include "net/NetworkController.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "net/NetworkPlayerAPI.h"

REGISTER_COMPONENT(MPMovingKibboNode);

void MPMovingKibboNode::SetUpWithEvent(const MPMovingKibbosData& event) {
    _eventId = event.eventID;
    const auto kibbo = std::make_shared<MPOpponentData>();
    kibbo->assetId = MPKibboDefs::AssetID(event.rewardKibboID);
    SetUpWithData(kibbo, eDirection::DOWN);
    NetworkMovingKibbosAPI& chase = *App::net->movingKibbos;
    chase.OnPreTeleport.Add(this, &MPMovingKibboNode::PreTeleportHandler);
    chase.OnTeleport.Add(this, &MPMovingKibboNode::TeleportHandler);
}

void MPMovingKibboNode::PreTeleportHandler(const TeleportMessage&) {
    object().Find("Sprite")->Get<Animator>()->speed = kRestlessSpeed;
}

void MPMovingKibboNode::TeleportHandler(const TeleportMessage&) {
    _battleEnabled = false;
    _characterMoveModule->ShowSprite(false);
    object().Find("Twinkle")->SetActive(false);
    object().Find("Smoke")->Get<Particles>()->Play();
    App::sound->PlaySFX(AudioDefs::SFX_PORTAL_CLOSE, AudioDefs::SFX_PORTAL_CLOSE_V);
}

void MPMovingKibboNode::HandleInteractionRequest(MPWorldState&, MPWorldUI& worldUI) {
    // TeleportHandler only hides the figure and IsInteractable stays true, so a request can still
    // come after it.
    if (!_battleEnabled) return SayThatItLeaves(worldUI);
    App::net->movingKibbos->RequestBattle(_eventId, {this, [&worldUI](eMovingKibbosError error) {
        // A refused battle ends in the same words as a request that comes too late.
        if (error != eMovingKibbosError::NONE) SayThatItLeaves(worldUI);
    }});
}

void MPMovingKibboNode::SayThatItLeaves(MPWorldUI& worldUI) {
    // The player says this, with their own name and picture, not the Kibbo.
    worldUI.DisplayDialogueSpeech({TextDefs::RAID_INTERACTION_GRACE(), TextDefs::PLAYER_NAME(),
                                   App::net->player->data->assetId, eDirection::LEFT});
}

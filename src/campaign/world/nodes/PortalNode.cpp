/*
 * Animates a portal and reacts when the player uses it. OnCreate looks up the looping sound and
 * the parts, which OnUpdate then rolls every frame at different speeds. Open and Close are
 * coroutines that mirror each other, scaling the whole object between 0 and 1 in .3 seconds.
 */
#include "campaign/world/nodes/PortalNode.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/SharedStatInfo.h"
#include "content/AudioDefs.h"
#include "content/Surroundings.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "world/walking/WorldPlaces.h"

REGISTER_COMPONENT(PortalNode);

void PortalNode::OnCreate() {
    _audioLoop = object().Get<AudioSource>();
    _parts = object().Find("Parts");
    if (!_parts) return;
    _part1 = _parts->Find("Part1");
    _part2 = _parts->Find("Part2");
    _part3 = _parts->Find("Part3");
    _part4 = _parts->Find("Part4");
}

void PortalNode::OnUpdate() {
    WorldPlaces::Roll(_part1, _kRotationSpeed1);
    WorldPlaces::Roll(_part2, _kRotationSpeed2);
    WorldPlaces::Roll(_part3, _kRotationSpeed3);
    WorldPlaces::Roll(_part4, _kRotationSpeed4);
}

Steps PortalNode::Open() {
    App::sound->PlaySFX(AudioDefs::SFX_PORTAL_OPEN);
    object().transform().SetLocalScale(glm::vec3(0));
    co_await ScaleTo(object(), 1, .3f).SetEase(Ease::Linear).Done();
    // The shake waits for full size, but Open doesn't wait for the shake and can end while it
    // still runs.
    if (_parts) ShakeScale(*_parts, glm::vec3(.2f), 3, 3);
    if (_audioLoop) _audioLoop->Resume();
}

Steps PortalNode::Close(bool destoryOnClose) {
    // Pausing, not ending, the loop lets a later Open resume it.
    if (_audioLoop) _audioLoop->Pause();
    App::sound->PlaySFX(AudioDefs::SFX_PORTAL_CLOSE, AudioDefs::SFX_PORTAL_CLOSE_V);
    object().transform().SetLocalScale(glm::vec3(1));
    co_await ScaleTo(object(), 0, .3f).SetEase(Ease::Linear).Done();
    // Without this the object stays at scale 0, from where Open can grow it again.
    if (destoryOnClose) object().Destroy();
}

void PortalNode::InteractionStarted(eDirection toPlayer, bool isTrigger) {
    AdvancedNode::InteractionStarted(toPlayer, isTrigger);
    CompleteFtue();
    if (toPlayer == eDirection::DOWN) App::sound->PlaySFX(AudioDefs::SFX_PORTAL_USE, AudioDefs::SFX_PORTAL_USE_V);
}

void PortalNode::CompleteFtue() {
    auto& saveData = SaveDataController::Get();
    // Once the flag is set this returns at once, so the save and the attribute happen only on the
    // first interaction in the hub. One elsewhere leaves the flag unset.
    if (saveData.player.hasPlayerCompletedSPFtue || !SharedStatInfo::IsInHub()) return;
    saveData.player.hasPlayerCompletedSPFtue = true;
    // The flag must be set before this, or the save would miss it.
    saveData.Save(eSaveDataType::PLAYER);
    Surroundings::Get().LogUserAttribute("campaign_ftue_complete", true);
}

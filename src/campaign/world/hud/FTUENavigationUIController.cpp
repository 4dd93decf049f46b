/*
 * Picks the one place a newcomer is pointed to and drives the arrow towards it.
 * TriggerNavigationDialogue tries the healing centre, the president and the portal in that order,
 * and the first whose condition holds sets target and sprite. The conditions are read afresh from
 * the player's state on each call, so the arrow moves on as the player heals or talks to the
 * president. When none holds, the arrow is hidden and removed.
 */
#include "campaign/world/hud/FTUENavigationUIController.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "campaign/world/WorldUI.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "content/PlayerAvatarDefs.h"
#include "content/QuestDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "world/hud/NavigationUI.h"

REGISTER_COMPONENT(FTUENavigationUIController);

void FTUENavigationUIController::OnCreate() {
    _navigationUI = object().Get<NavigationUI>();
    _navigationUI->SetPlayer(Engine::Get().Find("Player"));
}

bool FTUENavigationUIController::IsFirstHubVisit() {
    return PlayerDefs::DimensionCount() <= 1 && SharedStatInfo::IsInHub() &&
           PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertZenholdFirstTimeID;
}

// Holds only while the party lacks HP, so once everybody is healed the next call passes on to the
// later targets.
bool FTUENavigationUIController::CanShowHealthCenterNavigation() const {
    return IsFirstHubVisit() && PlayerDefs::GetPartyHPToRegain() > 0;
}

// Open from the moment the player is notified until they first talk to the president. Unlike the
// other two it does not depend on the first hub visit.
bool FTUENavigationUIController::CanShowPresidentNavigation() const {
    const auto& player = SaveDataController::Get().player;
    return player.hasPlayerKibboChipsNotifedFTUE && !player.hasPlayerKibboChipsHasInteractedFTUE;
}

// True whenever the healing centre's condition is, so it has to be tested after that one or the
// centre would never be chosen.
bool FTUENavigationUIController::CanShowPortalNavigation() const { return IsFirstHubVisit(); }

// Others who ask for things stand about in the town, too.
const SceneObject* FTUENavigationUIController::FindPresident() {
    for (const auto& root : Engine::Get().roots()) {
        for (const QuestGiverNode* giver : root->GetAllInChildren<QuestGiverNode>()) {
            if (!giver->data() || giver->data()->id != QuestDefs::kFTUEQUest) continue;
            // The arrow prefers the giver's interaction point and falls back on the giver's own
            // object.
            return giver->interactionPoint ? giver->interactionPoint.get() : &giver->object();
        }
    }
    return nullptr;
}

void FTUENavigationUIController::HideNavigation(bool value) {
    const bool isNeeded = CanShowHealthCenterNavigation() || CanShowPresidentNavigation() || CanShowPortalNavigation();
    // Passing false is a request, not an order: with no target left the arrow is hidden all the
    // same.
    _navigationUI->SetHidden(value || !isNeeded);
    if (!isNeeded) _navigationUI->Destory();  // with the pin
}

void FTUENavigationUIController::TriggerNavigationDialogue() {
    // The president's condition does not ask where the player is, so this check is what keeps that
    // arrow inside the hub.
    if (!SharedStatInfo::IsInHub()) return HideNavigation(true);
    if (CanShowHealthCenterNavigation()) {
        _navigationUI->SetTargetByObjectName(kBuildingHealingCenter, true, true);
        _navigationUI->SetInternalSprite(kHealingCentreSprite);
        SayAndPoint(TextDefs::FTUE_GET_KIBBO_HEALED());
    } else if (CanShowPresidentNavigation()) {
        _navigationUI->SetTargetByObject(FindPresident(), false, true, kAboveHead);
        _navigationUI->SetInternalSprite(
            App::assetBundle->LoadSprite(PlayerAvatarDefs::AssetID("AvatarThePresident"), eSpriteAssetType::ICON));
        PointTheWay();
    } else if (CanShowPortalNavigation()) {
        _navigationUI->SetTargetByObjectName(kPortal, false, true);
        _navigationUI->SetInternalSprite(kPortalSprite);
        SayAndPoint(TextDefs::FTUE_GO_TO_PORTAL());
    } else {
        HideNavigation(true);
    }
}

void FTUENavigationUIController::SayAndPoint(const std::optional<std::string>& text) {
    auto* worldUI = object().GetInParents<WorldUI>();
    // Leaves _lastSaid untouched, so a line held back by another dialogue can still be spoken on a
    // later call.
    if (worldUI->IsDialogueActive()) return;
    // Stores the new line and compares it with the previous one. Calls for healing, healing and
    // portal speak, point silently, then speak again.
    if (std::exchange(_lastSaid, text) == text) return PointTheWay();
    worldUI->DisplayDialogueSpeech({text, TextDefs::PLAYER_NAME(), PlayerDefs::AssetID(), eDirection::LEFT}, {},
                                   {this, &FTUENavigationUIController::PointTheWay});
}

void FTUENavigationUIController::PointTheWay() { _navigationUI->TransitionIn(); }

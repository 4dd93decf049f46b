/*
 * Answers the world screen's pad, buttons and dialogue, and runs the player's meetings with
 * pickups, signs, portals, kiosks and the healing centre. A meeting starts in
 * WorldPlayerInteractStartRequestHandler, which raises isInteractingWithKiosk, tells both nodes
 * and branches on the node's interactionType. While that flag is up, pause, map, raid alert and
 * further meetings are ignored. What another screen needs to know is put into MPSharedStateInfo
 * before that screen is opened. Healing and pickups are finished later, by callbacks that read the
 * state left for them.
 */
#include "app/App.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/InteractionDefs.h"
#include "content/SignPostDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/nodes/IHandleInteractionRequest.h"
#include "multiplayer/world/nodes/MPPickupNode.h"
#include "multiplayer/world/nodes/MPPortalNode.h"
#include "multiplayer/world/prompts/ArenaPrompts.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "ui/multiplayer/MPPlayerLevelBarUI.h"

// ---- Pad and buttons

void MPWorldState::UIWorldTouchHandler(glm::vec2 place) { _worldController->WorldTouched(place); }

void MPWorldState::UIInputDPadChangedHandler(eDirection direction) {
    // Without a player node the change of direction is dropped; it is not kept for later.
    if (MPUserNode* player = _worldController->player()) player->DPadChanged(direction);
}

void MPWorldState::UIInputFaceBtnAPressedHandler(eAButtonTouchType touchType, float duration) {
    MPUserNode* player = _worldController->player();
    if (!player) return;
    // Any touch type other than PRESSED ends the run. A release also counts as a tap if the button
    // was held no longer than the threshold, the exact threshold included, so one short press both
    // runs briefly and interacts.
    player->FaceBtnRun(touchType == eAButtonTouchType::PRESSED);
    if (touchType == eAButtonTouchType::RELEASED && duration <= GameDefs::kPlayerInteractThreshold) player->FaceBtnInteract();
}

bool MPWorldState::IsAButtonDue() const {
    // Unlike the handlers above, this copes with a missing controller too and then answers false.
    const MPUserNode* player = _worldController ? _worldController->player() : nullptr;
    return player && player->NodeAhead();
}

void MPWorldState::UIPausePressedHandler() {
    if (isInteractingWithKiosk) return;
    App::states->Set("MPPauseState", nullptr, Slide(eDirection::DOWN), true, eStateAction::ADD_CURRENT_TO_CACHE);
}

void MPWorldState::UIMapPressedHandler() {
    if (isInteractingWithKiosk) return;
    // A new info is made at each press, so nothing from an earlier look at the map is carried
    // over.
    MPSharedStateInfo::worldMapInfo = std::make_shared<MPWorldMapInfo>(eStateOrigin::WORLD);
    MPSharedStateInfo::worldMapInfo->worldId = _worldController->worldId();
    App::states->OpenAbove("MPWorldMapState");
}

void MPWorldState::UIRaidBossAlertPressedHandler() {
    if (isInteractingWithKiosk) return;
    _worldUI->DestroyRaidBossAlertArrow();
    App::states->OpenAbove("MPRaidBossInfoState");
}

void MPWorldState::UIDialogueFinishedHandler() {
    // HealingCenterHeal lowers showUIAfterDialogue, so that the end of its question does not bring
    // the widgets back while the healing still runs.
    if (!IsTransitioningOut() && showUIAfterDialogue) _worldUI->TweenIn();
}

// ---- Dealing with whom the player meets

void MPWorldState::WorldPlayerInteractStartRequestHandler(MPUserNode* playerNode, MPNode* node) {
    // One meeting at a time: a second request is dropped, not queued.
    if (isInteractingWithKiosk || !isInputActive) return;
    isInteractingWithKiosk = true;
    // Read once, before either node is told, so that both work from the same direction even if the
    // player node turns in InteractionStarted. A player facing UP gives the other node DOWN.
    const eDirection facing = playerNode->GetDirection();
    playerNode->InteractionStarted(node, facing);
    node->InteractionStarted(playerNode, HelperMethods::GetOppositeDirection(facing));
    // Screens that open above the world end the meeting as they close.
    switch (node->interactionType) {
        using enum eMPNodeInteractionType;
        // The casts here are unchecked: a node that reports ITEM, SIGN_POST or PORTAL has to be of
        // the class it is cast to.
        case ITEM: return CollectPickup(static_cast<MPPickupNode*>(node)->data);
        case SIGN_POST: ReadSignPost(static_cast<MPClientNode*>(node)->id); break;
        case PORTAL: return EnterPortal(static_cast<MPPortalNode&>(*node));
        case SALESMAN_ZORV: return App::states->OpenAbove("MPSalesmanZorvState");
        case STORAGE: return App::states->OpenAbove("MPStorageState");
        case KIBBO_LAB:
            MPSharedStateInfo::labsInfo = std::make_shared<MPLabsInfo>(eStateOrigin::WORLD);
            return App::states->OpenAbove("MPKibboLabState");
        case CRAFT_TABLE:
            leaveMusicPlayingOnCache = true;
            return App::states->OpenAbove("MPCraftRecipeState");
        case GACHA_MACHINE: return App::states->OpenAbove("MPGachaState");
        case ARENA_KIOSK: return _arena->Open(eAmplitudeArenaModeOpenSource::ENVIRONMENT);
        case TRADE_KIOSK: return App::states->OpenAbove("MPTradingState");
        case HEALING_CENTER: AskToHeal(); break;
        default:
            // A type without a case of its own may still act through this interface. A node that
            // lacks it does nothing, and the meeting ends at once.
            if (auto* handler = dynamic_cast<IHandleInteractionRequest*>(node))
                handler->HandleInteractionRequest(*this, *_worldUI);
    }
    // Only branches that break get here. A new case should break if its meeting is over when the
    // call returns, and return if the flag must stay up until something else ends the meeting.
    isInteractingWithKiosk = false;
}

// The player is in no world until another one is chosen.
void MPWorldState::EnterPortal(MPPortalNode& portal) {
    // Input goes off first because the next screen is opened only from Leave's callback. The
    // portal branch also leaves isInteractingWithKiosk up, so pause and map stay shut during the
    // wait.
    ActivateInput(false);
    portal.ShakePortal();
    App::sound->PlaySFX(AudioDefs::SFX_PORTAL_USE, AudioDefs::SFX_PORTAL_USE_V);
    App::net->battle->SetActiveAvailableHandlers(false);  // one that begins now is left with the room
    App::net->room->Leave({this, [] { App::states->ChangeTo("MPWorldSelectState"); }});
}

void MPWorldState::ReadSignPost(const std::string& id) {
    // A sign whose text is empty shows that of "SignPostComingSoon" instead.
    const std::string text = ToText(SignPostDefs::Dialogue(id));
    _worldUI->DisplayDialogueAction(text.empty() ? ToText(SignPostDefs::Dialogue("SignPostComingSoon")) : text);
}

void MPWorldState::WorldPlayerInteractEndRequestHandler(MPUserNode* playerNode, MPNode* node) {
    // The node may be null; the player's side is ended all the same and is told whether there was
    // a node.
    playerNode->InteractionFinished(node != nullptr);
    if (node) node->InteractionFinished(true);
}

// The reward screen waits for the server's answer, which may be quicker than the screen.
void MPWorldState::CollectPickup(const Pickup& pickup) {
    // This has to stand before the request: RoomPickupCollectHandler drops an answer unless it
    // finds an info that is WAITING, and an info made afterwards would wait for an answer already
    // gone.
    MPSharedStateInfo::rewardInfo =
        std::make_shared<MPRewardInfo>(eStateOrigin::WORLD, pickup->rewardDatas, "", eMPRewardConfirmation::WAITING);
    App::net->room->RequestPickupCollect(pickup);
    App::states->Set("MPRewardState", WhiteFade(.05f), WhiteFade(.2f), true, eStateAction::ADD_CURRENT_TO_CACHE);
}

void MPWorldState::RoomPickupCollectHandler(const Pickup& pickup, eRequestPickupCollectError error) {
    const auto& info = MPSharedStateInfo::rewardInfo;
    // The first answer moves the info out of WAITING, so a repeated one changes nothing.
    if (!info || info->confirmation != eMPRewardConfirmation::WAITING) return;
    const bool isSuccess = error == eRequestPickupCollectError::NONE;
    info->confirmation = isSuccess ? eMPRewardConfirmation::SUCCESS : eMPRewardConfirmation::FAIL;
    info->rewardDatas = pickup->rewardDatas;
    // The node is looked up by its net id because it may have left the world by now. On failure
    // its interaction is not finished here.
    MPNode* node = _worldController->FindNetNode(pickup->netId);
    if (isSuccess && node) node->InteractionFinished(true);
}

void MPWorldState::Say(const std::optional<std::string>& text, const std::optional<std::string>& name,
                       const std::string& assetID) {
    _worldUI->DisplayDialogueSpeech({text, name, assetID, eDirection::LEFT});
}

// ---- The healing centre

static constexpr const char* kHealingCenterCharacterAssetID = "CharacterZorvHealingCenter";

static std::optional<std::string> HealerName() { return InteractionDefs::Name("BuildingHealingCenter"); }

// A missing text counts as empty, but the separator is put in regardless: "A" and "B" give "A",
// separator, "B".
static std::string Pages(const std::optional<std::string>& first, const std::optional<std::string>& second) {
    return first.value_or("") + std::string(TextDefs::DIALOGUE_SEPARATOR) + second.value_or("");
}

void MPWorldState::AskToHeal() {
    std::optional<std::string> text = TextDefs::KIBBO_HEALING_CENTER_DIAL();
    eConsent consent = eConsent::FREE;
    // With a multiplier above zero the question gets a second page, and multiplierReset is left
    // for SayHealed to pick up. Without player data the plain, free question is asked.
    if (const auto& player = App::net->player->data; player && player->xpMultiplier > 0) {
        text = Pages(text, TextDefs::KIBBO_HEALING_CENTER_HEALING_MP_1());
        MPSharedStateInfo::worldInfo->multiplierReset = true;
        consent = eConsent::PAYS;  // with the experience of a winning streak
    }
    const DecisionData decision({TextDefs::KIBBO_HEALING_CENTER_BTN_HEAL().value_or(""),
                                 TextDefs::NOTIFICATION_PROMPT_BTN_LATER().value_or("")},
                                {this, &MPWorldState::HealingCenterHeal}, {}, consent);
    _worldUI->DisplayDialogueSpeech({text, HealerName(), kHealingCenterCharacterAssetID, eDirection::LEFT, decision});
}

void MPWorldState::HealingCenterHeal(const std::string& name, const std::string& assetID) {
    // The question's dialogue may end before the server answers. Both outcomes raise the flag
    // again before they speak, so that the end of the last dialogue returns the widgets.
    showUIAfterDialogue = false;
    // Name and asset id are captured as copies, since the references may be dead by the time the
    // answer comes.
    App::net->player->HealActiveKibboDeck({this, [this, name, assetID](eHealActiveKibboDeckError error) {
        if (error == eHealActiveKibboDeckError::NONE) return void(Start(ShowHealed(name, assetID)));
        showUIAfterDialogue = true;
        Say(MPTextDefs::MP_HEALING_CENTER_ERROR(), HealerName(), kHealingCenterCharacterAssetID);
    }});
}

// The strings are taken by value because the coroutine goes on after its caller has returned;
// references could dangle after the co_await.
Steps MPWorldState::ShowHealed(std::string name, std::string assetID) {
    if (MPUserNode* player = _worldController->player()) player->SetDirection(eDirection::UP);
    co_await FlashForHealing();
    showUIAfterDialogue = true;
    SayHealed(TextDefs::KIBBO_HEALING_CENTER_HEALING_3(), name, assetID);
}

void MPWorldState::HealingCenterRevive() {
    // This goes through SayHealed too, so a pending multiplierReset is also used up here.
    SayHealed(TextDefs::KIBBO_HEALING_CENTER_REVIVE(), HealerName(), kHealingCenterCharacterAssetID);
}

void MPWorldState::SayLineBroke() {
    static constexpr LocalizedText kLineBroke{"MP_HEALING_CENTER_LINE_BROKE"};
    Say(kLineBroke(), HealerName(), kHealingCenterCharacterAssetID);
}

void MPWorldState::SayHealed(const std::optional<std::string>& text, const std::optional<std::string>& name,
                             const std::string& assetID) {
    // Reads the mark and clears it in one step, so each mark empties the level bar once. Without a
    // mark only the plain text is spoken.
    if (!std::exchange(MPSharedStateInfo::worldInfo->multiplierReset, false)) return Say(text, name, assetID);
    MPPlayerLevelBarUI& levelBar = _worldUI->levelBar();
    // Started, not awaited: the bar runs down while the dialogue is already showing.
    levelBar.Start(levelBar.TweenMultiplerToZero());
    Say(Pages(text, MPTextDefs::MP_HEALING_CENTER_HEALING_MULTIPLIER()), name, assetID);
}

// ---- Other players

void MPWorldState::UIEmoteBarBtnPressedHandler(std::string emoteId) {
    App::net->session->EmoteToRoom(emoteId);
    // The player's own emote is shown here directly, without waiting for anything to come back
    // from the room.
    if (MPUserNode* player = _worldController->player()) player->DisplayEmote(emoteId);
}

void MPWorldState::UIReportProfanityHandler(std::string netId, eMPOpponentType opponentType) {
    // The popup's answer carries only a button index, so whom to report is kept here until then.
    _profanityNetId = std::move(netId);
    _profanityOpponentType = opponentType;
    App::states->Get<GenericPopupState>()->Ask(MPTextDefs::MP_REPORT_PROFANITY_DESCRIPTION().value_or(""),
                                               {MPTextDefs::MP_REPORT_PROFANITY_BUTTON().value_or("")}, true,
                                               {this, &MPWorldState::ReportProfanityConfirmationHandler});
    App::states->Get<GenericPopupState>()->MarkDangerous(1);
}

void MPWorldState::ReportProfanityConfirmationHandler(int buttonIndex) {
    // Index 1 is the report button, the same one that was marked dangerous above. Any other index
    // reports nothing.
    if (buttonIndex == 1) App::net->session->ReportProfanity(_profanityNetId, _profanityOpponentType);
}

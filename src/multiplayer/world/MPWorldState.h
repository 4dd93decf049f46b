/*
 * Declares the screen that stands between the shared room, the controller that shows it and the
 * UI. Overrides of the base class build the world, cover it, uncover it and take it down, while
 * private handlers receive events from the network, the world and the UI. Requests to the server
 * are answered later, so several actions come as a pair: one method asks, and a handler with an
 * error parameter goes on from there. The prompts and controllers are created in Create and live
 * on the world's scene object, so their Refs are of use only until Destroy.
 */
#pragma once

#include "content/multiplayer/MPBattleData.h"
#include "content/multiplayer/MPBotData.h"
#include "content/multiplayer/MPPickupData.h"
#include "multiplayer/world/MPWorldUI.h"
#include "ui/dialogue/DialogueData.h"
#include "world/WorldMusic.h"
#include "world/WorldScreen.h"

// Declaring these enums is enough to name them as parameters; only the sources that use their
// values need the full headers.
enum class eFriendRefreshDataError;
enum class eRequestPickupCollectError;
enum class eSendInviteError;
class ArenaPrompts;
class MPNode;
class MPPortalNode;
class MPUserNode;
class MPWorldController;
class MPWorldFtueController;
class PromptPace;
class RaidPrompts;
class RoamingPrompts;
class SalePrompts;

// A world that players share. The room (App::net->room) knows who and what is there, the controller shows it; this screen
// tells each what the other does, and decides what comes of the player's meetings.
class MPWorldState : public WorldScreen {
public:
    bool showUIAfterDialogue = true;    // false while something follows a dialogue
    bool isInteractingWithKiosk = false;  // no other meeting begins, and no widget opens anything

    // Null before Create and after Destroy, so a caller that may come at such a time has to test
    // it.
    MPWorldController* worldController() const;
    MPWorldUI* GetWorldUI() const { return _worldUI.get(); }
    // Dereferences without a test, so it may be used only while the world exists, from Create to
    // Destroy.
    PromptPace& pace() const { return *_pace; }

    void ShowWorld(bool value) override;
    void RefreshPlayerKibboies() override;
    // One refresh serves both, because the handler behind it passes on the player's complete data,
    // Kibboies and avatar alike.
    void RefreshPlayerAsset() override { RefreshPlayerKibboies(); }
    void ResumeSoundTrack() override;
    // While a kiosk is in use the world reports itself busy; Activate and Uncache both clear the
    // flag, so it can't outlast the visit to another screen.
    bool IsBusy() const override { return isInteractingWithKiosk; }
    bool IsAButtonDue() const override;
    eDeepLinkError IsDeepLinkingSafe() override;

    void OnCreate() override;
    // Can run twice for one arrival: with a paused room the first call only asks the server, and
    // the second builds the world.
    void Activate(SceneObject& container, Transition transInInfo) override;
    Steps ActivateComplete() override;
    void Cache(Transition transOutInfo) override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void Create() override;
    void TransitionInComplete() override;
    void Destroy() override;
    void DestroyCache() override;
    void AddEvents() override;

private:
    using User = std::shared_ptr<MPUserData>;
    using Bot = std::shared_ptr<MPBotData>;
    using Kibbo = std::shared_ptr<MPOpponentData>;
    using Pickup = std::shared_ptr<MPPickupData>;

    // Serves two occasions: a track has ended, or ResumeSoundTrack found none to resume.
    void SoundTrackFinishedHandler();
    // Gives at most one hint, and none during a dialogue or without player data. It is called on
    // arrival and whenever the pace says that one is due.
    void ShowNextHint();
    // After a battle the room is filled anew before anything shows.
    void ReturnToRoom(SceneObject& container, Transition transInInfo);

    // ---- What happens in the room

    void RoomUserAddedHandler(const User& user);
    void RoomUserRemovedHandler(const User& user);
    void RoomUserStateChangedHandler(const User& user);
    void RoomUserModifiedHandler(const User& user);
    void RoomBotAddedHandler(const Bot& bot);
    void RoomBotRemovedHandler(const Bot& bot);
    void RoomBotStateChangedHandler(const Bot& bot);
    void RoomWildKibboAddedHandler(const Kibbo& kibbo);
    void RoomWildKibboRemovedHandler(const Kibbo& kibbo);
    void RoomWildKibboStateChangedHandler(const Kibbo& kibbo);
    void RoomPickupAddedHandler(const Pickup& pickup);
    void RoomPickupRemovedHandler(const Pickup& pickup);
    void CollectPickup(const Pickup& pickup);
    void RoomPickupCollectHandler(const Pickup& pickup, eRequestPickupCollectError error);
    // isNew decides whether the player's own placement is sent in return.
    void NodePlacementReceivedHandler(std::string netId, MPNodePlacementData placement, bool isNew);
    void SessionEmoteHandler(std::string emote, std::string userId);
    void NetBattleStartHandler(std::string battleType, std::shared_ptr<MPOpponentData> enemy);
    // Does nothing without a controller or player data, so it can be called at any time.
    void PlayerChangedHandler();

    // ---- Whom the player meets

    void WorldPlayerInteractStartRequestHandler(MPUserNode* playerNode, MPNode* node);
    void ReadSignPost(const std::string& id);
    void EnterPortal(MPPortalNode& portal);
    void WorldPlayerInteractEndRequestHandler(MPUserNode* playerNode, MPNode* node);
    void Say(const std::optional<std::string>& text, const std::optional<std::string>& name, const std::string& assetID);
    // At the healing centre: asks first, then heals and tells how it went.
    void AskToHeal();
    void HealingCenterHeal(const std::string& name, const std::string& assetID);
    Steps ShowHealed(std::string name, std::string assetID);
    void HealingCenterRevive();
    void SayLineBroke();
    void SayHealed(const std::optional<std::string>& text, const std::optional<std::string>& name,
                   const std::string& assetID);

    // ---- What the player does

    void UIWorldTouchHandler(glm::vec2 place);
    void UIInputDPadChangedHandler(eDirection direction);
    void UIInputFaceBtnAPressedHandler(eAButtonTouchType touchType, float duration);
    void UIPausePressedHandler();
    void UIMapPressedHandler();
    void UIRaidBossAlertPressedHandler();
    // The rest of the UI makes room for the dialogue. As long as it isn't tweened in,
    // IsDeepLinkingSafe refuses deep links.
    void UIDialogueStartedHandler() { _worldUI->TweenOut(); }
    void UIDialogueFinishedHandler();
    void UIEmoteBarBtnPressedHandler(std::string emoteId);
    void UIUserBoxStartedHandler() { _worldUI->TweenOut(); }
    void UIReportProfanityHandler(std::string netId, eMPOpponentType opponentType);
    void ReportProfanityConfirmationHandler(int buttonIndex);

    // ---- What players want from each other

    void UIUserBoxBattleInviteHandler(const User& user);
    // Can be called after the world was left, unlike the two handlers below, which act only while
    // this state is active.
    void InviteSentHandler(eSendInviteError error);
    void SentInviteDeclinedHandler(bool isBusy);
    void SentInviteExpiredHandler();
    void RefreshInvites();
    // The arguments go unused: RefreshInvites reads the current queue itself, which also lets
    // Activate and Uncache call it without an event.
    void InviteQueueChangeHandler(const std::vector<MPBattleInviteData>& invites, bool friendInvitePending);
    void UIInviteResponseHandler(const MPBattleInviteData& invite, bool isAccepted);
    void UIInviteInfoHandler(const MPBattleInviteData& invite);
    void UIUserBoxAcceptInviteHandler(const MPBattleInviteData& invite);
    // With an invite, the box showed somebody else's invitation, which is then declined. Without
    // one, the player's own pending invite is cancelled, if there is any.
    void UIUserBoxClosedHandler(const std::optional<MPBattleInviteData>& invite);
    // Counterpart to UIUserBoxStartedHandler: what was tweened out for the box comes back here.
    void UIUserBoxFinishedHandler() { _worldUI->TweenIn(); }
    void UIUserBoxAddFriendHandler(const User& user);
    // Second half of adding a friend: success is shown only after the friend list has been loaded
    // anew.
    void FriendsRefreshedHandler(eFriendRefreshDataError error);

    // Set in Create from the base class's UI, and null again after Destroy.
    Ref<MPWorldUI> _worldUI;
    Ref<MPWorldController> _worldController;
    Ref<MPWorldFtueController> _ftueController;
    Ref<ArenaPrompts> _arena;
    Ref<RaidPrompts> _raid;
    Ref<SalePrompts> _sale;
    Ref<RoamingPrompts> _roaming;
    Ref<PromptPace> _pace;
    // Held by value and not reset in Destroy, so it outlasts the single world. Enter tells it on
    // each arrival which world it plays for.
    WorldMusic _music;
    std::string _profanityNetId;
    eMPOpponentType _profanityOpponentType = eMPOpponentType::NONE;
};

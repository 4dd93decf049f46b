#pragma once

#include "content/multiplayer/MPBattleData.h"
#include "world/WorldScreenUI.h"

class MPChallengeNotificationUI;
class MPLteHUDUI;
class MPMovingKibbosTimer;
class MPMovingKibbosWantedPopup;
class MPPlayerLevelBarUI;
class MPRaidEventHudUI;
class MPUserBoxUI;
class MPWorldEmoteBarUI;
class MPWorldHudUI;
class MPWorldTouch;
class NavigationUI;
class PromotionHudUI;
class ShinyPotionUI;
struct MPMovingKibbosData;
enum class eFriendSendRequestError;

// The widgets of an online world's screen. It passes on what they are asked for; the screen decides.
class MPWorldUI : public WorldScreenUI {
public:
    using User = std::shared_ptr<MPUserData>;
    using Invite = MPBattleInviteData;

    Event<glm::vec2> WorldTouchEvent;  // a touch of the world itself, in parts of the picture from its lower left
    Event<> MapPressedEvent, LTEAlertPressedEvent;
    Event<std::string> EmoteBarBtnPressedEvent;
    // The box that shows another player or a bot.
    Event<> UserBoxStartedEvent, UserBoxFinishedEvent;
    Event<const std::optional<Invite>&> UserBoxClosedEvent;  // with the invitation that it showed
    Event<const Invite&> UserBoxAcceptInviteEvent;
    Event<const User&> UserBoxBattleInviteEvent, UserBoxAddFriendEvent;
    Event<std::string, eMPOpponentType> ReportProfanityEvent;  // whose name is offensive
    Event<> tweenInExtras, tweenOutExtras;  // all widgets come or go: those that a world adds go with them
    // The notice of an invitation.
    Event<const Invite&, bool> InviteResponseEvent;  // true: accepted
    Event<const Invite&> InviteInfoEvent;

    void SetUp();
    void RefreshFromCache();
    void TweenIn();
    void TweenOut();
    void SetPromoPackActiveOffscreen();
    // Pad, button, the bar at the top and the offers only.
    void TweenInStandard();
    void TweenOutStandard();

    MPPlayerLevelBarUI& levelBar() const;

    void DisplayEmoteBar();
    void HideEmoteBar();

    void DisplayUserBoxToChallenge(const User& user);
    void DisplayUserBoxForInviteResponse(const Invite& invite);
    void DisplayUserBoxWaiting();
    bool IsUserBoxWaiting() const;
    void DisplayUserBoxDeclined();
    void DisplayUserBoxUnanswered();
    void DisplayUserBoxBusy();
    void DisplayUserBoxFailed();
    void DisplayUserBoxFriendAdded(eFriendSendRequestError error);
    void CloseUserBox();
    // Somebody has changed what they do, or gone. The box may show them.
    void RefreshUserBoxForOpponentStateChanges(const User& user);
    void RefreshForOpponentsRemoved(const User& user);

    // All invitations that wait for an answer, and whether one is a friend's.
    void RefreshForBattleInvites(const std::vector<Invite>& invites, bool friendInvitePending);

    // The chase after the roaming Kibbo: whom the zoo has lost, and when the Kibbo moves on.
    void TweenInMovingKibbosWantedPopup(const MPMovingKibbosData& event);
    void TweenOutMovingKibbosWantedPopup();
    MPMovingKibbosTimer& movingKibbosTimer() const { return *_mkTimer; }

    // An arrow for newcomers at the raid's alert.
    void SetUpRaidBossAlertArrow();
    void DestroyRaidBossAlertArrow();
    // The same at the sale's.
    void SetUpLTEAlertArrow();
    void DestroyLTEAlertArrow();

    // The compass leads the player to an object of the world, on which a pin may stand.
    void SetCustomQuestCompassByTarget(std::shared_ptr<const Sprite> sprite, const SceneObject* target,
                                       bool isOffsetByOne, bool showPin);
    void SetQuestCompassByObjectName(const std::string& name, bool isOffsetByOne, bool showPin);
    void HideQuestCompass(bool hidePinAswell);
    bool IsQuestCompassShown() const;
    // To the guide to the dimensions, then to the portal; nothing for whoever knows them.
    void TryShowDimensionsFTUEQuestCompass();

    void LateAwake() override;
    void AddEvents() override;
    void ActivateInput(bool isActive) override;

private:
    void HideChallengeNotification();
    void PressButton(Event<>& event);
    void TouchHandler(glm::vec2 place) { WorldTouchEvent(place); }
    void PauseHandler() { PressButton(PausePressedEvent); }
    void MapHandler() { PressButton(MapPressedEvent); }
    void RaidAlertHandler() { PressButton(RaidBossAlertPressedEvent); }
    void LTEAlertHandler() { PressButton(LTEAlertPressedEvent); }
    void EmoteBarHandler();
    void EmoteHandler(std::string emoteId);
    void UserBoxStartedHandler() { UserBoxStartedEvent(); }
    void UserBoxFinishedHandler() { UserBoxFinishedEvent(); }
    void UserBoxClosedHandler(const std::optional<Invite>& invite) { UserBoxClosedEvent(invite); }
    void UserBoxAcceptInviteHandler(const Invite& invite) { UserBoxAcceptInviteEvent(invite); }
    void UserBoxBattleInviteHandler(const User& user) { UserBoxBattleInviteEvent(user); }
    void UserBoxAddFriendHandler(const User& user) { UserBoxAddFriendEvent(user); }
    void ReportProfanityHandler(std::string netId, eMPOpponentType type) { ReportProfanityEvent(std::move(netId), type); }
    void InviteResponseHandler(const Invite& invite, bool isAccepted) { InviteResponseEvent(invite, isAccepted); }
    void InviteInfoHandler(const Invite& invite) { InviteInfoEvent(invite); }
    void RefreshUserBoxForBattleInvites(const std::vector<Invite>& invites);
    void RefreshNotificationForBattleInvites(const std::vector<Invite>& invites);
    void ShowNextChallenge();
    void ShowQuestCompass();

    Ref<MPWorldTouch> _worldTouch;
    Ref<MPWorldHudUI> _hud;
    Ref<MPRaidEventHudUI> _raidEventHud;
    Ref<MPLteHUDUI> _lteEventHud;
    Ref<MPChallengeNotificationUI> _challengeNotification;
    Ref<MPWorldEmoteBarUI> _emoteBar;
    Ref<MPUserBoxUI> _userBox;
    Ref<ShinyPotionUI> _shinyPotionUI;
    Ref<NavigationUI> _navigationCompas;
    Ref<PromotionHudUI> _promoPack;
    Ref<MPMovingKibbosTimer> _mkTimer;
    Ref<MPMovingKibbosWantedPopup> _mkWantedPopup;
};

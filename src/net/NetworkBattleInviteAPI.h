#pragma once

#include "content/multiplayer/MPBattleData.h"
#include "content/multiplayer/MPRaidBossData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "net/INetworkSession.h"
#include "net/wire/Battle.h"

class NetworkHTTP;
class NetworkPlayerAPI;
class NetworkRoomAPI;
class NetworkSessionAPI;

enum class eSendInviteError {
    UNKOWN,
    NO_RESPONSE,
    INVALID_RESPONSE,
    SENT_INVITE_PENDING,
    SESSION_ID_INVALID,
    SESSION_NOT_FOUND,
    OPPONENT_SESSION_INVALID,
    OPPONENT_STATE_INVALID,
    OPPONENT_PLAYER_ID_INVALID,
    WILD_KIBBO_ID_INVALID,
    BOT_ID_INVALID,
    FAILED,
    NOT_ENOUGH_ENERGY,
    NOT_ENOUGH_COUPONS,
    ARENA_NOT_ACTIVE,
    ARENA_MAINTENANCE,
    NONE,
};
enum class eRespondToReceivedInviteError {
    UNKOWN,
    NO_RESPONSE,
    INVALID_RESPONSE,
    TOKEN_INVALID,
    TOKEN_EXPIRED,
    TOKEN_NOTVALID,
    ACCEPT_INVALID,
    FAILED,
    NONE,
};
// Why an invitation ends.
enum class eInviteReceivedReplySource { NONE, OPPONENT_CANCELED, ACCEPTED, DECLINED, AUTO_DECLINED, TIMED_OUT };
enum class eInviteSentReplySource {
    NONE,
    CANCELED,
    OPPONENT_ACCEPTED,
    OPPONENT_DECLINED,
    OPPONENT_LEFT_ROOM,
    TIMED_OUT
};

// Asks for battles: invites players and answers their invitations, and challenges everybody else. The battle begins
// when the server says so, which NetworkBattleAPI hears.
class NetworkBattleInviteAPI : public Component, public INetworkConnected, public INetworkDisconnected {
public:
    using InviteList = std::vector<MPBattleInviteData>;

    explicit NetworkBattleInviteAPI(NetworkHTTP& http) : _http(http) {}

    bool friendInvitePending = false;  // a friend waits for an answer
    bool sentInvitePending = false;    // the player has asked for a battle, and nothing has come of it yet
    std::optional<MPBattleInviteData> sentInvite;  // to another player

    Event<const InviteList&, bool> InviteQueueChangeEvent;  // the received ones, and friendInvitePending
    Event<bool> SentInviteDeclinedEvent;  // or the other player has left; true: they are busy, and haven't seen it
    Event<> SentInviteExpiredEvent;

    const InviteList& GetReceivedInvites() const { return _receivedInvites; }
    // From the friend who has waited longest; null if none does.
    const MPBattleInviteData* GetFriendInvite() const;

    // The type is "PvP", or "PvF" for a friend.
    void SendInviteUser(const std::shared_ptr<MPUserData>& user, const std::string& type,
                        Callback<eSendInviteError> callback = {});
    // Accepting one declines all others.
    void RespondToReceivedInvite(const MPBattleInviteData& invite, eInviteReceivedReplySource source,
                                 Callback<eRespondToReceivedInviteError> callback = {});
    void CancelPendingSentInvite(eInviteSentReplySource source);

    void SendInviteBot(const MPOpponentData& bot, Callback<eSendInviteError> callback = {});
    void SendInviteWildKibbo(const std::string& wildKibboId);
    void SendInviteCustomBattle(const std::string& battleConfigId);
    // The currency is "permits" or "coupons". Whoever calls tells the player of a refusal.
    void SendInviteRaidBoss(const MPRaidBossData& boss, const std::string& currencyType,
                            Callback<eSendInviteError> callback = {});
    // Without energy the battle costs so many coupons.
    void SendInviteArenaBot(const std::string& eventId, bool useEnergy, int couponCost,
                            Callback<eSendInviteError> onFailedToFindMatch, bool isTutorial);

    void Connected() override;
    void Disconnected() override;
    void OnCreate() override;
    void OnUpdate() override;

private:
    // How long the battle may take to begin after the server has agreed.
    static constexpr float kLongestWaitForStart = 15;

    void InviteReceivedHandler(const BattleInviteReceivedResponse& told);
    void InviteDeclinedHandler(const InviteDeclinedResponse& told);
    void InviteRevokedHandler(const InviteRevokedResponse& told);
    void BattleStartHandler();
    void RoomUserRemovedHandler(const std::shared_ptr<MPUserData>& user);

    void Invite(const std::shared_ptr<MPUserData>& user, const std::string& type, Callback<eSendInviteError> callback);
    template <class R>
    void Challenge(const R& request, std::function<void(eSendInviteError, const typename R::Reply*)> answered = {});
    void DeclineOthers(const std::string& type = {});
    void ForgetSent();
    void InviteQueueChanged();

    NetworkHTTP& _http;
    NetworkSessionAPI* _session = nullptr;
    NetworkPlayerAPI* _player = nullptr;
    NetworkRoomAPI* _room = nullptr;
    InviteList _receivedInvites;
    bool _isInviteUnanswered = false;
    bool _isTakenBack = false;     // that one, before the server has answered
    std::function<void()> _next;   // waits until it is gone
    InviteDeclinedResponse _earlyRefusal;  // of an invitation that the server hasn't told of yet
    float _startIsDue = 0;  // seconds left; 0: nothing is awaited
};

/*
 * Carries an invitation from one player to another until it turns into a battle, is declined or is
 * withdrawn. Two maps hold it, the invitation by token and the token by sender, and an entry in
 * one needs its partner in the other, so both are added and removed together. OnCreate fills them,
 * and goes straight on to Begin if the other player has already asked for the same. OnAnswer and
 * OnRevoke empty them through Take, while RevokeOf does so when a session ends or a battle begins.
 */
#include "server/battle/Invites.h"

#include "server/battle/PlayerBattle.h"
#include "server/core/Secret.h"

static const Service<Invites> invitesService;

static constexpr double kOnTheWay = 2;  // seconds that an answer of the last moment may take

Invites::Invites(GameServer& server)
    : _server(server), _battles(server.Get<Battles>()), _friends(server.Get<Friends>()) {
    server.Answer(this, &Invites::OnCreate);
    server.Answer(this, &Invites::OnAnswer);
    server.Answer(this, &Invites::OnRevoke);
    server.sessions.OnEnd([this](Session& session) { RevokeOf(session.playerId); });
    // Paid battles are counted for each side under the opponent's ID, which is what Begin looks up
    // to set the worth of the next one.
    _battles.OnEnd([this](const RunningBattle& battle, const Side& side, eMPBattleTurnResult outcome, auto&) {
        const std::string& other = battle.OtherThan(side).netId;
        if (battle.type == BattleTypes::kBattleTypePVF && outcome == eMPBattleTurnResult::WIN)
            _friends.Fought(side.netId, other);
        const bool isPaid = battle.type == BattleTypes::kBattleTypePVP && battle.Worth() > 0;
        if (isPaid) _battles.paid.Count(side.netId, other);
    });
    _battles.OnBegin([this](const std::string& playerId) { RevokeOf(playerId); });
}

// Friends meet from anywhere, all others where they see each other.
bool Invites::CanMeet(const std::string& one, const std::string& other, bool asFriends) {
    // Two players without a room would compare as equal, so a room has to be there first.
    const Room* room = _battles.world.RoomOf(other);
    return asFriends ? _friends.AreFriends(one, other) : room && room == _battles.world.RoomOf(one);
}

SendInviteResponse Invites::OnCreate(Session& session, const CreateBattleInvite& request) {
    const std::string &from = session.playerId, &to = request.opponent_player_id;
    if (request.battle_type != BattleTypes::kBattleTypePVP && request.battle_type != BattleTypes::kBattleTypePVF)
        throw Refusal{"FAILED"};
    if (from == to || !_battles.players.records.Find(to)) throw Refusal{"OPPONENT_PLAYER_ID_INVALID"};
    if (!_server.sessions.Of(from)) throw Refusal{"FAILED"};  // asked for before they left
    if (!_server.sessions.Of(to)) throw Refusal{"OPPONENT_SESSION_INVALID"};
    const bool areFriends = request.battle_type == BattleTypes::kBattleTypePVF;
    if (!CanMeet(from, to, areFriends)) throw Refusal{"OPPONENT_PLAYER_ID_INVALID"};
    const bool isBusy = !areFriends && _battles.world.Find(to)->state() != eMPOpponentState::WORLD;
    if (isBusy || _battles.IsFighting(from) || _battles.IsFighting(to)) throw Refusal{"OPPONENT_STATE_INVALID"};
    // Nothing removes an invitation when its time runs out, so an expired one may still sit here
    // and has to be withdrawn before the sender's new token takes its place.
    if (const auto sent = _tokens.find(from); sent != _tokens.end()) {
        if (_invites.at(sent->second).end > _server.schedule.Elapsed()) throw Refusal{"SENT_INVITE_PENDING"};
        RevokeOf(from);
    }

    const std::string token = Secret::NewSecret();
    const float seconds = areFriends ? _battles.rules.friend_invite_seconds : _battles.rules.invite_seconds;
    const Invite& invite =
        _invites[token] = {Secret::NewId(), request.battle_type, from, to, _server.schedule.Elapsed() + seconds};
    _tokens[from] = token;
    const SendInviteResponse sent{invite.id, invite.type, seconds, token};
    if (HasAsked(to, from, request.battle_type)) {
        // Passes a copy, because the start of the battle can reach RevokeOf, which removes the
        // entry this reference points into.
        Begin(Invite(invite));  // both want to
        return sent;
    }
    const Wire::Value sender = Wire::Write(_battles.players.Told(from), MPUserData::kRoomKeys);
    _server.Push(to, BattleInviteReceivedResponse{invite.id, invite.type, seconds, sender, token});
    return sent;
}

bool Invites::HasAsked(const std::string& from, const std::string& to, const std::string& type) const {
    const auto token = _tokens.find(from);
    if (token == _tokens.end()) return false;
    const Invite& invite = _invites.at(token->second);
    return invite.to == to && invite.type == type && invite.end > _server.schedule.Elapsed();
}

Invites::Invite Invites::Take(const std::string& token, std::string Invite::*whose, const std::string& playerId) {
    const auto found = _invites.find(token);
    if (found == _invites.end()) throw Refusal{"TOKEN_INVALID"};
    if (found->second.*whose != playerId) throw Refusal{"TOKEN_NOTVALID"};
    // Copied before both entries go, since erasing destroys what the iterator points to. A refusal
    // above leaves the invitation as it was.
    const Invite invite = found->second;
    _tokens.erase(invite.from);
    _invites.erase(found);
    return invite;
}

Nothing Invites::OnAnswer(Session& session, const AnswerBattleInvite& request) {
    // Taken before the checks, so an acceptance that fails them uses up the invitation too.
    const Invite invite = Take(request.token, &Invite::to, session.playerId);
    if (!request.accept) {
        // A game refuses what its player can't see, and what they have left unanswered to the end. Whoever asked counts
        // the time, too.
        const Guest* guest = invite.type == BattleTypes::kBattleTypePVP ? _battles.world.Find(invite.to) : nullptr;
        const bool isBusy = guest && guest->state() != eMPOpponentState::WORLD;
        // With an end at 100, a refusal at 97 is passed on and one at 98.5 is not.
        if (invite.end - kOnTheWay > _server.schedule.Elapsed())
            _server.Push(invite.from, InviteDeclinedResponse{invite.id, isBusy});
        return {};
    }
    if (invite.end + kOnTheWay < _server.schedule.Elapsed()) throw Refusal{"TOKEN_EXPIRED"};
    // Their game said so before it heard of another battle, or they have left since.
    if (_battles.IsFighting(invite.to) || !_server.sessions.Of(invite.to)) {
        _server.Push(invite.from, InviteDeclinedResponse{invite.id, true});
        return {};
    }
    // Checked again, as the two may have changed rooms or ended their friendship since the
    // invitation was sent.
    if (!CanMeet(invite.from, invite.to, invite.type == BattleTypes::kBattleTypePVF))
        throw Refusal{"FAILED"};
    Begin(invite);
    return {};
}

void Invites::Begin(const Invite& invite) {
    const Wire::Value opponent = Wire::Write(_battles.players.Told(invite.to), MPUserData::kRoomKeys);
    _server.Push(invite.from, InviteAcceptedResponse{invite.id, invite.type, opponent});
    // Whoever meets the same one all day long does it for fun, or has two accounts.
    const int unpaid = _battles.paid.TimesOf(invite.from, invite.to) - _battles.rules.paid_meetings + 1;
    // Each further battle halves the worth: with paid_meetings at 3, earlier counts of 0 to 2 give
    // 1, a count of 3 gives 0.5 and 4 gives 0.25. Only the inviter's count is asked.
    const float worth = std::ldexp(1.f, -std::max(0, unpaid));
    _battles.Begin(std::make_shared<PlayerBattle>(_battles, invite.type, invite.from, invite.to, worth));
}

Nothing Invites::OnRevoke(Session& session, const RevokeBattleInvite& request) {
    const Invite invite = Take(request.token, &Invite::from, session.playerId);
    _server.Push(invite.to, InviteRevokedResponse{invite.id});
    return {};
}

// Does nothing if the player has no invitation out. Both entries are taken out before the message
// goes, and an expired invitation is announced as revoked too.
void Invites::RevokeOf(const std::string& playerId) {
    const auto token = _tokens.extract(playerId);
    if (!token) return;
    const auto invite = _invites.extract(token.mapped());
    _server.Push(invite.mapped().to, InviteRevokedResponse{invite.mapped().id});
}

#pragma once

#include "server/battle/Battles.h"
#include "server/friends/Friends.h"

// Players ask each other for battles. Everybody has one invitation out at most.
class Invites {
public:
    explicit Invites(GameServer& server);

private:
    struct Invite {
        std::string id, type, from, to;
        double end = 0;
    };

    SendInviteResponse OnCreate(Session& session, const CreateBattleInvite& request);
    Nothing OnAnswer(Session& session, const AnswerBattleInvite& request);
    Nothing OnRevoke(Session& session, const RevokeBattleInvite& request);

    // Throws Refusal unless the invitation is still good and the player has a say in it. Then it is gone.
    Invite Take(const std::string& token, std::string Invite::*whose, const std::string& playerId);
    bool CanMeet(const std::string& one, const std::string& other, bool asFriends);
    bool HasAsked(const std::string& from, const std::string& to, const std::string& type) const;
    void Begin(const Invite& invite);
    void RevokeOf(const std::string& playerId);

    GameServer& _server;
    Battles& _battles;
    Friends& _friends;
    std::unordered_map<std::string, Invite> _invites;       // by token
    std::unordered_map<std::string, std::string> _tokens;   // by who has sent it
};

/*
 * Plays the server to the battle and invitation APIs and checks what they report to the screens.
 * Helpers push events and answers through the fake client, the APIs raise their own events, and
 * Ears turns these into words that the tests compare in order. A battle goes from Start through
 * Choose and SelectMove to Result, and a final outcome clears its id. Invitations run beside it:
 * only one may be out at a time, several may be waiting, and those still waiting are declined once
 * a battle starts.
 */
#include "net/NetworkBattleAPI.h"

#include "app/MPSharedStateInfo.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkRoomAPI.h"
#include "tests/support/Session.h"

class NetworkBattleTest : public SessionTest {
protected:
    // Each handler adds exactly one word, so the list shows both the number and the order of the
    // events. It is a Component so that its methods can be bound as handlers.
    struct Ears : Component {
        std::vector<std::string> heard;
        void Started(std::string type, std::shared_ptr<MPOpponentData> enemy) {
            heard.push_back(type + " " + std::string(NameOf(enemy->type)));
        }
        void Result() { heard.emplace_back("result"); }
        void Abandoned() { heard.emplace_back("abandoned"); }
        void Selected() { heard.emplace_back("selected"); }
        void Finished(eBattleMoveSelectError error) { heard.emplace_back(NameOf(error)); }
        // With two invitations waiting and the flag set this gives "2 friend", without the flag
        // just "2".
        void Queue(const NetworkBattleInviteAPI::InviteList& invites, bool hasFriend) {
            heard.push_back(std::to_string(invites.size()) + (hasFriend ? " friend" : ""));
        }
        void Sent(eSendInviteError error) { heard.emplace_back(NameOf(error)); }
        void Declined(bool isBusy) { heard.emplace_back(isBusy ? "busy" : "declined"); }
        void Expired() { heard.emplace_back("expired"); }
    };
    // The handlers are added before SignIn, so nothing that is raised from the sign-in on can be
    // missed.
    NetworkBattleTest() : battle(net->battle), invites(net->battleInvite), ears(&root.Add<Ears>()) {
        battle->StartEvent.Add(ears, &Ears::Started);
        battle->TurnResultEvent.Add(ears, &Ears::Result);
        battle->AbandonedEvent.Add(ears, &Ears::Abandoned);
        battle->MoveSelectedEvent.Add(ears, &Ears::Selected);
        battle->MoveSelectFinishedEvent.Add(ears, &Ears::Finished);
        invites->InviteQueueChangeEvent.Add(ears, &Ears::Queue);
        invites->SentInviteDeclinedEvent.Add(ears, &Ears::Declined);
        invites->SentInviteExpiredEvent.Add(ears, &Ears::Expired);
        SignIn();
    }
    // The battle info is static and would otherwise reach into the next test.
    ~NetworkBattleTest() override { MPSharedStateInfo::battleInfo = nullptr; }

    // The opponent is passed as raw JSON, so that a test can also send null or a team that can't
    // fight. The id is b1 each time, so a test must end one battle before it can tell the next by
    // its id.
    void Start(const std::string& type = "PvP", const std::string& opponent = R"({"player_id": "ben",
        "owned_kibboies": [{"owned_kibbo_id": "k9", "hp": 20}]})") {
        // Without this the API ignores battle:start, as no screen could show the battle.
        battle->SetActiveAvailableHandlers(true);
        Push("battle:start", R"({"battle_id": "b1", "battle_type": ")" + type + R"(", "player": {"player_id": ")" + kPlayer +
                                 R"(", "active_owned_kibbo": "k1", "owned_kibboies": [{"owned_kibbo_id": "k1", "hp": 20}],
                                 "move_log": {"cooldown": {"ITEM": 2}, "cooldown_next": {}, "count": {}}}, "opponent": )" +
                                 opponent + R"(, "meta": {"attacker_win_delta": 30}})");
    }
    // Opens a turn the way the server sees it: the game says that it is ready, gets its answer,
    // and only then the clock of 30 seconds starts.
    void Choose() {
        battle->SelectingMove();
        Answer("/session/battle/ready", 200);
        Push("battle:move-timer-started", R"({"timeout": 30})");
    }
    // The extra text goes into the player's part alone and has to begin with a comma, as it is put
    // behind the last field there. Both sides get the same move log.
    void Result(const std::string& outcome, const std::string& acts = "[]", const std::string& more = "",
                bool isAbandoned = false) {
        const std::string log = R"("move_log": {"cooldown": {}, "cooldown_next": {}, "count": {"ATTACK": 1}}, "owned_items": [])";
        Push("battle:turn-result", R"({"outcome": ")" + outcome + R"(", "battle_abandoned": )" +
                                       (isAbandoned ? "true" : "false") + R"(, "turn_datas": )" + acts +
                                       R"(, "player_datas": {"player": {)" + log + more + R"(}, "opponent": {)" + log + "}}}");
    }
    // Empties the list while returning it, so each comparison covers only what came since the last
    // call. A bare call throws away words that don't matter.
    std::vector<std::string> Heard() { return std::exchange(ears->heard, {}); }
    // The token is made from the id: invitation 2 has the token t2, which Answers shows as -t2 or
    // +t2.
    void Invite(const std::string& id, const std::string& type, const std::string& from = "ben", int ttl = 20) {
        Push("battle-invite:received", R"({"battle_invite_id": ")" + id + R"(", "battle_type": ")" + type +
                                           R"(", "battle_invite_ttl": )" + std::to_string(ttl) +
                                           R"(, "from_player": {"player_id": ")" + from + R"("}, "token": "t)" + id + R"("})");
    }
    // The answers to invitations so far: the token, with + for an acceptance.
    std::vector<std::string> Answers() const {
        std::vector<std::string> answers;
        for (const auto& one : client.sent) {
            if (!one.message.url.ends_with("/battle-invite/response")) continue;
            const auto body = Json::Parse(*one.message.body);
            answers.push_back((body["accept"] ? "+" : "-") + body["token"].get<std::string>());
        }
        return answers;
    }

    NetworkBattleAPI* battle;
    NetworkBattleInviteAPI* invites;
    Ears* ears;
};

using Words = std::vector<std::string>;

TEST_F(NetworkBattleTest, EachKindOfBattleHasItsOpponent) {
    // Start has not been called yet, so no handlers have been announced.
    Push("battle:start", R"({"battle_id": "x", "battle_type": "PvP", "player": {}, "opponent": {}})");
    EXPECT_TRUE(battle->id.empty()) << "no screen is ready for it";
    for (const auto& [type, expected] : std::map<std::string, std::string>{
             {"PvP", "USER"}, {"PvF", "USER"}, {"PvB", "BOT"}, {"PvWK", "WILD_KIBBO"}, {"PvCB", "CUSTOM_BATTLE"},
             {"PvRB", "RAID_BOSS"}, {"PvA", "USER"}, {"PvS", "ZORA_SALE_QUENNA"}, {"PvMK", "MOVING_KIBBO"}}) {
        Start(type);
        EXPECT_EQ(Heard(), Words{type + " " + expected});
        EXPECT_EQ(battle->id, "b1");
        EXPECT_EQ(battle->moveCooldowns.current.at(eMPBattleMoveType::ITEM), 2);
        // The server sent a cooldown for ITEM only. The other moves must still have an entry, or
        // at() would throw.
        EXPECT_EQ(battle->moveCooldowns.current.at(eMPBattleMoveType::RUN), 0);
        // The delta of 30 is sent with each kind, but only PvA gets the arena's meta data. For the
        // others the cast gives null and the comparison is 0 with 0.
        const auto* arena = dynamic_cast<MPArenaBattleMetaData*>(battle->meta.get());
        EXPECT_EQ(arena ? arena->attackerWinDelta : 0, type == "PvA" ? 30 : 0);
        // A draw ends the battle, which makes room for the next kind.
        Result("DRAW");
        Heard();
    }
    EXPECT_EQ(net->player->data->GetKibboData("k1")->hp, 20);
}

TEST_F(NetworkBattleTest, NobodyFightsNobody) {
    // No opponent, no team, an empty team, and a team whose only member has 0 hp: none of them can
    // fight, so neither an event nor an id may come of it.
    for (const char* opponent : {"null", R"({"player_id": "ben"})", R"({"player_id": "ben", "owned_kibboies": []})",
                                 R"({"player_id": "ben", "owned_kibboies": [{"owned_kibbo_id": "k9", "hp": 0}]})"}) {
        Start("PvP", opponent);
        EXPECT_EQ(Heard(), Words{}) << opponent;
        EXPECT_TRUE(battle->id.empty()) << opponent;
    }
    // The refused starts must leave nothing behind that blocks a proper one.
    Start();
    EXPECT_EQ(Heard(), Words{"PvP USER"});
}

TEST_F(NetworkBattleTest, ATurnIsReadAndCounted) {
    Start();
    // The damage and the switches are added up in this shared object, so it has to be there before
    // the results come.
    MPSharedStateInfo::battleInfo = std::make_shared<MPBattleInfo>("PvP", nullptr, nullptr, "1");
    Choose();
    Heard();
    battle->SelectMove(eMPBattleMoveType::ATTACK, "k1", "AttackPebbleFlick");
    // The first move is still unanswered, so this one is dropped without an event or a request.
    battle->SelectMove(eMPBattleMoveType::RUN, "k1");
    Answer("/session/battle/move", 200);
    EXPECT_EQ(Heard(), (Words{"selected", "NONE"})) << "one move a turn";
    EXPECT_EQ(CountSent("/session/battle/move"), 1);

    // Of the two hits only the 7 counts towards the opponent's damage, since the 2 went to the
    // attacker itself. The lower-case "poisoned" must be recognised as well.
    Result("ASK_SWITCH", R"([{"type": "ATTACK", "attacker_player_id": ")" + kPlayer + R"(", "defender_player_id": "ben",
        "attack_id": "A1", "effect_datas": [{"type": "HIT", "damage": 7}, {"type": "HIT", "to_self": true, "damage": 2}]},
        {"type": "poisoned", "attacker_player_id": "ben"}])");
    EXPECT_EQ(battle->turnActDatas.at(1)->type, eMPBattleActType::POISONED);
    // The switch follows ASK_SWITCH, so it was forced and isn't added to the opponent's swaps.
    Result("CONTINUE", R"([{"type": "SWITCH", "attacker_player_id": "ben", "owned_kibbo_id": "k9"}])");
    EXPECT_EQ(MPSharedStateInfo::battleInfo->cumulativeDamageToOpponent, 7);
    EXPECT_EQ(MPSharedStateInfo::battleInfo->opponentKibboSwaps, 0) << "it had to";
    EXPECT_EQ(battle->moveCooldowns.counts.at(eMPBattleMoveType::ATTACK), 1);

    Result("WIN", "[]", R"(, "rewards": [{"type": "COIN", "amount": 40, "amount_received": 40, "quantity": 43}],
        "xp_datas": [{"owned_kibbo_id": "k1", "xp_earned": 60, "owned_kibbo_datas": [{"owned_kibbo_id": "k1", "xp": 9}]}],
        "attacks_to_learn": [{"owned_kibbo_id": "k1", "attacks_available": [{"attack_id": "A2"}]}],
        "player_xp_datas": {"streak": 1, "streak_old": 0, "xp_earned": 0, "player_datas": [{"level": 2}]})");
    EXPECT_EQ(Heard(), (Words{"result", "result", "result"}));
    // The quantity of 43 is the new balance. Adding the amount of 40 to the old one would be
    // something else.
    EXPECT_EQ(net->player->data->coins, 43);
    EXPECT_TRUE(battle->id.empty());
    EXPECT_TRUE(battle->turnPlayerData->IsAttacksToLearnStateRequired());
    EXPECT_TRUE(battle->turnPlayerData->IsPlayerLevelStateRequired());
    EXPECT_EQ(battle->turnPlayerData->rewardDatas[0]->source, eRewardSource::BATTLE);
    // The win has cleared the id, so a late result belongs to no battle and is dropped.
    Result("WIN");
    EXPECT_EQ(Heard(), Words{}) << "the battle is over";
}

TEST_F(NetworkBattleTest, TheEndCanComeInSeveralWays) {
    Start();
    Heard();
    // The flag outweighs the outcome: although this says WIN, the turn result becomes ABANDONED.
    // The result is still reported first.
    Result("WIN", "[]", "", true);
    EXPECT_EQ(Heard(), (Words{"result", "abandoned"}));
    EXPECT_EQ(battle->turnResult, eMPBattleTurnResult::ABANDONED);
    Start("PvWK");
    // A catch gives its rewards another source than a win, BATTLE_CAPTURE instead of BATTLE.
    Result("CAUGHT", "[]", R"(, "rewards": [{"type": "KIBBO", "kibbo_id": "KibboBaby", "amount": 1}])");
    EXPECT_EQ(battle->turnPlayerData->rewardDatas[0]->source, eRewardSource::BATTLE_CAPTURE);
    Start();
    Result("FORCE_END");
    EXPECT_TRUE(battle->id.empty());
    Start();
    Choose();
    // After three minutes without a turn result the session is given up, and the battle goes with
    // it.
    Wait(181);
    EXPECT_FALSE(session->isConnected()) << "no result came";
    EXPECT_TRUE(battle->id.empty());
}

TEST_F(NetworkBattleTest, ARefusedMoveOpensTheChoiceAgainUntilTimeIsUp) {
    Start();
    Choose();
    Heard();
    battle->SelectMove(eMPBattleMoveType::ITEM, "k1", "ItemSerum");
    // The clock runs on while the request is out. About 25 of the 30 seconds remain, and the
    // refusal must give back that rest rather than a full turn.
    Wait(5);
    Answer("/session/battle/move", 400, R"({"error": {"code": "NO_ITEM"}})");
    EXPECT_EQ(Heard(), (Words{"selected", "NO_ITEM"}));
    EXPECT_FALSE(battle->isTimerExpiredOrSkipped());
    ASSERT_TRUE(battle->timerData);
    EXPECT_NEAR(battle->timerData->time, 24.7, .5);
    // Longer than the rest of about 24.7 seconds, so the next move comes after the end and is
    // neither reported nor sent.
    Wait(26);
    battle->SelectMove(eMPBattleMoveType::RUN, "k1");
    EXPECT_EQ(Heard(), Words{}) << "too late";
}

TEST_F(NetworkBattleTest, OneInvitationIsOutAtATime) {
    const auto ben = std::make_shared<MPUserData>(Json::Parse(R"({"player_id": "ben"})"));
    Invite("1", "PvP");
    Invite("2", "PvF");
    EXPECT_EQ(Heard(), (Words{"1", "2 friend"}));
    // Sending a PvF invitation declines the PvF one that waits and leaves the PvP one alone, so
    // the queue shrinks from 2 to 1.
    invites->SendInviteUser(ben, "PvF", {ears, &Ears::Sent});
    // The first invitation has no answer yet, but it already blocks a second, which fails at once
    // with SENT_INVITE_PENDING. That is why this word is heard before the NONE of the first.
    invites->SendInviteUser(ben, "PvP", {ears, &Ears::Sent});
    EXPECT_EQ(Answers(), Words{"-t2"}) << "the other one can still be accepted";
    const std::string kSent = R"({"battle_invite_id": "s", "battle_type": "PvF", "battle_invite_ttl": 20, "token": "ts"})";
    Answer("/session/battle-invite/create", 200, kSent);
    EXPECT_EQ(Heard(), (Words{"1", "SENT_INVITE_PENDING", "NONE"}));
    // Only a refusal with the id of the invitation that is out may end it.
    Push("battle-invite:declined", R"({"battle_invite_id": "another"})");
    EXPECT_TRUE(invites->sentInvite);
    Push("battle-invite:declined", R"({"battle_invite_id": "s"})");
    EXPECT_FALSE(invites->sentInvitePending);
    EXPECT_EQ(Heard(), Words{"declined"});

    invites->SendInviteUser(ben, "PvP");
    Answer("/session/battle-invite/create", 200, kSent);
    Invite("3", "PvP");
    Heard();
    // Both the sent and the received invitation live for 20 seconds. The sent one is also revoked
    // at the server, so that it can't be accepted any more.
    Wait(21);
    EXPECT_EQ(CountSent("/session/battle-invite/revoke"), 1);
    EXPECT_EQ(Heard(), (Words{"expired", "0"})) << "both run out";
}

// What is closed or refused before the server has answered leaves nobody waiting.
TEST_F(NetworkBattleTest, AnInvitationMayEndBeforeItsAnswerComes) {
    const auto ben = std::make_shared<MPUserData>(Json::Parse(R"({"player_id": "ben"})"));
    const std::string path = "/session/battle-invite/create",
                      sent = R"({"battle_invite_id": "s", "battle_type": "PvP", "battle_invite_ttl": 20, "token": "ts"})";
    invites->SendInviteUser(ben, "PvP", {ears, &Ears::Sent});
    // The server hasn't told the id yet, so the invitation can't be revoked at this point. For the
    // player it is over all the same.
    invites->CancelPendingSentInvite(eInviteSentReplySource::CANCELED);
    EXPECT_FALSE(invites->sentInvitePending);
    // The second invitation is held back until the first has been answered and revoked, so the
    // count of create requests stays at 1 and rises to 2 only then.
    invites->SendInviteUser(ben, "PvP", {ears, &Ears::Sent});
    EXPECT_EQ(CountSent(path), 1);
    Answer(path, 200, sent);
    Answer("/session/battle-invite/revoke", 200);
    EXPECT_EQ(CountSent(path), 2);
    // The cancelled invitation never calls back, not even when its answer arrives.
    EXPECT_EQ(Heard(), Words{});
    // The refusal overtakes the answer that tells the id. It has to be kept until then, so that
    // the sender hears NONE first and "busy" after it.
    PushEarly("battle-invite:declined", R"({"battle_invite_id": "s", "is_busy": true})");
    Answer(path, 200, sent);
    EXPECT_EQ(Heard(), (Words{"NONE", "busy"}));
    EXPECT_FALSE(invites->sentInvitePending);
}

// The server hears a moment late who has opened a menu.
TEST_F(NetworkBattleTest, WhoCantSeeAnInvitationIsBusy) {
    net->player->SetState(eMPOpponentState::OCCUPIED);
    // While the player is occupied, a PvP invitation is declined at once and never enters the
    // queue, but a PvF one is kept.
    Invite("1", "PvP");
    Invite("2", "PvF");
    EXPECT_EQ(Heard(), Words{"1 friend"});
    EXPECT_EQ(Answers(), Words{"-t1"});
    net->player->SetState(eMPOpponentState::WORLD);
    Invite("3", "PvP");
    EXPECT_EQ(Heard(), Words{"2 friend"});
}

TEST_F(NetworkBattleTest, ATradeHealsNobodyWhoFights) {
    Start();
    Answer("/session/player-details", 200);
    // Fresh details from the server would change the hp in the middle of the fight, so the request
    // that follows a trade has to wait while the room is paused.
    net->room->isPaused = true;
    const int asked = CountSent("/session/player-details");
    Push("trade:offer-accepted");
    Wait(1);
    EXPECT_EQ(CountSent("/session/player-details"), asked);
    // The request was only put off, not dropped: it goes out once after the pause.
    net->room->isPaused = false;
    Wait(1);
    EXPECT_EQ(CountSent("/session/player-details"), asked + 1);
}

TEST_F(NetworkBattleTest, AcceptingOneDeclinesTheOthers) {
    Invite("1", "PvP");
    Invite("2", "PvP", "cleo");
    Invite("3", "PvP", "dan");
    // An unknown id must leave the queue as it is.
    Push("battle-invite:revoked", R"({"battle_invite_id": "nobody's"})");
    Heard();
    // Index 1 is invitation 2. The others are declined first and the acceptance goes out last,
    // while the queue shrinks step by step to 0.
    invites->RespondToReceivedInvite(invites->GetReceivedInvites()[1], eInviteReceivedReplySource::ACCEPTED);
    RefuseTheRest();
    EXPECT_EQ(Answers(), (Words{"-t3", "-t1", "+t2"}));
    EXPECT_EQ(Heard(), (Words{"2", "1", "0"}));
    Invite("4", "PvP");
    // A battle that starts without an acceptance declines what is waiting just the same.
    Start();
    RefuseTheRest();
    EXPECT_EQ(Answers().back(), "-t4");
}

TEST_F(NetworkBattleTest, AChallengeWithoutABattleIsForgottenAfterAWhile) {
    invites->SendInviteWildKibbo("w");
    EXPECT_TRUE(invites->sentInvitePending);
    // A refusal frees the way for another challenge at once.
    Answer("/session/battle-wild-kibbo", 400, R"({"error": {"code": "WILD_KIBBO_ID_INVALID"}})");
    EXPECT_FALSE(invites->sentInvitePending);
    invites->SendInviteCustomBattle("GutterGladeFTUE1");
    Answer("/session/battle-custom-battle", 200);
    EXPECT_TRUE(invites->sentInvitePending);
    // The server agreed, but no battle:start follows. After 16 seconds the challenge no longer
    // counts as pending, or it would block others for good.
    Wait(16);
    EXPECT_FALSE(invites->sentInvitePending);
}

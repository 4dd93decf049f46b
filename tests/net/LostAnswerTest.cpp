/*
 * Plays out what happens when the answer to a request is lost, garbled or refused, and what the
 * player is told then. The fake client loses or answers requests by their path, Wait lets time
 * pass so that repeats go out, and callbacks write what they hear into lists that the tests
 * compare. A purchase stays silent until its outcome is known, and where that can't be learned the
 * session ends instead. Registration, unreadable answers and trade offers are put to similar
 * tests.
 */
#include "net/NetworkFriendAPI.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/wire/Trades.h"
#include "tests/support/Session.h"

// What pays is done or not, and no screen may say the wrong thing of it.
class LostAnswer : public SessionTest {
protected:
    // The request has gone out when this returns, so client.Last(path) finds it. The callback only
    // notes the outcome.
    void Buy() {
        net->player->BuyItem("ItemSerum", {&root, [this](eBuyItemError error) { told.push_back(error); }});
        Wait();
    }
    // One entry for each outcome reported. While it is empty, the player has been told nothing.
    std::vector<eBuyItemError> told;
    const std::string path = "/session/buy-item";
    const std::string bought = R"({"coins": 1, "coupons": 2, "result": {"item_id": "ItemSerum", "quantity": 4}})";
};

TEST_F(LostAnswer, TheGameAsksAgainByTheSameIdUntilItKnows) {
    SignIn();
    Buy();
    const auto first = client.sent[client.Last(path)].message.body;
    // After the first loss two requests have been sent, after the second three, and their bodies
    // must match the first to the letter, or the server couldn't know them for the same purchase.
    for (int lost = 1; lost <= 2; ++lost) {
        client.Lose(path);
        Wait(1.5f);
        ASSERT_EQ(CountSent(path), 1 + lost);
        EXPECT_EQ(client.sent[client.Last(path)].message.body, first);
    }
    EXPECT_TRUE(told.empty());
    Answer(path, 200, bought);
    EXPECT_EQ(told, std::vector{eBuyItemError::NONE});
    EXPECT_EQ(net->player->data->coins, 1);
    // Even the same item, bought again once the outcome is known, needs a different body, or it
    // would pass for a repeat of the first.
    Buy();
    EXPECT_NE(client.sent[client.Last(path)].message.body, first) << "another purchase";
}

// Something between the game and the server may say so, when the server has done it all the same.
TEST_F(LostAnswer, OnlyTheServerItselfCanRefuse) {
    SignIn();
    for (const int status : {500, 502, 504}) {
        told.clear();
        Buy();
        const auto first = client.sent[client.Last(path)].message.body;
        // A page without a readable error code proves nothing about the purchase, so nobody is
        // told and the same request goes out again.
        Answer(path, status, "<html>Sorry</html>");
        EXPECT_TRUE(told.empty()) << status;
        Wait(1.1f);
        EXPECT_EQ(client.sent[client.Last(path)].message.body, first);
        // The refusal may come with status 500 too: it is the error code in the body that makes it
        // the server's own word, not the status.
        Answer(path, status == 500 ? 500 : 400, R"({"error": {"code": "FAILED"}})");
        EXPECT_EQ(told, std::vector{eBuyItemError::FAILED});
    }
}

TEST_F(LostAnswer, WhatNeverWentOutHasFailed) {
    SignIn();
    Buy();
    // Status 0 means that the request never left. Nothing can have been bought, so the failure may
    // be told.
    Answer(path, 0);
    EXPECT_EQ(told, std::vector{eBuyItemError::UNKOWN});
}

// The sign-in screen says that the line broke, and the next session begins with all that the player has.
TEST_F(LostAnswer, WhereNobodyCanTellTheSessionEnds) {
    const struct {
        const char* what;
        bool isOldServer;
        int tries;
        bool knowsNoSession;
    } cases[] = {{"an older server would do it twice", true, 1, false},
                 {"nothing ever comes back", false, 40, false},
                 {"the server has begun anew meanwhile", false, 1, true}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // Set before SignIn, so that the session begins with the kind of server this case needs.
        isOldServer = c.isOldServer;
        SignIn();
        Buy();
        // The number of tries is only an upper limit, as the loop stops when the session ends. 40
        // tries of 1.1 seconds are 44 seconds without an answer.
        for (int i = 0; i < c.tries && session->isConnected(); ++i) {
            client.Lose(path);
            Wait(1.1f);
            // The stream goes on giving signs of life, so it is the lost answers that end the
            // session and not a silent line.
            PushEarly("session:keep-alive");
        }
        // The repeat reaches a server that doesn't know the session, which says nothing about
        // whether the first request was carried out.
        if (c.knowsNoSession) Answer(path, 401, R"({"error": {"code": "SESSION_NOT_FOUND"}})");
        EXPECT_FALSE(session->isConnected());
        Wait();
        // Not even the end of the session may be reported as a failed purchase.
        EXPECT_TRUE(told.empty());
    }
}

// The name is the player's own by now, and no other answer tells its secret.
TEST_F(LostAnswer, WhoTriesANameAgainGetsTheAccountThatWasMade) {
    std::vector<eRegisterFailedError> answers;
    // Returns the body that was sent. Equal bodies mean that the same secret was used again.
    const auto registering = [&](const char* name) {
        net->player->Register(name, "AvatarZorvDefault", {&root, [&](auto error) { answers.push_back(error); }});
        Wait();
        return client.sent[client.Last("/user/register")].message.body;
    };
    const auto first = registering("Ulf");
    for (int i = 0; i < 40 && answers.empty(); ++i) {
        client.Lose("/user/register");
        Wait(1.1f);
    }
    EXPECT_EQ(answers, std::vector{eRegisterFailedError::NO_RESPONSE});
    EXPECT_EQ(registering("Ulf"), first);
    // A new controller stands for the restarted game. It shares no members with the first, so what
    // it repeats must have been saved. As net now points to it, registering uses it from here on.
    net = &SceneObject::New("Game after the first has crashed").Add<NetworkController>(client);
    EXPECT_EQ(registering("Ulf"), first);
    // This refusal is definite: no account was made, so the next attempt starts afresh even under
    // the same name.
    Answer("/user/register", 400, R"({"error": {"code": "USERNAME_PROFANITY"}})");
    EXPECT_NE(registering("Ulf"), first);
}

// A newer server may use words that this game doesn't know.
TEST_F(LostAnswer, AnAnswerThatCantBeReadReachesWhoAsked) {
    SignIn();
    std::vector<std::string> heard;
    // Takes any arguments, so one helper fits callbacks of different types. The word is captured
    // by value because the callback outlives the call that made it.
    const auto hears = [&](std::string what) { return [&heard, what](auto&&...) { heard.push_back(what); }; };
    struct Ears : Component {
        int challenges = 0;
        // Counts failures only, so a count of 1 shows that the unreadable list was reported as an
        // error.
        void ChallengesHandler(eGetChallengesError error) { challenges += error != eGetChallengesError::NONE; }
    }& ears = root.Add<Ears>();
    net->player->GetChallengeEvent.Add(&ears, &Ears::ChallengesHandler);

    net->player->GetChallenges();
    Answer("/session/challenge/list", 200, R"("the moon")");
    EXPECT_EQ(ears.challenges, 1);
    net->room->Join("1", {&root, hears("join")});
    Answer("/session/join-room", 200, R"({"world_id": "1", "bots": [{"bot_id": "b", "state": "DANCING"}]})");
    net->player->HealActiveKibboDeck({&root, hears("heal")});
    Answer("/session/heal", 200, R"({"owned_kibboies": [{"owned_kibbo_id": "k", "level": "high"}]})");
    EXPECT_EQ(heard, (std::vector<std::string>{"join", "heal"}));

    // What has been paid is looked up before anybody speaks.
    const struct {
        const char *path, *answer;
        std::function<void()> pay;
    } cases[] = {
        {"/session/gacha", R"({"coupons": 1, "result": [{"type": "MOON"}]})",
         [&] { net->general->PurchaseMultiplayerGacha("GachaMPProduct1", {&root, hears("capsule")}); }},
        {"/session/challenge/claim-reward", R"({"reward": {"type": "MOON"}})",
         [&] { net->player->ClaimChallenge("c", {&root, hears("claim")}); }},
        {"/session/recipe/use", R"({"result": {"type": "MOON"}})",
         [&] { net->player->CraftRecipe("RecipeBatteryPack", {&root, hears("craft")}); }}};
    // The kind of reward in these answers is unknown to the game, but the payment has been made.
    // The callback therefore waits until the player's details have been fetched, and is then
    // called once.
    for (const auto& c : cases) {
        heard.clear();
        c.pay();
        Answer(c.path, 200, c.answer);
        EXPECT_TRUE(heard.empty()) << c.path;
        Answer("/session/player-details", 200, R"({"coupons": 1})");
        EXPECT_EQ(heard.size(), 1u) << c.path;
    }
}

// The game was closed before the answer came: what the server tells at the next start is all it knows of the offer.
TEST_F(LostAnswer, AnOfferWhoseAnswerNeverCameHasAnOutcomeToo) {
    SignIn();
    TradeDataResponse told;
    told.trade_offers = {{"offer", kPlayer, "mine", "trade"}};
    net->friends->GetTradeData();
    Answer("/trading/get-trades", 200, Wire::Write(told).dump());
    EXPECT_TRUE(net->friends->updateCompletedTrades.empty());

    // The offer moves from the open list to the completed one. It was seen as the player's own in
    // the first list, so its completion is news.
    told.trade_offers.clear();
    told.competed_trades = {{.trade_offer_id = "offer"}};
    Push(ES_TRADE_OFFER_ACCEPTED);
    Answer("/trading/get-trades", 200, Wire::Write(told).dump());
    EXPECT_EQ(net->friends->updateCompletedTrades.size(), 1u);
}

// The game may be closed before the answer comes. Only a friend who was faster leaves something to tell.
TEST_F(LostAnswer, WhoTakesAnOfferBackIsntToldThatItWasDeclined) {
    SignIn();
    TradeDataResponse told;
    told.trade_offers = {{"offer", kPlayer, "mine", "trade"}};
    net->friends->GetTradeData();
    Answer("/trading/get-trades", 200, Wire::Write(told).dump());
    // The offer's id is dropped from the saved data before the answer comes. If the game closed
    // now, the missing offer wouldn't be taken for a declined one at the next start.
    net->friends->CancelTradeOffer("offer", {});
    EXPECT_TRUE(SaveDataController::Get().multiplayer.trade_offer_made_ids.empty());
    // The offer was gone already, so the friend was faster. Nothing is told yet: only the next
    // list, without the offer, yields the one rejection.
    Answer("/trading/cancel-trade-offer", 400, R"({"error": {"code": "TRADE_NO_SUCH_OFFER"}})");
    EXPECT_TRUE(net->friends->updatedRejectedTrades.empty());
    told.trade_offers.clear();
    Push(ES_TRADE_OFFER_REJECTED);
    Answer("/trading/get-trades", 200, Wire::Write(told).dump());
    EXPECT_EQ(net->friends->updatedRejectedTrades.size(), 1u);
}

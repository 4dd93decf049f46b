#include "tests/server/ServerTest.h"
#include "tools/crowd/CrowdFighter.h"

using enum eMPBattleTurnResult;

class BattleTest : public ServerTest {
protected:
    BattleTest() : anna(NewPlayer()), ben(NewPlayer()), annas(*anna), bens(*ben) {}

    Task<void> Meet() {
        co_await anna->Enter("Anna");
        co_await ben->Enter("Ben");
    }
    Task<void> BeginDuel(std::string type = "PvP") {
        co_await anna->Ask(CreateBattleInvite{ben->playerId, type});
        const auto invite = Wire::As<BattleInviteReceivedResponse>(co_await ben->Hear(ES_BATTLE_INVITE_RECEIVED));
        co_await ben->Ask(AnswerBattleInvite{invite.token, true});
        co_await annas.Begin();
        co_await bens.Begin();
    }
    Task<void> Turn(SelectBattleMove annasMove, SelectBattleMove bensMove) {
        co_await annas.Move(std::move(annasMove));
        co_await bens.Move(std::move(bensMove));
        co_await annas.HearResult();
        co_await bens.HearResult();
    }

    const std::unique_ptr<CrowdPlayer> anna, ben;
    CrowdFighter annas, bens;
};

TEST_F(BattleTest, ADuelLooksTheSameToBothAndInTheBooks) {
    Tell([&]() -> Task<void> {
        co_await Meet();
        for (int i = 0; i < 5; ++i) {
            co_await BeginDuel();
            EXPECT_EQ(annas.enemy.username, "Ben");
            while (!annas.isOver()) {
                co_await annas.MoveAtRandom();
                co_await bens.MoveAtRandom();
                co_await annas.HearResult();
                co_await bens.HearResult();
                for (const auto& kibbo : annas.self.kibboies) {
                    const auto seen = bens.enemy.GetKibboData(kibbo->netId);
                    EXPECT_TRUE(seen && seen->hp == kibbo->hp && seen->isPoisoned == kibbo->isPoisoned &&
                                seen->level == kibbo->level);
                }
            }
            EXPECT_TRUE(bens.isOver());
            EXPECT_EQ(co_await annas.Mistakes(), "");
            EXPECT_EQ(co_await bens.Mistakes(), "");
        }
    });
}

/*
 * Plays the way from a finished online battle back to the world, screen by screen. The fixture
 * signs a player in and opens the world; Return then hands AfterBattle::GoOn a server's answer
 * written as JSON, and the tests wait for the states that should follow. What a test wants to
 * differ, such as the flags in MPSharedStateInfo::worldInfo, it sets in the shared objects before
 * it calls Return. Two tests also start a battle themselves with OpenBattle, one of them right
 * after such a return.
 */
#include <gtest/gtest.h>

#include "app/AudioController.h"
#include "app/MPSharedStateInfo.h"
#include "content/multiplayer/MPBattleTurnOpponentData.h"
#include "engine/core/Engine.h"
#include "engine/ui/Image.h"
#include "multiplayer/duel/AfterBattle.h"
#include "multiplayer/duel/OpenBattle.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"

// An online player in their world, back from a battle that brought something.
class AfterOnlineBattle : public testing::Test {
protected:
    AfterOnlineBattle() {
        game.Do("sample");
        // Both tutorials count as seen before the world opens, so that neither can come between
        // the screens that the tests wait for.
        App::saveData->multiplayer.seenXpTutorial = App::saveData->multiplayer.seenXpMultiplierTutorial = true;
        game.Do("online Ulf");
        game.Do("open MPWorldState");
    }
    void Return(const std::string& brought) {
        const auto data = std::make_shared<MPBattleTurnOpponentData>(Wire::Value::parse(brought), eRewardSource::BATTLE);
        AfterBattle::GoOn(eStateOrigin::BATTLE, data);
    }
    // The path starts with the name of the screen's object, MPPlayerLevel for example, and not
    // with that of its state, MPPlayerLevelState.
    std::string Line(const std::string& screen) { return game.Do("tree " + screen + "/MenuBar/Dialogue"); }
    // Steps until the screen's text box says so.
    bool Hears(const std::string& screen, const std::string& words) {
        // Looks before each step, so words already there cost no time, and gives up after 200
        // steps of .1, which are 20 seconds in the game.
        for (int i = 0; i < 200; ++i) {
            if (Line(screen).find(words) != std::string::npos) return true;
            game.Step(.1);
        }
        return false;
    }

    TestGame game;
};

TEST_F(AfterOnlineBattle, LeadsPastEverythingInItsOrderAndBackToTheWorld) {
    App::net->room->Pause();
    const auto kibbo = App::net->player->data->GetActiveDeck().at(0);
    // The quantities are totals and not gains: 540 after the battle's 40 coins, 840 after 300 for
    // level 6, 1240 after 400 for level 8. Level 7 brings nothing, so three levels make only two
    // more reward screens.
    Return(R"({"attacks_to_learn": [{"owned_kibbo_id": ")" + kibbo->netId + R"(",
                  "attacks_available": [{"attack_id": "AttackShelfCollapse"}]}],
               "rewards": [{"type": "COIN", "amount": 40, "amount_received": 40, "quantity": 540}],
               "player_xp_datas": {"streak": 0, "streak_old": 0, "xp_earned": 900, "player_datas": [
                   {"level": 6, "xp": 1500, "xp_lower": 1500, "xp_upper": 2100,
                    "rewards": [{"type": "COIN", "amount": 300, "amount_received": 300, "quantity": 840}]},
                   {"level": 7, "xp": 2100, "xp_lower": 2100, "xp_upper": 2800},
                   {"level": 8, "xp": 2900, "xp_lower": 2800, "xp_upper": 3600,
                    "rewards": [{"type": "COIN", "amount": 400, "amount_received": 400, "quantity": 1240}]}]}})");
    ASSERT_TRUE(game.Reach("MPLearnAttacksState"));
    game.Step(1);
    EXPECT_TRUE(App::sound->isSoundtrackPlaying()) << "the world is near";
    // The silence has to come first, or the check below would pass with the old track still
    // playing.
    App::sound->StopSoundtrack();
    App::sound->SoundTrackFinishedEvent();
    EXPECT_TRUE(App::sound->isSoundtrackPlaying()) << "its next track";
    // The server refuses what the Kibbo can't learn.
    ASSERT_TRUE(game.Reach("GenericPopupState", 40));
    game.Step(.5);
    game.TapText("Later");
    ASSERT_TRUE(game.Reach("MPRewardState"));
    game.Do("tap TapAnywhere");
    ASSERT_TRUE(game.Reach("MPPlayerLevelState"));
    // The number only tells in a failure which round it was; the balance itself is checked once,
    // after both.
    for (const int coins : {840, 1240}) {
        ASSERT_TRUE(game.Reach("MPRewardState", 30)) << coins;
        game.Do("tap TapAnywhere");
        ASSERT_TRUE(game.Reach("MPPlayerLevelState"));
    }
    EXPECT_EQ(App::net->player->data->coins, 1240);
    EXPECT_TRUE(game.Reach("MPWorldState"));
}

TEST_F(AfterOnlineBattle, LeavesOutWhatThereIsNot) {
    Return("{}");
    EXPECT_TRUE(game.Reach("MPWorldState"));
    // A streak that rises from 0 to 1 is enough to open the level screen, with no experience
    // earned and no level in the list.
    Return(R"({"player_xp_datas": {"streak": 1, "streak_old": 0, "xp_earned": 0, "player_datas": []}})");
    ASSERT_TRUE(game.Reach("MPPlayerLevelState"));
    EXPECT_TRUE(Hears("MPPlayerLevel", "bonus went up"));
    EXPECT_TRUE(game.Reach("MPWorldState"));
}

TEST_F(AfterOnlineBattle, WakesTheBeatenUpAtTheHealers) {
    MPSharedStateInfo::worldInfo->isRevive = MPSharedStateInfo::worldInfo->multiplierReset = true;
    game.Do("open MPBagState");
    Return("{}");
    const StateBase& world = *App::states->Get("MPWorldState");
    // Checks frame by frame, for up to 300 frames, since a world that shows for a single one would
    // already be seen. It may be active on the way, but only behind a curtain that is nearly
    // opaque.
    for (int frame = 0; frame < 300 && TestGame::Current() != "MPBlackedOutState"; ++frame) {
        if (world.IsActive()) {
            const SceneObject& curtain = *App::states->GetUILayerForState(&world)->object().Find("TransitionFade");
            EXPECT_TRUE(curtain.isActive() && curtain.Get<Image>()->color.a > .9f)
                << "one sees a world without oneself";
        }
        game.Step(Driver::kFrame);
    }
    ASSERT_TRUE(game.Reach("MPBlackedOutState"));
    ASSERT_TRUE(game.Reach("MPWorldState", 30));
    EXPECT_NE(game.Do("tree").find("stretcher"), std::string::npos);
}

// The world was about to black out, above the battle.
TEST_F(AfterOnlineBattle, ABattleThatFollowsAtOnceIsSeen) {
    const StateBase& world = *App::states->Get("MPWorldState");
    auto enemy = std::make_shared<MPOpponentData>(*App::net->player->data);
    enemy->type = eMPOpponentType::WILD_KIBBO;
    enemy->kibboies = App::net->player->data->GetActiveDeck();
    // The number of millisecond steps between the world's start and the next battle, so that the
    // battle opens at several points on the way to the blackout, the first being the moment the
    // world is active.
    for (const int frames : {0, 1, 2, 3, 5, 20}) {
        App::net->room->isPaused = false;
        MPSharedStateInfo::worldInfo->isRevive = true;
        game.Do("open MPBagState");
        Return("{}");
        while (!world.IsActive()) game.Step(.001);
        for (int frame = 0; frame < frames; ++frame) game.Step(.001);
        OpenBattle("PvWK", enemy);
        ASSERT_TRUE(game.Reach("MPBattleState")) << frames;
        // Reaching the battle isn't enough: a blackout already under way gets a second to show
        // itself on top of it.
        game.Step(1);
        EXPECT_EQ(game.Current(), "MPBattleState") << frames;
        EXPECT_FALSE(App::states->Get("MPBlackedOutState")->IsActive()) << frames;
    }
}

TEST_F(AfterOnlineBattle, AShinyKibboShimmersInBattleAndWhenItJoins) {
    const auto shimmers = [&](const char* holder, const char* picture) {
        // Searches anew every tenth of a second, for 5 seconds, as the holder or the material may
        // come late. The picture must exist wherever the holder does, because its image is asked
        // for without a check.
        for (int i = 0; i < 50; ++i, game.Step(.1)) {
            const SceneObject* place = Engine::Get().Find("MainCanvas")->FindDeep(holder);
            const auto* image = place ? place->FindDeep(picture)->Get<Image>() : nullptr;
            if (image && image->material && image->material->kind == Material::Kind::Shiny) return true;
        }
        return false;
    };
    auto enemy = std::make_shared<MPOpponentData>(*App::net->player->data);
    enemy->type = eMPOpponentType::WILD_KIBBO;
    // A new object made from the player's own Kibbo, because the next line changes its variant and
    // the one in the deck must stay as it is.
    enemy->kibboies = {std::make_shared<MPOpponentKibboData>(*App::net->player->data->GetActiveDeck().at(0))};
    enemy->kibboies.front()->storedVariant = KibboVariant::Shiny;
    OpenBattle("PvWK", enemy);
    ASSERT_TRUE(game.Reach("MPBattleState"));
    EXPECT_TRUE(shimmers("EnemyKibbo", "Image"));

    Return(
        R"({"rewards": [{"type": "KIBBO", "amount": 1, "kibbo_id": "KibboMarbean", "level": 2, "variant": "Shiny"}]})");
    ASSERT_TRUE(game.Reach("MPRewardState"));
    EXPECT_TRUE(shimmers("RewardScrollElement", "Icon"));
}

TEST_F(AfterOnlineBattle, AsksAgainForAttacksWhenTheGameHasEndedInBetween) {
    const std::string kibbo = App::net->player->data->GetActiveDeck().at(0)->netId;
    NetworkPlayerAPI::RememberLessons(R"([{"owned_kibbo_id": ")" + kibbo +
                                      R"(", "attacks_available": [{"attack_id": "AttackShelfCollapse"}]}])");
    App::redirectOnMPSessionDisconnect = false;  // nobody is in the world any more
    game.Do("open MPUserSignInState");
    ASSERT_TRUE(game.Reach("MPLearnAttacksState", 30));
    ASSERT_TRUE(game.Reach("GenericPopupState", 40));  // the server refuses what the Kibbo can't learn
    game.Step(.5);
    game.TapText("Later");
    EXPECT_TRUE(game.Reach("MPWorldState"));
    // After the answer Later nothing is left to ask, or the next sign-in would lead to the same
    // screen.
    EXPECT_FALSE(App::saveData->multiplayer.attacksToLearn);
}

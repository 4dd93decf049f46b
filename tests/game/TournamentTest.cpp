#include <gtest/gtest.h>

#include "app/SharedStatInfo.h"
#include "campaign/world/nodes/AdvancedNode.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "tests/support/Player.h"
#include "tests/support/TestGame.h"

// A player in the tournament's lobby, who acts by touches only.
class Tournament : public testing::Test {
protected:
    Tournament() { Begin(); }

    void Begin() {
        game.emplace(profile);
        player.emplace(game->driver());
        game->Do("sample");
        for (int member = 1; member <= 2; ++member) PlayerDefs::SetCouncilMemberDefeated(member);
        game->Do("campaign TournamentLobby:TournamentLobbyOrganiserPortal");
    }
    static bool IsAt(const std::string& screen) {
        return TestGame::Current() == screen && App::states->currentState()->isInputActive;
    }
    void GoTo(const std::string& screen, const std::string& nodeID) {
        const auto isWanted = [&](const AdvancedNode& node) { return node.data() && node.data()->id == nodeID; };
        ASSERT_TRUE(player->PlayUntil([&] { return IsAt(screen); }, isWanted, 120)) << screen << "\n" << player->story();
    }
    void PlayTo(const std::string& screen) {
        ASSERT_TRUE(player->PlayUntil([&] { return IsAt(screen); }, {}, 1200)) << screen << "\n" << player->story();
    }
    // From the lobby into the arena with the first creature and the first item on offer.
    void EnterArena() {
        GoTo("TournamentEventSelectState", "TournamentOrganiser");
        game->Do("tap MainMenu/Enter");
        ASSERT_TRUE(game->Reach("WorldState"));
        GoTo("TournamentPartySelectState", "TournamentOrganiser");
        game->Do("tap ScrollMenu/Window/Content/KibboCell");
        game->Step(.5);
        game->Do("tap MainMenu/Continue");
        ASSERT_TRUE(game->Reach("TournamentArenaState"));
    }
    static std::vector<std::string> OwnParty() {
        std::vector<std::string> ids;
        for (const auto& kibbo : SaveDataController::Get().player.partyKibboies) ids.push_back(kibbo->id + std::to_string(kibbo->hp));
        return ids;
    }
    static const TournamentEventData& First() { return *TournamentDefs::GetEventData("TournamentDeskCup", "EventDeskCup1", true); }

    std::filesystem::path profile = std::filesystem::temp_directory_path() / ("tournament-" + std::to_string(getpid()));
    std::optional<TestGame> game;
    std::optional<Player> player;

    ~Tournament() override {
        player.reset();
        game.reset();
        std::filesystem::remove_all(profile);
    }
};

TEST_F(Tournament, WhoBeatsAllTrainersIsPaidOnceAndKeepsTheirOwnParty) {
    const auto party = OwnParty();
    const int coins = PlayerDefs::CoinCount();
    EnterArena();
    EXPECT_EQ(PlayerDefs::CurrentPartyCount(), 1);
    PlayerDefs::CurrentPartyGetKibbo(0)->SetLevel(90);
    PlayerDefs::CurrentPartyReviveAllToFull();
    PlayTo("TournamentAnnouncerTableState");
    EXPECT_FALSE(First().isComplete);
    PlayTo("RewardState");
    EXPECT_TRUE(First().isComplete);
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 800);
    PlayTo("WorldState");
    EXPECT_FALSE(TournamentDefs::IsRunning());
    EXPECT_EQ(OwnParty(), party);
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 800);
    EXPECT_EQ(SharedStatInfo::worldInfo->worldID, "TournamentLobby");
}

TEST_F(Tournament, WhoLosesFindsEverythingAsBefore) {
    const auto party = OwnParty();
    const int coins = PlayerDefs::CoinCount();
    EnterArena();
    PlayerDefs::CurrentPartyGetKibbo(0)->SetLevel(1);
    player->manner = Player::Manner::LOSES;
    PlayTo("WorldState");
    EXPECT_FALSE(TournamentDefs::IsRunning());
    EXPECT_EQ(OwnParty(), party);
    EXPECT_EQ(PlayerDefs::CoinCount(), coins);
    EXPECT_FALSE(First().isComplete);
    EXPECT_EQ(First().attempts, 1);
}

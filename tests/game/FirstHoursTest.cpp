#include <filesystem>
#include <optional>

#include "app/SharedStatInfo.h"
#include "campaign/world/WorldController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"
#include "content/TrainerDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/Player.h"
#include "tests/support/TestGame.h"

// A newcomer from the icon on the phone to the first badge, who puts the phone away now and then.
class FirstHours : public testing::Test {
protected:
    FirstHours() { Launch(); }
    ~FirstHours() override {
        game_.reset();
        std::filesystem::remove_all(folder_);
    }
    void Launch() {
        player_.reset();
        game_.reset();
        game_.emplace(folder_);
        player_.emplace(game_->driver());
    }
    // Plays on until it is so, and tells what happened if it never is.
    void Play(const char* what, const std::function<bool()>& isThere, const Player::Wanted& wanted = {},
              double seconds = 600) {
        if (HasFatalFailure()) return;
        ASSERT_TRUE(player_->PlayUntil(isThere, wanted, seconds)) << what << "\n" << player_->story();
    }
    // Free to walk in this world; "" is any that was made for this player.
    static bool IsIn(std::string_view worldID) {
        const auto* state = App::states->Get<WorldState>();
        return TestGame::Current() == "WorldState" && IsWorld(worldID) && state->isInputActive && state->controller() &&
               state->controller()->IsPlayerInputEnabled() && !state->worldUI()->IsDialogueActive();
    }
    static std::size_t PartySize() { return PlayerDefs::CurrentParty().size(); }

private:
    static bool IsWorld(std::string_view wanted) {
        const std::string& id = SharedStatInfo::worldInfo->worldID;
        return wanted.empty() ? WorldDefs::IsSegmented(id) && id != WorldDefs::kTutorialID : id == wanted;
    }

    std::filesystem::path folder_ = std::filesystem::temp_directory_path() / ("glimora-hours-" + std::to_string(getpid()));
    std::optional<TestGame> game_;
    std::optional<Player> player_;
};

static Player::Wanted OfType(eNodeType type) {
    return [type](const AdvancedNode& node) { return node.type == type; };
}

TEST_F(FirstHours, LeadToTheFirstBadge) {
    Play("the opening story", [] { return TestGame::Current() == "StoryState"; });
    Launch();
    Play("the tutorial's world", [] { return IsIn("Tutorial"); });
    const std::size_t before = PartySize();
    Play("the crate on the way", [] { return PlayerDefs::playerItems().contains("ItemKibboChip") && IsIn("Tutorial"); },
         OfType(eNodeType::ITEM_CRATE));
    Play("the first catch", [=] { return PartySize() > before && IsIn("Tutorial"); }, OfType(eNodeType::KIBBO));
    Launch();
    EXPECT_GT(PartySize(), before);
    Play("the tutorial's gym leader",
         [] { return IsIn("Tutorial") && App::states->Get<WorldState>()->controller()->IsGymLeaderDefeated(); },
         [](const AdvancedNode& node) { return node.data() && node.data()->id == TrainerDefs::kTutorialGymLeaderID; });
    Play("the town", [] { return IsIn("Zenhold"); }, OfType(eNodeType::PORTAL));
    Launch();
    Play("the town again", [] { return IsIn("Zenhold"); });
    const auto next = [](const AdvancedNode& node) {
        if (!IsIn("")) return node.data() && node.data()->id == "ZenholdPortal";
        const auto trainer = std::dynamic_pointer_cast<TrainerData>(node.data());
        return trainer && trainer->type == eTrainerType::GYM_LEADER && !trainer->isDefeated;
    };
    Play("a generated world", [] { return IsIn(""); }, next);
    Launch();
    const int badges = PlayerDefs::BadgeCount();
    Play("a badge of their own", [=] { return PlayerDefs::BadgeCount() > badges; }, next, 7200);
}

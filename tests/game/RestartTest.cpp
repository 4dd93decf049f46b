#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <random>

// The game as a program of its own, which can be switched off like a phone: at once and without a word.
class Program {
public:
    explicit Program(const std::filesystem::path& profile) {
        int commands[2], answers[2];
        if (pipe2(commands, O_CLOEXEC) != 0 || pipe2(answers, O_CLOEXEC) != 0) throw std::runtime_error("no pipe");
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_adddup2(&files, commands[0], STDIN_FILENO);
        posix_spawn_file_actions_adddup2(&files, answers[1], STDOUT_FILENO);
        const char* words[] = {DRIVE_PROGRAM, "build/content", "--blind",       "--seed",
                               "1",           "--data",        profile.c_str(), nullptr};
        const int error = posix_spawn(&process_, DRIVE_PROGRAM, &files, nullptr, const_cast<char**>(words), environ);
        posix_spawn_file_actions_destroy(&files);
        close(commands[0]);
        close(answers[1]);
        commands_ = commands[1];
        answers_ = fdopen(answers[0], "r");
        if (error != 0) throw std::runtime_error("can't start " DRIVE_PROGRAM);
    }
    ~Program() { SwitchOff(); }
    Program(const Program&) = delete;

    void SwitchOff() {
        if (process_ == 0) return;
        kill(process_, SIGKILL);
        waitpid(std::exchange(process_, 0), nullptr, 0);
        close(commands_);
        std::fclose(answers_);
    }

    // Says what to do next without waiting for it.
    void Tell(const std::string& command) {
        const std::string line = command + "\n";
        ASSERT_EQ(write(commands_, line.data(), line.size()), static_cast<ssize_t>(line.size())) << command;
    }
    std::string Do(const std::string& command) {
        Tell(command);
        std::string answer;
        for (char line[1000]; std::fgets(line, sizeof line, answers_);) {
            if (std::string_view(line).starts_with("ok")) return answer;
            answer += line;
            if (answer.starts_with("error")) break;
        }
        ADD_FAILURE() << command << ": " << (answer.empty() ? "the game has ended" : answer);
        return answer;
    }
    // Lets the game run until something is to be seen.
    bool See(const std::string& path) {
        for (int tries = 0; tries < 60; ++tries) {
            if (Do("tree " + path).size() > 0) return true;
            Do("step .25");
        }
        return false;
    }

private:
    pid_t process_ = 0;
    int commands_ = -1;
    std::FILE* answers_ = nullptr;
};

class Restart : public testing::Test {
protected:
    Restart() {
        Launch();
        EXPECT_TRUE(game_->See("ConsentBanner/Box/Reject"));
        game_->Do("step 1");
        game_->Do("tap ConsentBanner/Box/Reject");
        EXPECT_TRUE(game_->See("Box/AcceptGDPRButton"));
        game_->Do("step 1");
        game_->Do("tap Box/AcceptGDPRButton");
        game_->Do("step 2");
        game_->Do("sample");
        game_->Do("campaign Meadow:SegmentedWorldPortal");
        game_->Do("step 2");
    }
    ~Restart() override {
        game_.reset();
        std::filesystem::remove_all(folder_);
    }

    void Launch() { game_ = std::make_unique<Program>(folder_); }
    // Off and on again, and back into the world as a player goes. Answers what they own there.
    std::string Return() {
        game_->SwitchOff();
        Launch();
        EXPECT_TRUE(game_->See("CampaignBtn"));
        game_->Do("step 1");
        game_->Do("tap CampaignBtn");
        EXPECT_TRUE(game_->See("World/Input/DPad"));
        game_->Do("step 2");
        return game_->Do("profile");
    }
    static int Count(const std::string& profile, const std::string& what) {
        const auto place = ("\n" + profile).find("\n" + what + " ");
        return place == std::string::npos ? 0 : std::atoi(profile.c_str() + place + what.size() + 1);
    }

    std::filesystem::path folder_ =
        std::filesystem::temp_directory_path() / ("glimora-restart-" + std::to_string(getpid()));
    std::unique_ptr<Program> game_;
};

TEST_F(Restart, SwitchedOffAnywhereNothingIsLostOrDoubled) {
    const struct { const char* where; std::vector<std::string> commands; bool isPaid;
    } cases[] = {
        {"in a world", {"key Right .5"}, false},
        {"in a battle",
         {"over BattleState", "step 12", "tap MainMenu/Fight", "step 1", "tap AttackMenu/Attack1", "step 3"},
         false},
        {"on the reward screen", {"over RewardState"}, true},
    };
    std::string owned = game_->Do("profile");
    for (const auto& c : cases) {
        for (const std::string& command : c.commands) game_->Do(command);
        if (c.isPaid) {
            const std::string paid = game_->Do("profile");
            EXPECT_NE(paid, owned) << c.where;
            owned = paid;
        }
        ASSERT_EQ(Return(), owned) << c.where;
    }
}

// One reward after the other, each of coins, items and a Kibbo, and the end comes anywhere among them.
TEST_F(Restart, SwitchedOffWhileSavingEveryRewardIsThereWhole) {
    const std::string before = game_->Do("profile");
    game_->Do("over RewardState");
    game_->Do("step 8");
    game_->Do("tap MainMenu/Continue");
    game_->Do("step 2");
    constexpr int kRewards = 30;  // no more than the bag has room for
    for (int i = 0; i < kRewards; ++i) {
        for (const char* command : {"over RewardState", "step 8", "tap MainMenu/Continue", "step 2"})
            game_->Tell(command);
    }
    usleep(300'000 + std::random_device()() % 700'000);
    const std::string after = Return();
    const int coins = Count(after, "coins") - Count(before, "coins");
    EXPECT_GE(coins, 340);
    EXPECT_EQ(coins % 340, 0);
    EXPECT_EQ(Count(after, "ItemSerum") - Count(before, "ItemSerum"), coins / 340 * 3);
}

#pragma once

#include <filesystem>

#include "app/App.h"
#include "app/StateController.h"
#include "net/NetworkController.h"
#include "net/NetworkHTTP.h"
#include "tests/profile/TemporaryFolder.h"
#include "tests/support/Events.h"
#include "tools/drive/Driver.h"

// The whole game, unseen, with an empty profile in a folder of its own. Needs the packed content.
class TestGame {
public:
    // With a folder given, the profile stays there for the next run. The events are those of its own server: see SetEvents.
    explicit TestGame(const std::filesystem::path& profile = {}, const std::map<std::string, double>& events = {})
        : _profile(profile.empty() ? _own.path() : profile),
          _game({.content = "build/content", .data = Prepare(events), .seed = 1u + GTEST_FLAG_GET(random_seed)}),
          _driver(_game) {}

    void Step(double seconds) {
        for (double time = 0; time < seconds; time += Driver::kFrame) _game.Frame(Driver::kFrame);
    }
    // A command of the driver, which must succeed.
    std::string Do(const std::string& command) {
        std::string answer = _driver.Do(command);
        EXPECT_FALSE(answer.starts_with("error")) << command << ": " << answer;
        return answer;
    }
    // Touches the place where this text stands.
    void TapText(const std::string& text) {
        const std::string tree = Do("tree");
        const std::size_t found = tree.find('"' + text + '"'), place = tree.rfind('(', found);
        ASSERT_NE(found, std::string::npos) << "nowhere stands " << text;
        int x = 0, y = 0;
        std::sscanf(tree.c_str() + place, "(%d, %d)", &x, &y);
        Do("tap " + std::to_string(x) + " " + std::to_string(y));
        Step(.5);
    }
    const std::filesystem::path& profile() const { return _profile; }
    static std::string Current() { return App::states->currentState() ? App::states->currentState()->name() : "none"; }
    Driver& driver() { return _driver; }
    // Steps until a screen is in front and takes touches; false after too long.
    bool Reach(const std::string& screen, double seconds = 60) {
        for (double time = 0; time < seconds; time += Driver::kFrame) {
            if (Current() == screen && App::states->currentState()->isInputActive) return true;
            _game.Frame(Driver::kFrame);
        }
        return false;
    }

private:
    DataFolder Prepare(const std::map<std::string, double>& events) const {
        if (!std::filesystem::exists(_profile / "server")) SetEvents(_profile / "server", events);
        return DataFolder(_profile);
    }

    const TemporaryFolder _own;  // outlives the game, which writes to the last
    const std::filesystem::path _profile;
    Game _game;
    Driver _driver;
};

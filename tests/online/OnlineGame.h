#pragma once

#include <gmock/gmock.h>

#include "app/App.h"
#include "app/StateController.h"
#include "tests/profile/TemporaryFolder.h"
#include "tests/support/SharedServer.h"
#include "tests/support/TestGame.h"

// A game and the server that it plays on. Their time passes together: a game that hears nothing for long takes the server
// for gone.
class OnlineGame : public testing::Test {
protected:
    void Step(double seconds) {
        static constexpr double kPace = .1;
        for (double time = 0; time < seconds; time += kPace) {
            server->Step(kPace);
            game->Step(kPace);
        }
    }
    // Until a screen is in front and takes touches; false after too long.
    bool Reach(const std::string& screen) {
        for (int i = 0; i < 600; ++i) {
            if (TestGame::Current() == screen && App::states->currentState()->isInputActive) return true;
            Step(.1);
        }
        return false;
    }

    TemporaryFolder folder;
    std::optional<OwnServer> server;
    std::optional<TestGame> game;
};

#include <fstream>

#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"

// A damaged profile comes back from its copy, and the player hears of it once, in the world or the menu.
TEST(SaveProblem, IsToldOnceAndTheGameGoesOn) {
    const TemporaryFolder folder;
    for (int run = 0; run < 2; ++run) {
        TestGame game(folder);
        App::saveData->player.coins = 77;
        App::saveData->Save(eSaveDataType::PLAYER);
    }
    std::ofstream(folder / "Player.dat") << "scribbles";
    {
        TestGame game(folder);
        EXPECT_EQ(App::saveData->player.coins, 77);
        game.Do("open MainMenuState");
        EXPECT_TRUE(game.Reach("GenericPopupState"));
        game.Do("tap Buttons/Button/Label");
        EXPECT_TRUE(game.Reach("MainMenuState"));
        game.Step(2);
        EXPECT_EQ(game.Current(), "MainMenuState");
    }
}

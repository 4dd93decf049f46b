/*
 * Checks that changed volumes survive a restart and that deleting the campaign also empties the
 * queue of notifications. Launch starts a game on the fixture's folder, which outlives it, so a
 * second Launch finds what the first one left on disk.
 */
#include "content/text/TextDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"

class Settings : public testing::Test {
protected:
    Settings() { Launch(); }
    void Launch() {
        // Ending the running game stands for closing the window: no Escape comes before it, so the
        // volumes must get to disk without the usual way out of the screen.
        game.reset();
        game.emplace(folder.path());
        game->Step(3);
        App::states->ChangeTo("SettingsState");
        EXPECT_TRUE(game->Reach("SettingsState"));
    }
    const TemporaryFolder folder;
    std::optional<TestGame> game;
};

// Who closes the window there has never pressed the way back.
TEST_F(Settings, KeepTheVolumesWhenTheGameEndsThere) {
    game->Do("tap Box/Volumes/Sfx/Slider");
    game->Do("tap Box/Volumes/Music/Slider");
    game->Step(1);
    const float volume = App::saveData->settings.soundFXVolume;
    EXPECT_LT(volume, .9f);
    Launch();
    EXPECT_EQ(App::saveData->settings.soundFXVolume, volume);
    EXPECT_LT(App::saveData->settings.musicVolume, .9f);
}

TEST_F(Settings, DeleteTheCampaignWithItsWaitingNotes) {
    App::saveData->player.coins = 77;
    PlayerDefs::AddNotificationToWaitingList(eNotificationType::INFO, "old news");
    game->Do("tap Box/Buttons/DeleteCampaign");
    ASSERT_TRUE(game->Reach("GenericPopupState"));
    game->TapText(TextDefs::DELETE_SAVE_DATA_CONFIRM_BTN().value_or(""));
    EXPECT_NE(App::saveData->player.coins, 77);
    EXPECT_TRUE(PlayerDefs::notificationsWaitingToDisplay.empty());
}

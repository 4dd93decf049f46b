/*
 * Checks that hints guide players without trapping them. The tests make a hint due by writing
 * flags into the live profile, then go through the world or its menus by taps, keys or an
 * automatic player, and ask whether the way out still works. The order matters: the sample is
 * loaded first, the flags are set on top of it, and the screen that reacts to them opens last.
 * Being free again is judged by CanWalk in the world, and by the state on top in menus.
 */
#include <gtest/gtest.h>

#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "campaign/world/WorldController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"
#include "content/ItemDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"
#include "tools/monkey/Player.h"

// A reference into the loaded save data, so the game reads what a test writes here without a
// restart.
static PlayerSaveData& Profile() { return SaveDataController::Get().player; }

static bool IsPortal(const AdvancedNode& node) { return node.type == eNodeType::PORTAL; }

// Marks the capsules and the chips as dealt with, so that their hints don't get in first, and
// leaves the mode switch undone.
static void MakeOtherGameModeDue() {
    PlayerSaveData& profile = Profile();
    profile.councilMembersDefeated = 1;
    profile.hasPlayerOpenedGatchaMenuFTUE = profile.hasPlayerSeenFinalGatchaMenuFTUE = true;
    profile.hasPlayerKibboChipsRewaredFTUE = profile.hasPlayerKibboChipsCompleteFTUE = true;
    profile.hasPlayerCompletedSPModeSwitchFtue = false;
    SaveDataController::Get().multiplayer.secretID.reset();
}

// A campaign in the town, in which no hint is due.
class Hints : public testing::Test {
protected:
    Hints() {
        // This state is static and would carry over from the test before.
        SharedStatInfo::ResetAll();
        game.Do("sample");
        // Comes after the sample is loaded, as loading would overwrite it.
        Profile().councilMembersDefeated = 0;
    }
    // Free to walk, with the direction pad at hand.
    bool CanWalk() {
        const auto* world = App::states->Get<WorldState>();
        // All of these can hold a player in place: another screen in front, input switched off, or
        // somebody talking.
        if (TestGame::Current() != "WorldState" || !world->isInputActive || world->worldUI()->IsDialogueActive())
            return false;
        return world->controller()->IsPlayerInputEnabled() && Player::SeesPad();
    }

    TestGame game;
    Player player{game.driver()};
};

// Whatever a hint in the pause menu wants to show, Back and Escape lead out, and the player can walk on.
TEST_F(Hints, OfThePauseMenuLetThePlayerLeave) {
    const struct {
        const char* what;
        std::function<void()> arrange;
    } cases[] = {
        {"the way home from a world",
         [] { SharedStatInfo::tutorialInfo = std::make_shared<TutorialInfo>(TutorialInfo{true}); }},
        {"the capsules",
         [] {
             Profile().councilMembersDefeated = 1;
             Profile().hasPlayerOpenedGatchaMenuFTUE = false;
         }},
        {"the other game mode", MakeOtherGameModeDue},
    };
    for (const auto& hint : cases) {
        for (const char* wayOut : {"tap BackBtn", "key Escape"}) {
            SCOPED_TRACE(std::string(hint.what) + ", " + wayOut);
            // Arranged again for each way out, because the round before may have used the hint up.
            hint.arrange();
            game.Do("campaign Zenhold:ZenholdPortal");
            const auto isInMenu = [] { return TestGame::Current() == "PauseState"; };
            // A hint may open the pause menu by itself, so either ending will do. The button is
            // tapped only if the menu isn't there yet.
            ASSERT_TRUE(player.PlayUntil([&] { return CanWalk() || isInMenu(); }, IsPortal, 60)) << player.story();
            if (!isInMenu()) {
                game.Step(1);
                game.Do("tap World/Pause/vPadBtn");
            }
            ASSERT_TRUE(game.Reach("PauseState"));
            game.Do(wayOut);
            // Closing the menu isn't enough. Input has to be on and the pad in view again, or the
            // hint still holds the player.
            EXPECT_TRUE(player.PlayUntil([this] { return CanWalk(); }, IsPortal, 60)) << player.story();
        }
    }
}

// The way back is awake there, too.
TEST_F(Hints, OfTheOtherGameModeLeadWhoTapsOnByKeysThere) {
    MakeOtherGameModeDue();
    game.Do("over PauseState");
    ASSERT_TRUE(game.Reach("PauseState"));
    game.Do("key Space");  // only shows where one is
    game.Do("key Space");
    game.Step(1);
    // The popup shows that the second press went where the hint leads, and not to the way back.
    EXPECT_EQ(TestGame::Current(), "GenericPopupState");
}

// News would invite to what only the hint's one button could lead to.
TEST_F(Hints, ThatPointAtThePadAreOverBeforeNewsCome) {
    MakeOtherGameModeDue();
    // These two count as done, so that they don't mix with the hint under test.
    Profile().hasPlayerCompletedFastShoesFtue = Profile().hasPlayerKibboChipsNotifedFTUE = true;
    game.Do("campaign Zenhold:ZenholdPortal");
    // The hint is known by what is missing: the world is in front, its UI has come in and nobody
    // talks, yet the pad can't be seen.
    const auto isPointing = [] {
        if (TestGame::Current() != "WorldState") return false;
        const WorldUI& ui = *App::states->Get<WorldState>()->worldUI();
        return ui.isTweenedIn && !ui.IsDialogueActive() && !Player::SeesPad();
    };
    ASSERT_TRUE(player.PlayUntil(isPointing, IsPortal, 60)) << player.story();
    // Cleared so that the coupon news is what waits, and an empty list later means that it was
    // shown.
    PlayerDefs::notificationsWaitingToDisplay.clear();
    PlayerDefs::DisplayNotification(eNotificationType::INFO, NotificationDefs::kInfoCouponID);
    // Long enough to show the news if nothing held it back, for the same 20 seconds suffice once
    // the hint is over.
    game.Step(20);
    EXPECT_FALSE(PlayerDefs::notificationsWaitingToDisplay.empty());

    game.Do("tap World/Pause/vPadBtn");
    ASSERT_TRUE(game.Reach("PauseState"));
    game.Step(1);
    game.Do("tap BackBtn");
    game.Step(20);
    EXPECT_TRUE(PlayerDefs::notificationsWaitingToDisplay.empty());
}

TEST_F(Hints, APromisedPostwickLiesInTheBagOfThoseWhoDoNotLookThereNow) {
    const std::string postwick(ItemDefs::kPostwickID);
    // Taken out first, so that the 1 at the end must have come during the visit to the menu.
    PlayerDefs::playerItems().erase(postwick);
    SharedStatInfo::tutorialInfo = std::make_shared<TutorialInfo>(TutorialInfo{true});
    game.Do("over PauseState");
    game.Do("tap BackBtn");
    game.Step(1);
    EXPECT_EQ(PlayerDefs::playerItems()[postwick], 1);
    EXPECT_FALSE(PlayerDefs::IsShowingExitDimensionFtue());
}

// With every hint due at once, each menu can be left by the back key alone. Only the capsules insist on a first pull, and
// only as long as it can be paid.
TEST_F(Hints, OfEveryMenuLetThePlayerLeave) {
    const auto makeEveryHintDue = [] {
        PlayerSaveData& profile = Profile();
        profile.hasPlayerOpenedGatchaMenuFTUE = profile.hasPlayerPurchasedGatchaMenuFTUE =
            profile.hasPlayerSeenFinalGatchaMenuFTUE = false;
        profile.hasPlayerKibboChipsHasInteractedFTUE = profile.hasPlayerKibboChipsNotifedFTUE =
            profile.hasPlayerKibboChipsCompleteFTUE = profile.hasPlayerKibboChipsRewaredFTUE = false;
        profile.councilMembersDefeated = 2;
        profile.doesPlayerRequireCraftingFtue = true;
        profile.hasPlayerCompletedShinyFtue = profile.hasPlayerCompletedExitDimensionFtue = false;
        profile.hasPlayerFirstSeenStorageUpgradeFTUE = profile.hasPlayerReceivedQuestStorageUpgradeFTUE =
            profile.hasPlayerCompletedStorageUpgradeFTUE = false;
        // With no coupons left the first pull can't be paid, so the capsules have to let go as
        // well.
        PlayerDefs::RemoveCoupon(PlayerDefs::CouponCount());
        SharedStatInfo::tutorialInfo = std::make_shared<TutorialInfo>(TutorialInfo{true});
    };
    for (const char* menu : {"PartyState", "BagState", "CraftRecipeState", "GachaState", "SalesmanZorvState",
                             "SalesmanZorvItemsState", "SalesmanZorvCustomizationState", "StorageState",
                             "StorageDecksState", "StorageCombineState", "StorageBootcampState", "KibboLabState",
                             "KibboLabPartyState", "KibboStatsState", "KibbodexState", "QuestBookState",
                             "BadgeCollectionState", "InvestmentState", "SettingsState"}) {
        SCOPED_TRACE(menu);
        game.Do("open KibbodexEntryState");
        // Comes after the screen below has opened and before the menu does, so that the menu is
        // the one to meet the hints.
        makeEveryHintDue();
        game.Do(std::string("over ") + menu);
        // Four presses at most, as a hint or popup may take one for itself. It stops on arrival,
        // since one more press would go to KibbodexEntryState.
        for (int press = 0; press < 4 && TestGame::Current() != "KibbodexEntryState"; ++press) {
            game.Step(1.5);
            game.Do("key Escape");
            game.Step(1);
        }
        EXPECT_EQ(TestGame::Current(), "KibbodexEntryState");
    }
}

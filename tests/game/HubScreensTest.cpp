/*
 * Walks through the screens around the hub as a player would and compares what they show with what
 * the profile holds. Each test starts from the sample campaign with KibbodexState at the bottom,
 * sets up bag, party or awards directly, and opens the screen above. Screens are read through a
 * text dump of their objects, in which Shows looks for words and Count for objects. Much depends
 * on when a change is made final, so the profile is checked between taps and not just at the end.
 */
#include <gtest/gtest.h>

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/AttackDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/RecipeDefs.h"
#include "content/WorldDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"
#include "ui/lists/ScrollMenu.h"

// The lab, the craft table, Postwick and the wall of fame, by the player's own taps.
class HubScreens : public testing::Test {
protected:
    HubScreens() {
        SharedStatInfo::ResetAll();  // of what the last test had open
        game.Do("sample");
        game.Do("open KibbodexState");
    }
    // Looks at the location NONE, the same one that SetHeld writes to.
    static int Held(std::string_view item) { return ItemDefs::ItemsIndividualCount(item, eCampaignLocationType::NONE); }
    // A count of 0 removes the entry instead of leaving a zero in the bag.
    static void SetHeld(std::string_view item, int count) {
        auto& bag = PlayerDefs::CurrentItems(eCampaignLocationType::NONE);
        if (count > 0) bag[std::string(item)] = count;
        else bag.erase(std::string(item));
    }
    // Searches the dump as plain text, so part of a longer text is found too.
    bool Shows(const std::string& text) { return game.Do("tree").find(text) != std::string::npos; }
    // Counts objects by the end of their path. The slash before and the two spaces after keep
    // names whole: Container/Badge counts neither BadgeCouncil nor the Container/Badge/Badge
    // inside it.
    int Count(const std::string& objects) {
        const std::string tree = game.Do("tree") + "\n";
        int count = 0;
        for (auto at = tree.find("/" + objects + "  "); at != std::string::npos;
             at = tree.find("/" + objects + "  ", at + 1))
            ++count;
        return count;
    }
    // Has a choice of attacks for the first of the party.
    KibboData& EnterAttackEditor() {
        game.Do("over KibboLabState");
        EXPECT_TRUE(game.Reach("KibboLabState"));
        game.Do("tap MainMenu/Select");
        EXPECT_TRUE(game.Reach("KibboLabPartyState"));
        KibboData& kibbo = *PlayerDefs::CurrentParty()[0];
        game.TapText(KibboDefs::Name(kibbo.id).value());
        EXPECT_TRUE(game.Reach("KibboLabAttacksState"));
        return kibbo;
    }

    TestGame game;
};

TEST_F(HubScreens, TheLabKeepsAttacksOnlyWhenThePlayerLeaves) {
    KibboData& kibbo = EnterAttackEditor();
    const auto before = kibbo.attackIDs;
    // Used up on purpose, to see that it is filled again after learning.
    kibbo.attackPPs[1] = 0;

    // Empties the slot in the editor alone; the creature still has its attack.
    game.Do("tap AttackMenu/Attack1");
    game.Step(1.5);
    EXPECT_EQ(kibbo.attackIDs, before);
    // Looks for a choice that the creature doesn't have yet. There must be one, as the search
    // result is read at once.
    const auto isNew = [&](const auto& attack) { return std::ranges::find(before, attack.second) == before.end(); };
    const auto choices = KibboDefs::Attacks(kibbo.id);
    const std::string wanted = std::ranges::find_if(choices, isNew)->second;
    // Scrolled to the top so that the wanted name can be found and tapped.
    App::states->currentState()->ui()->object().GetInChildren<ScrollMenu>()->SnapToTop();
    game.Step(.1);
    game.TapText(AttackDefs::GetData(wanted)->name.value());
    game.Do("key Escape");  // the first time it learns, the second time it leaves
    game.Step(2);
    EXPECT_EQ(TestGame::Current(), "KibboLabAttacksState");
    // A learned attack is written while the screen is still open. An emptied slot, as the next
    // steps show, waits until the player leaves.
    const auto learned = kibbo.attackIDs;
    EXPECT_EQ(learned[0], wanted);
    EXPECT_GT(kibbo.attackPPs[1], 0);

    game.Do("tap AttackMenu/Attack2");
    game.Step(1.5);
    EXPECT_EQ(kibbo.attackIDs, learned);
    game.Do("tap AttackMenu/Back");
    EXPECT_TRUE(game.Reach("KibboLabPartyState"));
    // With the editor closed the emptied slot counts, and the one beside it keeps what was
    // learned.
    EXPECT_EQ(kibbo.attackIDs[1], std::nullopt);
    EXPECT_EQ(kibbo.attackIDs[0], learned[0]);

    game.Do("tap MainMenu/Back");
    EXPECT_TRUE(game.Reach("KibboLabState"));
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("KibbodexState"));
}

TEST_F(HubScreens, NoKibboLeavesTheLabWithoutAttacks) {
    KibboData& kibbo = EnterAttackEditor();
    const auto before = kibbo.attackIDs;
    const std::string kGoOn = "Choose more", kLeave = "Discard";
    // The first round empties the four slots and goes back to the editor. The second finds them
    // still empty and so taps none. Neither answer may change the creature.
    for (const std::string& answer : {kGoOn, kLeave}) {
        for (int slot = 1; slot <= 4; ++slot) {
            if (answer == kGoOn) game.Do("tap AttackMenu/Attack" + std::to_string(slot));
        }
        game.Step(1.5);
        game.Do("tap AttackMenu/Back");
        ASSERT_TRUE(game.Reach("GenericPopupState"));
        EXPECT_EQ(kibbo.attackIDs, before);
        game.TapText(answer);
        ASSERT_TRUE(game.Reach(answer == kGoOn ? "KibboLabAttacksState" : "KibboLabPartyState"));
    }
    EXPECT_EQ(kibbo.attackIDs, before);
    game.Do("tap MainMenu/Back");
    EXPECT_TRUE(game.Reach("KibboLabState"));
}

TEST_F(HubScreens, TheFirstVisitToTheCraftTableMakesAKibboChip) {
    const std::string chip(ItemDefs::kKibboChipID), recipe(RecipeDefs::kCraftFtueRecipeID);
    const auto parts = RecipeDefs::GetCombinationForRecipeID(recipe);
    // Nothing is held beforehand, so the parts counted after the visit must have been given by it.
    for (const auto& part : parts) SetHeld(part, 0);
    SetHeld(chip, 0);
    SaveDataController::Get().player.doesPlayerRequireCraftingFtue = true;

    game.Do("over CraftRecipeState");
    ASSERT_TRUE(game.Reach("CraftRecipeState"));
    EXPECT_TRUE(Shows("Arrow"));
    EXPECT_FALSE(SaveDataController::Get().player.doesPlayerRequireCraftingFtue);
    // One of each, just enough for a single chip.
    for (const auto& part : parts) EXPECT_EQ(Held(part), 1);

    game.TapText("#1: Kibbo Chip");
    game.Do("tap MainMenu/Craft");
    // The second tap must not craft again: once the show is over there is one chip, and the parts
    // are gone.
    game.Do("tap MainMenu/Craft");  // an impatient player
    ASSERT_TRUE(game.Reach("RewardState"));
    game.Step(8);
    EXPECT_EQ(Held(chip), 1);
    for (const auto& part : parts) EXPECT_EQ(Held(part), 0);
    game.Do("tap MainMenu/Continue");
    ASSERT_TRUE(game.Reach("CraftRecipeState"));
    // Back at the table the help doesn't return, and with its parts used up the recipe says what
    // is wrong.
    EXPECT_FALSE(Shows("Arrow"));
    EXPECT_TRUE(Shows("Some parts are missing"));
    EXPECT_EQ(Held(chip), 1);

    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("KibbodexState"));
}

TEST_F(HubScreens, AFullBagCraftsNoMore) {
    const std::string chip(ItemDefs::kKibboChipID);
    // Parts for three more chips, so that the limit is the one thing in the way.
    for (const auto& part : RecipeDefs::GetCombinationForRecipeID(RecipeDefs::kCraftFtueRecipeID)) SetHeld(part, 3);
    SetHeld(chip, ItemDefs::BagLimit(chip));
    game.Do("over CraftRecipeState");
    ASSERT_TRUE(game.Reach("CraftRecipeState"));
    game.TapText("#1: Kibbo Chip");
    EXPECT_TRUE(Shows("You can't carry more"));
    game.Do("tap MainMenu/Craft");
    // Gives RewardState time to appear, in case crafting had begun after all.
    game.Step(2);
    EXPECT_EQ(TestGame::Current(), "CraftRecipeState");
}

TEST_F(HubScreens, PostwickCarriesThePlayerHome) {
    SharedStatInfo::worldInfo = std::make_shared<WorldInfo>();
    // A world away from home, so that the arrival proves a journey.
    SharedStatInfo::worldInfo->worldID = WorldDefs::GetRandomSegmentedWorldID({}).value();
    // Has to be a reference: BagInfo gets a pointer to it, and Held must see the use in the same
    // bag.
    auto& bag = PlayerDefs::CurrentItems(eCampaignLocationType::NONE);
    bag = {{std::string(ItemDefs::kPostwickID), 2}};
    SharedStatInfo::bagInfo = std::make_shared<BagInfo>(BagInfo{.items = &bag, .fromState = eBagFromState::WORLD});
    game.Do("open BagState");
    ASSERT_TRUE(game.Reach("BagState"));
    game.TapText(ItemDefs::Name(ItemDefs::kPostwickID).value());
    game.Do("tap MainMenu/Use");
    ASSERT_TRUE(game.Reach("PostwickState"));
    // One of the two is gone as soon as the journey shows, before the tap that ends it.
    EXPECT_EQ(Held(ItemDefs::kPostwickID), 1);
    game.Step(1);
    game.Do("tap 500 500");
    ASSERT_TRUE(game.Reach("WorldState"));
    EXPECT_EQ(SharedStatInfo::worldInfo->worldID, WorldDefs::kZenholdID);
    EXPECT_EQ(SharedStatInfo::worldInfo->entranceID, WorldDefs::kPostwickEntrance);
}

TEST_F(HubScreens, TheHintAtPostwickLetsAPlayerGoWhoIsQuicker) {
    // Moments close together, as the hint takes over soon after the bag opens. A fresh
    // TutorialInfo makes it due again in each round.
    for (const double seconds : {.75, .8, .85, .9}) {
        SharedStatInfo::tutorialInfo = std::make_shared<TutorialInfo>();
        SharedStatInfo::tutorialInfo->hasStartedExitDimensionFtue = true;
        App::states->OpenAbove("BagState");
        ASSERT_TRUE(game.Reach("BagState"));
        game.Step(seconds);
        game.Do("key Escape");
        ASSERT_TRUE(game.Reach("KibbodexState")) << seconds;
    }
}

// It selects him by itself, while keys may stand at the button that uses what was selected before.
TEST_F(HubScreens, TheHintAtPostwickSendsNobodyHomeWhoTapsOn) {
    SharedStatInfo::worldInfo = std::make_shared<WorldInfo>();
    SharedStatInfo::worldInfo->worldID = WorldDefs::GetRandomSegmentedWorldID({}).value();
    SharedStatInfo::tutorialInfo = std::make_shared<TutorialInfo>();
    SharedStatInfo::tutorialInfo->hasStartedExitDimensionFtue = true;
    auto& bag = PlayerDefs::CurrentItems(eCampaignLocationType::NONE);
    // There is no Postwick yet, so the 1 at the end is the one that the hint brought. Had a key
    // press used it, 0 would be left.
    bag = {{"ItemSerum", 1}};
    SharedStatInfo::bagInfo = std::make_shared<BagInfo>(BagInfo{.items = &bag, .fromState = eBagFromState::WORLD});
    App::states->OpenAbove("BagState");
    ASSERT_TRUE(game.Reach("BagState"));
    // The presses come after about .2, .4 and 2.4 seconds, so they fall into different stages of
    // the hint.
    for (const double seconds : {.2, .2, 2.}) {
        game.Step(seconds);
        game.Do("key Space");
    }
    game.Step(1);
    EXPECT_EQ(Held(ItemDefs::kPostwickID), 1);
}

// The world left behind is gone by then, and would be made anew.
TEST_F(HubScreens, AGameEndedOnTheWayHomeGoesOnAtHome) {
    // Stores a place as if the game had ended there, then goes on with the campaign. Home is
    // expected whichever world was stored.
    const auto goOn = [&](const char* world = "Meadow") {
        PlayerDefs::SetNormalWorldLocation(world, "SegmentedWorldPortal");
        game.Do("campaign");
        ASSERT_TRUE(game.Reach("WorldState"));
        EXPECT_EQ(SharedStatInfo::worldInfo->worldID, WorldDefs::kZenholdID);
    };
    // A party in good health arrives at the portal.
    goOn();
    EXPECT_EQ(SharedStatInfo::worldInfo->entranceID, WorldDefs::kZenholdPortalEntranceID);
    // A beaten party arrives at the healing center, even if Zenhold was the stored world. It is
    // healed in the first round, so its health is taken away again for the second.
    for (const char* world : {"Meadow", "Zenhold"}) {
        for (const auto& kibbo : PlayerDefs::CurrentParty()) kibbo->SetHP(0);
        goOn(world);
        EXPECT_EQ(SharedStatInfo::worldInfo->entranceID, WorldDefs::kZenholdHealingCenterEntranceID);
        // Taps through what is said there, a second apart. A share of 1 is full health.
        for (int tap = 0; tap < 10; ++tap) game.Do("tap 960 500"), game.Step(1);
        EXPECT_EQ(PlayerDefs::RemainingPartyHealthPercentage(), 1) << "somebody there looks after those who lost";
    }
}

TEST_F(HubScreens, BadgesAndTrophiesHaveTheirPlaces) {
    struct Case {
        int badges, gymPlaces, trophies, shelves;
    };
    auto& profile = SaveDataController::Get().player;
    // Places for badges go in sixes from 18 to 102: 19 badges need 24, and 200 stop at 102. A
    // shelf takes four trophies, so 4 need one, 5 need two and 11 need three; without trophies one
    // shelf remains.
    for (const auto& [badges, gymPlaces, trophies, shelves] :
         {Case{0, 18, 0, 1}, {19, 24, 4, 1}, {200, 102, 5, 2}, {7, 18, 11, 3}}) {
        profile.badges.assign(static_cast<std::size_t>(badges), 2);
        profile.trophies.assign(static_cast<std::size_t>(trophies), "TournamentDeskCup");
        game.Do("over BadgeCollectionState");
        ASSERT_TRUE(game.Reach("BadgeCollectionState"));
        EXPECT_EQ(Count("BadgeCouncil"), 6);
        EXPECT_EQ(Count("Container/Badge"), gymPlaces);
        EXPECT_EQ(Count("Container/Badge/Badge"), std::min(badges, gymPlaces));
        // The number is the true one, 200 even where 102 are on show. The quotation marks keep 7
        // from being found in 17.
        EXPECT_TRUE(Shows('"' + std::to_string(badges) + '"'));

        game.Do("tap MainMenu/Trophies");
        ASSERT_TRUE(game.Reach("TrophyCollectionState"));
        EXPECT_EQ(Count("Shelf"), shelves);
        EXPECT_EQ(Count("Trophy"), trophies);
        // With no trophies there is nothing to tap.
        if (trophies > 0) {
            game.Do("tap Container/Trophy");
            game.Step(.5);
            EXPECT_TRUE(Shows(". All yours."));
        }
        game.Do("key Escape");
        ASSERT_TRUE(game.Reach("BadgeCollectionState"));
        game.Do("tap MainMenu/Back");
        ASSERT_TRUE(game.Reach("KibbodexState"));
    }
}

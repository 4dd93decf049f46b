/*
 * Plays the campaign in simulated time, from the opening through worlds, talks and battles to the
 * ending, and checks what is shown, counted and saved. Most tests enter a place, which also closes
 * its first dialogues, then start a meeting directly on the world's controller and settle any
 * battle by writing its outcome into the shared battleInfo. World, battle and profile live in
 * shared state, so a test can set up a situation without playing up to it. The tests about
 * quitting build a second game on the same folder instead. The last one checks a plain calculation
 * and needs no game.
 */
#include <set>

#include "app/SharedStatInfo.h"
#include "campaign/battle/BattleState.h"
#include "campaign/battle/BattleTutorialUI.h"
#include "campaign/world/WorldController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "campaign/world/nodes/KibboNode.h"
#include "campaign/world/nodes/PortalNode.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/InteractionDefs.h"
#include "content/ItemDefs.h"
#include "content/StoryDefs.h"
#include "content/WorldDefs.h"
#include "engine/core/Engine.h"
#include "engine/world/SpriteRenderer.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"
#include "tools/monkey/Player.h"
#include "world/hud/HudKeys.h"
#include "world/hud/NavigationUI.h"

// Passes a whole story at once. The opening needs it twice, before its battle and after.
static constexpr const char* kSkip = "tap 1740 98";

// Plays the campaign with battles whose end the test decides.
class Campaign : public testing::Test {
protected:
    // Looked up at each call. WorldState must exist, as the pointer isn't checked.
    static WorldState& World() { return *App::states->Get<WorldState>(); }
    static std::string WorldID() { return SharedStatInfo::worldInfo->worldID; }

    void EnterTutorial() { Enter("Tutorial:SegmentedWorldPortal"); }
    // An ASSERT in a helper like this leaves just the helper, and the test goes on after it.
    void Enter(const std::string& place) {
        game.Do("campaign " + place);
        ASSERT_TRUE(game.Reach("WorldState"));
        game.Step(2);
        CloseDialogues();
    }
    void CloseDialogues() {
        // The limit keeps a dialogue that won't end from hanging the test; the check below reports
        // it. Questions are answered with their first choice, so this can also start what they ask
        // about, such as healing.
        for (int page = 0; page < 20 && World().worldUI()->IsDialogueActive(); ++page) {
            game.Do("key Space");
            game.Do("tap 820 648");  // the first answer to a question
            game.Step(1);
        }
        EXPECT_FALSE(World().worldUI()->IsDialogueActive());
    }
    // Somebody of the world whom the player hasn't got with them.
    template <class Who>
    Who* Find(const std::string& id = "") {
        // An empty id matches anybody. The result is null if there is none, and it is a plain
        // pointer: whoever may vanish belongs in a Ref.
        for (Who* node : Engine::Get().FindAll<Who>()) {
            if (!node->aiFollowModule && node->data() && (id.empty() || node->data()->id == id)) return node;
        }
        return nullptr;
    }
    // One who waits on the way, not in the gym.
    static TrainerNode* FindTrainer() {
        const auto trainers = Engine::Get().FindAll<TrainerNode>();
        // Reads the type of each trainer in turn, so each needs its trainerData.
        const auto typeOf = [](const TrainerNode* trainer) { return trainer->trainerData()->type; };
        const auto found = std::ranges::find(trainers, eTrainerType::DEFAULT, typeOf);
        return found == trainers.end() ? nullptr : *found;
    }
    // Starts the meeting without walking there. With isSeen the trainer has spotted the player and
    // comes over, which takes time to step through.
    void Meet(AdvancedNode& node, bool isSeen = false) {
        World().controller()->PlayerInteractStartEvent(World().controller()->player(), &node, isSeen);
    }
    // Doesn't mark a trainer as beaten; tests that want that set isDefeated themselves before they
    // call it.
    void EndBattle(eBattleOutcomeType outcome) {
        ASSERT_TRUE(game.Reach("BattleState"));
        game.Step(.5);
        // Written before the battle is told that it is over and before the world comes back, as
        // both act on the outcome.
        SharedStatInfo::battleInfo->outcomeType = outcome;
        App::states->Get<BattleState>()->BattleFinishedEvent();
        App::states->SetBack(nullptr, nullptr, eStateAction::DEACTIVATE_CURRENT);
        game.Step(1);
    }

    TestGame game;
};

TEST_F(Campaign, WalksOnBothLegs) {
    EnterTutorial();
    PlayerNode& player = *World().controller()->player();
    player.Start(player.ForceMoveInDirectionFor(eDirection::DOWN, 4));
    // Holds each picture once however many frames show it. Over three quarters of a second, a walk
    // on one leg would give fewer than four.
    std::set<const Sprite*> steps;
    for (int frame = 0; frame < 45; ++frame) {
        game.Step(1 / 60.0);
        steps.insert(player.object().Find("Sprite")->Get<SpriteRenderer>()->sprite.get());
    }
    EXPECT_EQ(steps.size(), 4u);
}

TEST_F(Campaign, TheOpeningLeadsThroughABattleIntoTheTutorial) {
    game.Do("campaign");
    ASSERT_TRUE(game.Reach("StoryState"));
    game.Step(5);
    game.Do(kSkip);
    // The story goes on after a defeat, too.
    EndBattle(eBattleOutcomeType::PLAYER_LOST);
    EXPECT_EQ(game.Current(), "StoryState");
    game.Do(kSkip);
    EXPECT_TRUE(game.Reach("WorldState"));
    EXPECT_EQ(WorldID(), "Tutorial");
    EXPECT_TRUE(PlayerDefs::GetStorySeen(StoryDefs::kIDGarageIntro));
    EXPECT_FALSE(SharedStatInfo::battleInfo);
}

TEST_F(Campaign, ACaughtKibboLeavesTheWorldAndItsBattleIsOver) {
    EnterTutorial();
    // A Ref becomes empty when its node is destroyed, which is how the check below sees that the
    // Kibbo has left.
    Ref<KibboNode> kibbo = Find<KibboNode>("KibboBaby");
    ASSERT_TRUE(kibbo);
    Meet(*kibbo);
    EndBattle(eBattleOutcomeType::WILD_KIBBO_CAUGHT);
    EXPECT_FALSE(kibbo);
    EXPECT_FALSE(SharedStatInfo::battleInfo);
    EXPECT_FALSE(World().IsBusy());
}

TEST_F(Campaign, ATrainerCountsOnceHoweverOftenTheWorldComesBack) {
    EnterTutorial();
    TrainerNode* trainer = Find<TrainerNode>("TrainerTutorial");
    ASSERT_TRUE(trainer);
    const int before = World().controller()->trainersRemainingCount;
    Meet(*trainer, true);
    game.Step(12);  // comes from the other end of the world
    CloseDialogues();
    // Set while the battle is open, so the world finds the trainer beaten when it comes back.
    trainer->trainerData()->isDefeated = true;
    EndBattle(eBattleOutcomeType::PLAYER_WON);
    EXPECT_EQ(World().controller()->trainersRemainingCount, before - 1);

    // A popup over the trainer's last words.
    App::states->OpenPopup("GenericPopupState");
    game.Step(1);
    App::states->ClosePopup();
    game.Step(1);
    // With 5 trainers before, it is 4 after the battle and must still be 4 when the world returns
    // from below the popup.
    EXPECT_EQ(World().controller()->trainersRemainingCount, before - 1);
    CloseDialogues();
    game.Step(3);
    // The battle's data is kept while the trainer still speaks and walks, and is gone after that.
    EXPECT_FALSE(SharedStatInfo::battleInfo);
}

// Whoever doesn't wait until a beaten trainer is home again begins another battle meanwhile, and that one counts, too.
TEST_F(Campaign, ATrainerOnTheWayHomeEndsNoOtherBattle) {
    game.Do("sample");
    PlayerSaveData& profile = App::saveData->player;
    profile.hasPlayerCompletedSPFtue = profile.hasPlayerCompletedFastShoesFtue = true;
    // Of these three hints just the one about leaving the world is still open, so neither of the
    // others can be the dialogue at the end.
    profile.hasPlayerCompletedExitDimensionFtue = false;
    for (const auto& kibbo : PlayerDefs::CurrentParty()) kibbo->SetHP(1);
    Enter("Meadow:SegmentedWorldPortal");
    TrainerNode* trainer = FindTrainer();
    KibboNode* wild = nullptr;
    // Followers and those with a spokesman are left out; of the rest the last one is taken.
    for (KibboNode* one : Engine::Get().FindAll<KibboNode>())
        if (!one->aiFollowModule && !one->spokesman) wild = one;
    ASSERT_TRUE(trainer && wild);
    Meet(*trainer, true);
    game.Step(12);
    CloseDialogues();
    trainer->trainerData()->isDefeated = true;
    EndBattle(eBattleOutcomeType::PLAYER_WON);
    CloseDialogues();
    // The second battle has to begin while the trainer is still walking, or the test would show
    // nothing.
    EXPECT_TRUE(trainer->IsMoving());
    Meet(*wild);
    ASSERT_TRUE(game.Reach("BattleState"));
    // Long enough for the trainer to get home. Arriving ends the trainer's own battle, and must
    // leave the data of the one now running alone.
    game.Step(12);
    EXPECT_FALSE(trainer->IsMoving());
    ASSERT_TRUE(SharedStatInfo::battleInfo);
    EXPECT_FALSE(PlayerDefs::IsShowingExitDimensionFtue()) << "nobody is in the world to read it";
    // Only back in the world may the hint appear.
    game.Do("tap MainMenu/Run");
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    game.Do("tap GenericPopup/Box/Buttons");
    ASSERT_TRUE(game.Reach("WorldState"));
    EXPECT_TRUE(World().worldUI()->IsDialogueActive()) << "the hint that one may leave the world";
}

// The player is led a step back from whom they ran from.
TEST_F(Campaign, AMenuInTheMiddleOfALedStepLeavesThePlayerFree) {
    game.Do("sample");
    Enter("Meadow:SegmentedWorldPortal");
    TrainerNode* trainer = FindTrainer();
    ASSERT_TRUE(trainer);
    Meet(*trainer, false);
    game.Step(4);
    CloseDialogues();
    // Being in the trainer's sight is what makes the game lead the player away after running.
    trainer->SetDirection(trainer->setUpDirection);  // from where they have seen the player
    EndBattle(eBattleOutcomeType::PLAYER_RAN);
    const PlayerNode& player = *World().controller()->player();
    // Stops at the first frame of the led step, so that hiding the world below falls into the
    // middle of it.
    for (int frame = 0; frame < 60 && !player.isForcedWalking; ++frame) game.Step(Driver::kFrame);
    ASSERT_TRUE(player.isForcedWalking);
    World().ShowWorld(false);  // as below the party
    game.Step(1);
    World().ShowWorld(true);
    game.Step(1);
    // Input was taken away for the led step. As the step was cut short, coming back has to return
    // it.
    EXPECT_TRUE(player.IsInputEnabled());
    EXPECT_FALSE(player.isForcedWalking);
}

// Who runs from one trainer may step into the sight of the next, and mustn't walk off while that one comes.
TEST_F(Campaign, ThePadStaysAwayWhileTheNextTrainerComes) {
    game.Do("sample");
    Enter("Meadow:SegmentedWorldPortal");
    TrainerNode* first = FindTrainer();
    // A second trainer on the way, needed besides the first for one to follow on the other.
    TrainerNode* next = nullptr;
    for (TrainerNode* one : Engine::Get().FindAll<TrainerNode>())
        if (one != first && one->trainerData()->type == eTrainerType::DEFAULT) next = one;
    ASSERT_TRUE(first && next);
    Meet(*first);
    game.Step(4);
    CloseDialogues();
    EndBattle(eBattleOutcomeType::PLAYER_RAN);
    // The pad must not be back yet when the next trainer takes over.
    ASSERT_FALSE(World().worldUI()->isTweenedIn);
    Meet(*next, true);
    // Checked in each frame, since a pad that shows for a moment is enough to walk off. The loop
    // has no limit: it ends with the dialogue, or with a failed check once the world is idle or
    // the pad is in.
    while (!World().worldUI()->IsDialogueActive()) {
        ASSERT_TRUE(World().IsBusy());
        ASSERT_FALSE(World().worldUI()->isTweenedIn);
        game.Step(Driver::kFrame);
    }
    CloseDialogues();
    EndBattle(eBattleOutcomeType::PLAYER_RAN);
    game.Step(12);
    // After the second escape nobody else comes, and the pad has to return.
    EXPECT_TRUE(World().worldUI()->isTweenedIn);
}

// A hint that nobody has read to its end comes again.
TEST_F(Campaign, AHintStaysUntilItIsRead) {
    EnterTutorial();
    // Searches anew at each call, so it gives null as soon as the hint has left the world.
    const auto hint = [this] { return Find<AdvancedNode>("DialogueIDTutorialItemSee"); };
    ASSERT_TRUE(hint());
    Meet(*hint());
    game.Step(1);
    EXPECT_TRUE(World().worldUI()->IsDialogueActive());
    // Showing the text isn't enough to remove the hint; closing it is.
    EXPECT_TRUE(hint());
    CloseDialogues();
    game.Step(.5);
    EXPECT_FALSE(hint());
}

// The lesson is about the Kibbo that can be caught on the way.
TEST_F(Campaign, TheTrainerTeachesNothingToWhoCaughtNothing) {
    EnterTutorial();
    TrainerNode* trainer = Find<TrainerNode>("TrainerTutorial");
    ASSERT_TRUE(trainer);
    World().controller()->player()->InteractStartEvent(trainer, false);
    bool isTaught = false;
    // The player goes on by itself until the reward. The condition is asked along the way, so it
    // also notes whether a tip was ever seen in between.
    EXPECT_TRUE(Player(game.driver()).PlayUntil([&] {
        isTaught |= game.Do("tree").find("Battle/Container/Tip") != std::string::npos;
        return game.Current() == "RewardState";
    }));
    EXPECT_FALSE(isTaught);
}

// Whoever has been beaten only chats.
TEST_F(Campaign, ALessonBelongsToItsOwnBattle) {
    const auto isLesson = [this] {
        // EXPECT, because an ASSERT can't be used in a lambda that returns a value. The type of
        // the battle's UI then tells a lesson from a plain battle.
        EXPECT_TRUE(game.Reach("BattleState"));
        return dynamic_cast<BattleTutorialUI*>(App::states->currentState()->ui()) != nullptr;
    };
    EnterTutorial();
    TrainerNode* trainer = Find<TrainerNode>("TrainerTutorial");
    ASSERT_TRUE(trainer);
    const auto talk = [&] {
        World().controller()->player()->InteractStartEvent(trainer, false);
        game.Step(3);
        CloseDialogues();
    };
    // The first talk leads into the lesson. The same talk after the defeat must leave the player
    // in the world.
    talk();
    EXPECT_TRUE(isLesson());
    trainer->trainerData()->isDefeated = true;
    EndBattle(eBattleOutcomeType::PLAYER_WON);
    CloseDialogues();
    game.Step(3);
    talk();
    EXPECT_EQ(game.Current(), "WorldState");

    // Drops the kept world, so the Meadow is entered afresh and not with what the Tutorial left
    // behind.
    SaveDataController::Get().Delete(eSaveDataType::SEGMENTED_WORLD);
    Enter("Meadow:SegmentedWorldPortal");
    ASSERT_EQ(WorldID(), "Meadow");
    KibboNode* wild = Find<KibboNode>();
    ASSERT_TRUE(wild);
    Meet(*wild);
    // The lesson must not stick to the next battle, which is against somebody else.
    EXPECT_FALSE(isLesson());
}

TEST_F(Campaign, ATrainerIsSavedAtTheOwnPost) {
    EnterTutorial();
    TrainerNode* trainer = Find<TrainerNode>("TrainerTutorial");
    ASSERT_TRUE(trainer);
    // A copy of where the trainer stands before leaving to meet the player.
    const glm::vec3 post = trainer->object().transform().localPosition();
    Meet(*trainer, true);
    game.Step(12);
    // Makes sure that the trainer really is away; otherwise the saved place would prove nothing.
    ASSERT_GT(glm::distance(post, trainer->object().transform().localPosition()), 1);
    World().SaveCurrentSegmentedWorld();
    game.Step(.1);
    for (const auto& segment : SaveDataController::Get().segmentedWorld.segments) {
        for (const auto& node : segment.nonBasicNodeDatas) {
            if (node.data && node.data->id == "TrainerTutorial") EXPECT_EQ(node.position, post);
        }
    }
}

TEST_F(Campaign, ABeatenNewcomerBeginsTheTutorialAgain) {
    EnterTutorial();
    // The usual state after a defeat: nobody in the party can fight, and the player is to be
    // revived in the hub's healing center.
    for (const auto& kibbo : PlayerDefs::CurrentParty()) kibbo->SetHP(0);
    SharedStatInfo::worldInfo->worldID = "Zenhold";
    SharedStatInfo::worldInfo->entranceID = "ZenholdHealingCenter";
    SharedStatInfo::worldInfo->isRevive = true;
    App::states->ChangeTo("WorldState");
    game.Step(1);
    ASSERT_TRUE(game.Reach("WorldState"));
    // With the Tutorial unfinished the game overrides the hub asked for above, yet the party is
    // healed all the same.
    EXPECT_EQ(WorldID(), "Tutorial");
    EXPECT_EQ(PlayerDefs::GetPartyHPToRegain(), 0);
}

// Whoever stands in the hub can be talked to, and lets the player go again.
TEST_F(Campaign, EverybodyInTheHubAnswers) {
    Enter("Zenhold:ZenholdPortal");
    // Refs, because a meeting may remove somebody from the world while the list is being worked
    // through.
    std::vector<Ref<AdvancedNode>> nodes;
    for (AdvancedNode* node : Engine::Get().FindAll<AdvancedNode>()) {
        const std::string type = node->data() ? InteractionDefs::InteractionType(node->data()->id) : "";
        const bool isSomebody = node != World().controller()->player() && !node->aiFollowModule && node->data();
        // Transitions are left out, as they would lead away from the hub.
        if (isSomebody && type != "WorldTransition" && type != "StoryTransition") nodes.emplace_back(node);
    }
    // Keeps the test from passing with an empty list.
    EXPECT_GT(nodes.size(), 8u);
    for (const auto& node : nodes) {
        // Copied before the meeting, for the messages below.
        const std::string id = node->data()->id;
        Meet(*node);
        game.Step(1);
        CloseDialogues();
        // An answer can bring further text or open a screen, so dialogues are closed again and any
        // other screen is left before the check.
        game.Step(3);
        CloseDialogues();
        if (game.Current() != "WorldState") App::states->SetBack(nullptr, nullptr, eStateAction::DEACTIVATE_CURRENT);
        game.Step(1);
        CloseDialogues();
        EXPECT_EQ(game.Current(), "WorldState") << id;
        EXPECT_FALSE(World().IsBusy()) << id;
    }
}

TEST_F(Campaign, KeysFindAQuestionsFirstAnswerMarkedButNoTextThatOnlyGoesOn) {
    Enter("Zenhold:ZenholdHealingCenter");
    const auto isMarked = [&](const std::string& button) {
        // The two spaces belong to the match: the name alone isn't enough to count as marked.
        return game.Do("tree " + button + "/KeyFrame").find("KeyFrame  ") != std::string::npos;
    };
    // A text without a question. Arrow keys must not mark its button, since there is nothing to
    // choose.
    World().worldUI()->DisplayDialogueAction("Found: a stone");
    for (const char* key : {"key Up", "key Down"}) game.Do(key);
    game.Step(2);
    EXPECT_FALSE(isMarked("ActionBox/ContinueBtn"));
    CloseDialogues();
    game.Do("key Up 2");  // to the healer's
    game.Do("key Space");
    game.Step(2);
    EXPECT_TRUE(isMarked("ContinueChoice"));
}

TEST_F(Campaign, EnterTalksAndElseTurnsToTheButtons) {
    Enter("Zenhold:ZenholdHealingCenter");
    game.Do("key Up 2");  // to the healer's
    game.Do("key Return");
    game.Step(2);
    // With the healer in front, the key speaks to her instead of going over to the buttons.
    EXPECT_FALSE(HudKeys::AreForButtons());
    EXPECT_TRUE(World().worldUI()->IsDialogueActive());
    CloseDialogues();
    // Away from her nobody is in reach, so the same key turns to the buttons.
    game.Do("key Down 1");
    game.Do("key Return");
    EXPECT_TRUE(HudKeys::AreForButtons());
    EXPECT_FALSE(World().worldUI()->IsDialogueActive());
}

TEST_F(Campaign, NobodyIsSpokenToWhileTheButtonIsAway) {
    Enter("Zenhold:ZenholdHealingCenter");
    game.Do("key Up 2");  // to the healer's
    game.Do("key Space");
    game.Step(2);
    ASSERT_TRUE(World().worldUI()->IsDialogueActive());
    // Agrees to be healed. The four presses that follow fall into the next .4 seconds, while she
    // is at it.
    game.Do("tap 820 648");
    for (int press = 0; press < 4; ++press) {
        game.Step(.1);
        game.Do("key Space");
        EXPECT_FALSE(World().worldUI()->IsDialogueActive()) << "she is healing already";
    }
}

// Whoever stops playing while a giver says thanks has the item or the reward, not neither.
TEST_F(Campaign, AQuestTakesItsItemWhenItPays) {
    Enter("Zenhold:ZenholdHealingCenter");
    auto* giver = Find<QuestGiverNode>("QuestPeaches");
    ASSERT_TRUE(giver);
    Meet(*giver);
    game.Step(1);
    CloseDialogues();
    ASSERT_TRUE(game.Reach("BagState"));
    // The item is given and selected directly, as if the player had picked it, and going back
    // hands the choice to the giver.
    PlayerDefs::playerItems()["ItemTinCan"] = 1;
    SharedStatInfo::bagInfo->selectedID = "ItemTinCan";
    App::states->GoBack();
    ASSERT_TRUE(game.Reach("WorldState"));
    ASSERT_TRUE(World().worldUI()->IsDialogueActive());
    // While the thanks are on screen nothing is settled yet: the item is still there and the quest
    // still open.
    EXPECT_TRUE(PlayerDefs::playerItems().contains("ItemTinCan"));
    EXPECT_FALSE(PlayerDefs::IsQuestComplete("QuestPeaches"));

    CloseDialogues();
    EXPECT_TRUE(game.Reach("RewardState"));
    // Item and quest change together once the thanks are closed, so quitting at either moment
    // leaves one of the two.
    EXPECT_FALSE(PlayerDefs::playerItems().contains("ItemTinCan"));
    EXPECT_TRUE(PlayerDefs::IsQuestComplete("QuestPeaches"));
}

TEST_F(Campaign, ThePortalLeadsToAGeneratedWorldThatIsKept) {
    Enter("Zenhold:ZenholdHealingCenter");
    PortalNode* portal = Find<PortalNode>("ZenholdPortal");
    ASSERT_TRUE(portal);
    Meet(*portal);
    game.Step(1);
    ASSERT_TRUE(game.Reach("WorldState"));
    game.Step(1);
    EXPECT_TRUE(WorldDefs::IsSegmented(WorldID())) << WorldID();
    // The new world is in the save data already, not just on screen.
    EXPECT_EQ(App::saveData->segmentedWorld.worldID, WorldID());
}

TEST_F(Campaign, AWorldWithThingsLeftToDoIsntClosedWithoutAsking) {
    game.Do("career 2");
    game.Do("campaign Meadow:SegmentedWorldPortal");
    ASSERT_TRUE(game.Reach("WorldState"));
    game.Step(4);
    CloseDialogues();
    // With no leader left, what the portal still asks about are the crates and trainers that
    // remain.
    World().controller()->gymLeadersRemainingCount = 0;
    World().controller()->RefreshGymLeaderDefeated();
    game.Step(1);
    PortalNode* portal = Find<PortalNode>("SegmentedWorldPortal");
    ASSERT_TRUE(portal);
    Meet(*portal);
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    game.Do("key Escape");
    game.Step(1);
    EXPECT_EQ(WorldID(), "Meadow");
    // Now nothing is left, so the same portal leads to the hub without a question.
    World().controller()->itemCratesRemainingCount = World().controller()->trainersRemainingCount = 0;
    Meet(*portal);
    game.Step(1);
    EXPECT_EQ(WorldID(), "Zenhold");
}

TEST(CampaignWay, IsKeptWithoutAnythingElseToSaveAndSoIsWhatLiesThere) {
    const TemporaryFolder folder;
    // Optional, so the test can destroy the game and start another on the same folder, as after
    // quitting.
    std::optional<TestGame> game(folder);
    game->Do("sample");
    game->Do("campaign Cave:SegmentedWorldPortal");
    // Looks the world up at each call, since each new game has its own.
    const auto world = [] { return App::states->Get<WorldState>()->controller(); };
    const auto feet = [&] { return world()->player()->moveModule->coord; };
    ASSERT_TRUE(game->Reach("WorldState"));
    game->Step(5);
    game->Do("key Space");  // a hint
    game->Step(1);
    const Coord entrance = feet();
    for (const char* end : {"step .5", "key Left .1"}) {  // standing and in the middle of a step
        game->Do("key Up 1");
        game->Do("key Right 1");
        game->Do(end);
        const Coord there = feet();
        EXPECT_NE(there, entrance);
        // The test asks for no save before this: where the player stands has to be kept by the
        // walking itself.
        game.reset();
        game.emplace(folder);
        game->Do("campaign");
        ASSERT_TRUE(game->Reach("WorldState"));
        game->Step(1);
        EXPECT_EQ(feet(), there) << end;
    }
    const auto nodes = Engine::Get().FindAll<AdvancedNode>();
    // Finds the first item lying in the world, comparing each node's type.
    const auto find = std::ranges::find(nodes, eNodeType::ITEM, &AdvancedNode::type);
    ASSERT_NE(find, nodes.end());
    const std::string id = (*find)->data()->id;
    const auto owned = [&] { return ItemDefs::ItemsIndividualCount(id, eCampaignLocationType::NONE); };
    const int before = owned();
    world()->PlayerInteractStartEvent(world()->player(), *find, false);
    // Quits right after the item is taken, without a single step in between. It must be in the new
    // game's bag nevertheless.
    game.reset();
    game.emplace(folder);
    EXPECT_EQ(owned(), before + 1);
}

// The player may still be taking a step when a question covers the world.
TEST_F(Campaign, NobodyBeginsAnythingBelowAQuestion) {
    game.Do("career 6");
    game.Do("campaign Beach:SegmentedWorldPortal");
    ASSERT_TRUE(game.Reach("WorldState"));
    game.Step(4);
    CloseDialogues();
    game.Step(2);
    TrainerNode* trainer = Find<TrainerNode>();
    ASSERT_TRUE(trainer);
    World().worldUI()->PortalDevicePressedEvent();
    // One meeting comes after the question was asked for but before it is reached, the other once
    // it is there. Both must come to nothing.
    Meet(*trainer);
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    Meet(*trainer);
    game.Step(5);
    EXPECT_FALSE(World().IsBusy());
    EXPECT_FALSE(World().worldUI()->IsDialogueActive());
    game.Do("key Escape");
    game.Step(2);
    EXPECT_EQ(game.Current(), "WorldState");
    // The same meeting works once the question is gone, so it was the question that held the
    // others back.
    Meet(*trainer);
    EXPECT_TRUE(World().IsBusy());
}

// Nor does a link lead out of a world where something is left to do.
TEST_F(Campaign, NobodyLeavesUnfinishedGoalsBehindByTappingOn) {
    game.Do("career 6");
    Enter("Beach:SegmentedWorldPortal");
    // The link names the hub as its destination. Returning from the screen it opens must still
    // lead to the Beach.
    game.Do("link glimora://mail/?GoTo=KibbodexState&WorldLocation=Zenhold&WorldEntrance=ZenholdPortal");
    ASSERT_TRUE(game.Reach("KibbodexState"));
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("WorldState"));
    WorldController& left = *World().controller();
    // Each round ends by clearing one goal: all three are open in the first, trainers and crates
    // in the second, just crates in the third. So each is shown to hold the player back.
    for (int* goals : {&left.gymLeadersRemainingCount, &left.trainersRemainingCount, &left.itemCratesRemainingCount}) {
        ASSERT_EQ(WorldID(), "Beach");
        World().worldUI()->PortalDevicePressedEvent();
        ASSERT_TRUE(game.Reach("GenericPopupState"));
        // Tapping on through the question must take the answer that stays.
        for (int press = 0; press < 3; ++press) {
            game.Do("key Space");
            game.Step(1);
        }
        EXPECT_EQ(game.Current(), "WorldState");
        *goals = 0;
    }
    ASSERT_EQ(WorldID(), "Beach");
    World().worldUI()->PortalDevicePressedEvent();
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    game.Do("key Space");  // the first one only shows where one is
    game.Do("key Space");
    game.Step(3);
    EXPECT_EQ(WorldID(), "Zenhold") << "nothing is left to do";
}

TEST_F(Campaign, TheWorldIsSeenBehindThePauseMenuAlsoAfterALookElsewhere) {
    game.Do("sample");
    Enter("Zenhold:ZenholdPortal");
    // The player's object stands for the whole world here, as it is hidden and shown along with
    // it.
    const auto isSeen = [] { return World().controller()->player()->object().isActive(); };
    World().worldUI()->PausePressedEvent();
    ASSERT_TRUE(game.Reach("PauseState"));
    EXPECT_TRUE(isSeen());
    game.Do("tap SettingsBtn");
    ASSERT_TRUE(game.Reach("SettingsState"));
    EXPECT_FALSE(isSeen()) << "it would be drawn for nobody";
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("PauseState"));
    // Returning to the pause menu has to show the world again, although the menu and not the world
    // is what became current.
    EXPECT_TRUE(isSeen());
}

TEST_F(Campaign, EveryStoryOfTheCouncilEndsInTheHub) {
    // One game runs through all four in order, so what a story leaves behind is there for the
    // next.
    for (const std::string story :
         {"CouncilChambersIntro", "CouncilChambers", "CouncilChambersFinalBattle", "CouncilChambersComplete"}) {
        game.Do("campaign " + story);
        ASSERT_TRUE(game.Reach("StoryState")) << story;
        EXPECT_EQ(SharedStatInfo::storyIDToLoad, story);
        for (int page = 0; page < 100 && game.Current() != "WorldState"; ++page) {
            // Some stories contain a battle, which is won at once so the pages can go on. The
            // limit of 100 ends the loop if the hub isn't reached.
            if (game.Current() == "BattleState") EndBattle(eBattleOutcomeType::PLAYER_WON);
            game.Do("key Space");
            game.Step(1);
        }
        ASSERT_TRUE(game.Reach("WorldState")) << story;
        EXPECT_EQ(WorldID(), "Zenhold") << story;
        EXPECT_TRUE(PlayerDefs::GetStorySeen(story)) << story;
        EXPECT_FALSE(SharedStatInfo::battleInfo) << story;
    }
    EXPECT_EQ(PlayerDefs::AvatarID(), PlayerDefs::kZorvWinnerZorvAvatarID);
}

TEST(CampaignStory, TheEndingIsSeenOnceHoweverOftenThePlayerQuitsBefore) {
    const TemporaryFolder folder;
    std::optional<TestGame> game(folder);
    game->Do("career 6");  // the badge of the last battle is won, and nothing seen of what follows
    // Saved by hand, as the next game is built from the folder alone.
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    // Starts a new game on the same folder. The destination is put straight after the command, so
    // it brings its own leading space.
    const auto start = [&](const std::string& destination) {
        game.reset();
        game.emplace(folder);
        game->Do("campaign" + destination);
        ASSERT_TRUE(game->Reach("StoryState"));
    };
    const auto listen = [&](int pages) {
        // Stops early when the story ends, so a large number means to its end.
        for (int page = 0; page < pages && game->Current() == "StoryState"; ++page) {
            game->Do("key Space");
            game->Step(1);
        }
    };
    start("");
    // A few pages and then quitting: the story must not be finished yet.
    listen(8);
    EXPECT_EQ(game->Current(), "StoryState") << "nobody fights again";
    // Without a destination the unfinished story comes again from the last battle's. Once it is
    // heard to its end, going to the council brings the closing story instead.
    for (const auto& [destination, story] :
         {std::pair("", StoryDefs::kIDCouncilChambersFinalBattle),
          std::pair(" CouncilChambers", StoryDefs::kIDCouncilChambersStoryComplete)}) {
        start(destination);
        EXPECT_EQ(SharedStatInfo::storyIDToLoad, story);
        listen(100);
        ASSERT_TRUE(game->Reach("WorldState"));
        EXPECT_EQ(PlayerDefs::AvatarID(), PlayerDefs::kZorvWinnerZorvAvatarID);
    }
}

// Down is 0 and angles grow towards the right: 90 there, 180 above, -90 to the left. The length
// doesn't matter, and no way at all gives 0 rather than something undefined.
TEST(Navigation, TheArrowTurnsFromTheBottom) {
    const struct { const char* where; glm::vec2 way; float angle;
    } cases[] = {
        {"below", {0, -3}, 0},  {"right", {2, 0}, 90}, {"left", {-2, 0}, -90},
        {"above", {0, 1}, 180}, {"here", {0, 0}, 0},
    };
    for (const auto& c : cases) EXPECT_FLOAT_EQ(NavigationUI::AngleFor(c.way), c.angle) << c.where;
}

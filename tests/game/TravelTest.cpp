/*
 * Plays online travel through a running game and then looks at the live objects: the map, the
 * portal and its choice of worlds, doors, the guide, and those who speak. The fixture goes online
 * and opens the world before a test's body begins. Text commands stand for taps and keys, Step
 * lets time pass, and Reach tells whether a named state has come. Where the way there is not the
 * point, a test calls the world controller or the state machine itself. The last test needs no
 * game, as it only turns cells into places on the map.
 */
#include <gtest/gtest.h>

#include "content/multiplayer/MPWorldDefs.h"
#include "engine/templates/Templates.h"
#include "engine/ui/Label.h"
#include "multiplayer/hints/DimensionsFtue.h"
#include "multiplayer/travel/MPWorldMapUI.h"
#include "multiplayer/travel/MPWorldSelectUI.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/MPWorldUI.h"
#include "multiplayer/world/hud/MPDialogueUI.h"
#include "multiplayer/world/nodes/MPStorageZorvNode.h"
#include "multiplayer/world/nodes/MPUserNode.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"
#include "ui/MenuBase.h"

// In the first world, on a server of its own.
class Travel : public testing::Test {
protected:
    // The sample comes first, as the flag is written into the save data that exists by then.
    // ASSERT_TRUE cannot be used in a constructor because it returns, so a world that is not
    // reached is reported here but does not keep the test's body from running.
    Travel() {
        game.Do("sample");
        App::saveData->player.hasPlayerCompletedFastShoesFtue = true;  // nobody explains how to run
        game.Do("online Ulf");
        game.Do("open MPWorldState");
        EXPECT_TRUE(game.Reach("MPWorldState"));
        game.Step(1);
    }
    // Looks up the current state at each call. Ask again after a change of state: a reference
    // taken earlier still means the UI of the state before.
    static UIBase& Shown() { return *App::states->currentState()->ui(); }

    TestGame game;
};

TEST_F(Travel, ThePortalLeadsToTheWorldsThatAreOpen) {
    game.Do("tap Hud/Map");
    ASSERT_TRUE(game.Reach("MPWorldMapState"));
    const SceneObject* icons = Shown().object().Find("Map/Icons");
    // Bots count like users here: each of them has one icon on the map.
    EXPECT_EQ(icons->children().size(), App::net->room->users.size() + App::net->room->bots.size());
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("MPWorldState"));

    // The forced move brings the player to cell (36, 35), from where holding Up for .8 is enough
    // to enter the portal. The step between gives the move time before the key is pressed.
    App::states->Get<MPWorldState>()->worldController()->player()->StartForceMove({36, 35});
    game.Step(1);
    game.Do("key Up .8");
    ASSERT_TRUE(game.Reach("MPWorldSelectState")) << "for whoever steps in";
    EXPECT_EQ(App::net->room->currentWorldId, "");
    game.Step(1);
    // The view of the second world is opened, left and opened again, so that what follows also
    // covers a second visit. Escape leads back to the overview here and does not close the whole
    // screen, or the next tap would find no button.
    game.Do("tap Overview/World2");
    game.Step(5);
    game.Do("key Escape");
    game.Step(2);
    game.Do("tap Overview/World2");
    game.Step(5);
    game.Do("tap World/MainMenu/Travel");
    // A refusal shows only as a state that does not come, so the wait is kept to 3. The same
    // button then works one world further back, which shows that the world was refused and not the
    // tap.
    EXPECT_FALSE(game.Reach("MPWorldState", 3)) << "not for newcomers";
    game.Do("tap World/Previous");
    game.Step(5);
    game.Do("tap World/MainMenu/Travel");
    ASSERT_TRUE(game.Reach("MPWorldState"));
    EXPECT_EQ(App::net->room->currentWorldId, "1");
    EXPECT_FALSE(App::net->room->bots.empty());
}

// The step that the player was taking may end at a door.
TEST_F(Travel, NoDoorOpensAbovePause) {
    MPWorldController& world = *App::states->Get<MPWorldState>()->worldController();
    const auto nodes = Engine::Get().FindAll<MPNode>();
    // The search compares the interactionType of each node. The result points into the local
    // vector and may be its end, so it has to be checked before it is dereferenced.
    const auto storage = std::ranges::find(nodes, eMPNodeInteractionType::STORAGE, &MPNode::interactionType);
    ASSERT_NE(storage, nodes.end());
    game.Do("key Escape");
    // No step lies between Escape and this request, so the door is asked while the pause is only
    // just coming. The same request is made again after the pause and must then open the storage;
    // without that, a node that does nothing at all would pass the first half.
    world.PlayerInteractStartRequestEvent(world.player(), *storage);
    game.Step(2);
    EXPECT_EQ(game.Current(), "MPPauseState");
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("MPWorldState"));
    world.PlayerInteractStartRequestEvent(world.player(), *storage);
    EXPECT_TRUE(game.Reach("MPStorageState"));
}

// Somebody has called about the portal.
TEST_F(Travel, AGuideLeadsToTheOtherWorlds) {
    MultiplayerSaveData& saved = App::saveData->multiplayer;
    // The guide is part of the world from the start and is only switched on and off. One reference
    // therefore serves for all three checks.
    const SceneObject& guide =
        *App::states->Get<MPWorldState>()->worldController()->object().FindDeep("MPDimensionsZorv");
    EXPECT_FALSE(guide.isActive());
    // Setting the flag by hand stands for having seen the popup, and OnFTUEUpdate makes the world
    // take notice of it.
    saved.hasPlayerSeenDudadavidPopup_DimensionsFTUE2 = true;
    DimensionsFtue::OnFTUEUpdate();
    EXPECT_TRUE(guide.isActive());

    App::states->Get<MPWorldState>()->worldController()->player()->StartForceMove({39, 34});
    game.Step(2);
    game.Do("key Up");
    game.Step(.3);
    // Takes the saved flag by reference, since it changes during the steps inside the loop. A copy
    // would stay false, turn all 12 pages and return false. The limit of 12 ends the loop if the
    // flag is never set.
    const auto listen = [this](const bool& isOver) {
        for (int page = 0; page < 12 && !isOver; ++page) {
            game.Do("key Space");
            game.Step(1);
        }
        return isOver;
    };
    EXPECT_TRUE(listen(saved.hasPlayerSpokenToDimensionsZorv_DimensionsFTUE3));
    EXPECT_FALSE(guide.isActive());
    EXPECT_TRUE(App::states->Get<MPWorldState>()->GetWorldUI()->IsQuestCompassShown()) << "to the portal";
    // Goes to the selection directly instead of walking through the portal. The pages there are
    // turned by the same lambda, which now watches the next flag.
    App::states->ChangeTo("MPWorldSelectState");
    ASSERT_TRUE(game.Reach("MPWorldSelectState"));
    EXPECT_TRUE(listen(saved.hasPlayerSeenDimensionSelectMenuFTUE_DimensionsFTUE4));
}

TEST_F(Travel, ADoorIsOpenToWhomItShouldBe) {
    App::states->ChangeTo("MPWorldSelectState");
    ASSERT_TRUE(game.Reach("MPWorldSelectState"));
    // Set before the cases run, so that level 10 is the boundary for world 3: 10 is enough and 9
    // is not.
    MPWorldDefs::levelLocks["3"] = {10, 100};
    // Casting to a reference throws if another UI is shown, so the test fails here and does not go
    // on with a null pointer.
    auto& ui = dynamic_cast<MPWorldSelectUI&>(Shown());
    // Ownership and level decide together. The lock goes only when both are there, and "Buy"
    // appears only when the level is reached and the world is not owned. At level 9 without
    // ownership, the button still says "Travel" but cannot be pressed.
    const struct {
        const char* what;
        int level;
        std::vector<int> owned;
        bool isOpen, isForSale;
        const char* button;
    } cases[] = {
        {"owned, level reached", 10, {1, 3}, true, false, "Travel"},
        {"owned, level too low", 9, {1, 3}, false, false, "Travel"},
        {"not owned, level reached", 10, {1}, false, true, "Buy"},
        {"not owned, level too low", 9, {1}, false, false, "Travel"},
    };
    for (const auto& c : cases) {
        // One UI serves all four cases, so SetUp also has to undo what the case before has left,
        // such as the open portal of the first.
        ui.SetUp("1", c.level, c.owned);
        ui.SetUpSpecificView("3");
        game.Step(4);
        EXPECT_EQ(ui.object().Find("World/Portal/Lock")->isActive(), !c.isOpen) << c.what;
        // For sale means locked but pressable: at level 10 without ownership the lock is shown,
        // and the button works all the same.
        EXPECT_EQ(ui.object().Find("World/MainMenu/Travel")->Get<Button>()->isInteractable(), c.isOpen || c.isForSale)
            << c.what;
        EXPECT_EQ(ui.object().Find("World/MainMenu/Travel/Face/Label")->Get<Label>()->text(), c.button) << c.what;
    }
}

TEST_F(Travel, AWorldThatTheServerDoesNotHaveCannotBeChosen) {
    // The list is cut down before the selection opens, so that the screen is built from it.
    MPWorldDefs::ids = {"1", "2"};
    App::states->ChangeTo("MPWorldSelectState");
    ASSERT_TRUE(game.Reach("MPWorldSelectState"));
    // The first element names std::pair so that the type of the list can be deduced; the second is
    // then converted to it.
    for (const auto& [world, isThere] : {std::pair("World2", true), {"World3", false}}) {
        const SceneObject& button = *Shown().object().Find("Overview")->Find(world);
        EXPECT_EQ(button.Get<Button>()->isInteractable(), isThere) << world;
        EXPECT_EQ(button.Find("Float/Scanning")->isActive(), !isThere) << world;
    }
}

// What somebody who stands in the way has to say.
TEST_F(Travel, SignPostsAndTheKeeperOfTheStorageSpeak) {
    MPWorldController& world = *App::states->Get<MPWorldState>()->worldController();
    // Starts the talk without walking there, then looks for the text in the printed object tree on
    // up to 5 pages. Space turns the page after a miss and also follows a hit, so that the next
    // talk does not begin on top of this one.
    const auto says = [&](MPNode& node, const std::string& text) {
        world.PlayerInteractStartRequestEvent(world.player(), &node);
        for (int page = 0; page < 5; ++page) {
            game.Step(2);
            if (game.Do("tree").find(text) != std::string::npos) {
                game.Do("key Space");
                game.Step(1);
                return true;
            }
            game.Do("key Space");
        }
        return false;
    };
    auto& post = dynamic_cast<MPClientNode&>(*world.object().FindDeep("SignPostDeskboroughTidy")->Get<MPNode>());
    EXPECT_TRUE(says(post, "It is somebody's desk."));
    // The text is chosen by the id at the moment of asking, so the same post can play one that has
    // no text of its own.
    post.id = "SignPostOfNobody";
    EXPECT_TRUE(says(post, "Signpost coming soon!"));

    // The argument true includes inactive objects, without which this keeper would not be found.
    // Talking still works, as the request goes to the node directly.
    auto* keeper = world.object().GetAllInChildren<MPStorageZorvNode>(true).at(0);
    EXPECT_FALSE(keeper->object().isActive());
    // 9 and 10 lie on both sides of the price of 10 batteries.
    App::net->player->data->items["ItemBattery"] = 9;
    EXPECT_TRUE(says(*keeper, "I need 10 batteries."));
    App::net->player->data->items["ItemBattery"] = 10;
    EXPECT_TRUE(says(*keeper, "I sell shelves, too."));
    game.Step(2);
    // The tenth battery was written only into the client's data. The client therefore lets the
    // talk go on, but the server goes by its own count, and the refusal comes back.
    EXPECT_NE(game.Do("tree").find("I need 10 batteries."), std::string::npos) << "the server counts, too";
}

// It never asks, and whoever begins to speak comes in anew.
TEST_F(Travel, TheOnlineDialogueBoxOnlyTalks) {
    SceneObject& object = *Templates::Instantiate("UI/Shared/Dialogue/Dialogue", &Shown().object());
    auto& box = object.Add<MPDialogueUI>();
    const SceneObject& left = *object.Find("SpeechBoxLeft");
    const auto says = [&](const std::string& text) {
        game.Step(2);
        return left.Find("Box/Label")->Get<Label>()->text() == text;
    };
    const auto goOn = [&] { left.Get<DialogueBox>()->ContinuePressedEvent(); };
    // The asterisk parts a speech into pages, so "One*Two" is read as "One" and then "Two". A
    // decision is passed along on purpose: its menu must stay hidden even on the last page.
    box.DisplaySpeech(DialogueData({{"One*Two", "Ann", "", eDirection::LEFT}, {"Three", "Ann", "", eDirection::LEFT}},
                                   DecisionData({"Yes", "No"}, {}, {}, eConsent::FREE), true));
    EXPECT_TRUE(says("One"));
    EXPECT_FALSE(object.Find("SkipMenu")->isActive());
    goOn();
    EXPECT_TRUE(says("Two"));
    goOn();
    // "Three" is a new speech, though by the same speaker on the same side. The box goes away and
    // returns first, so after .1 its label must not show the new text yet; the 2 that says waits
    // are enough.
    game.Step(.1);
    EXPECT_NE(left.Find("Box/Label")->Get<Label>()->text(), "Three") << "not before the box is back";
    EXPECT_TRUE(says("Three"));
    EXPECT_FALSE(left.Find("DecisionMenu")->isActive());
    EXPECT_TRUE(box.inUse());
    goOn();
    game.Step(1);
    EXPECT_FALSE(box.inUse());
}

TEST(WorldMap, ShowsCellsInATrapezoid) {
    const auto map = MPWorldDefs::GetMapWorldDataForId("1");  // from (0, 1) to (72, 88)
    // The four corners of the map fix the shape. Row 1 runs from -400 to 450 and is 850 wide,
    // while row 88 runs from -320 to 370 and is only 690 wide, so a column moves inwards as the
    // row grows. The comparison is exact, without room for rounding.
    const struct {
        Coord cell;
        glm::vec2 place;
    } cases[] = {{{0, 1}, {-400, -260}}, {{72, 1}, {450, -260}}, {{0, 88}, {-320, 330}}, {{72, 88}, {370, 330}}};
    for (const auto& c : cases) EXPECT_EQ(MPWorldMapUI::PlaceOnMap(map, c.cell), c.place) << c.cell.ToString();
    EXPECT_EQ(MPWorldMapUI::PlaceOnMap({}, {5, 5}), glm::vec2(0, 0)) << "a world without a map";
}

/*
 * Lets a player walk on a bare field and checks cells, places and directions after a given time.
 * The fixture sets up the ground, the player and helpers for walls and townspeople. Input goes in
 * through DPadChanged and the face buttons, or a test moves somebody directly through a moveModule
 * or ForceMoveInDirectionFor. A step makes headway only while Frames or Step runs the world, and a
 * direction stays held until DPadChanged gives another. Walking takes 12 frames a cell, for which
 * the waits have to leave time.
 */
#include "WorldTest.h"
#include "campaign/world/nodes/KibboNode.h"
#include "content/KibboDefs.h"
#include "engine/world/BoxCollider.h"
#include "profile/PlayerDefs.h"

// A walker on an empty field of 40 x 40 cells.
class Movement : public WorldTest {
protected:
    Movement() {
        auto& ground = _field.Add<BoxCollider>();
        ground.layer = 9;
        // The top is at y = 0, where everybody stands: the center is .1 below and the box .2
        // thick. Beyond the cells 0 to 39 there is no ground.
        ground.SetSize({40, .2f, 40});
        ground.SetCenter({20, -.1f, 20});
        SceneObject* object = Templates::Instantiate("World/Campaign/Nodes/Default/Player", &_field);
        object->transform().SetLocalPosition({10.5f, 0, 10.5f});
        player = object->Get<PlayerNode>();
        player->SetUp(std::make_shared<NodeData>("AvatarZorvDefault"), eNodeInitialDirection::FIXED_DOWN, false);
    }
    void Wall(Coord cell, int layer = 0) {
        auto& wall = _field.Add<BoxCollider>();
        wall.layer = layer;
        wall.SetSize({1, 2, 1});
        // Raised by 1, half its height, so that the wall stands on the ground.
        wall.SetCenter(Coord::GetPositionFromCoord(cell) + glm::vec3(0, 1, 0));
    }
    // Who would be off soon, if the player weren't there.
    AdvancedNode* Townsperson(Coord cell) {
        SceneObject* object = Templates::Instantiate("World/Campaign/Nodes/Default/NPC", &_field);
        object->transform().SetLocalPosition(Coord::GetPositionFromCoord(cell));
        auto* person = object->Get<AdvancedNode>();
        person->SetUp(std::make_shared<NodeData>("NPCZenholdMayor"), eNodeInitialDirection::FIXED_DOWN, true);
        person->AddModuleAIWander(.1f, .2f, false);
        // AddModuleAIWander has to come first, as it provides the module that waits here.
        person->aiWanderModule->Wait(.5f);
        return person;
    }
    // Counted at 60 frames a second, so 12 frames make .2 s.
    void Frames(int count) { Step(static_cast<float>(count) / 60); }
    Coord cell() const { return player->moveModule->coord; }
    glm::vec3 place() const { return player->object().transform().position(); }
    KibboNode* Follower(std::size_t index) const { return player->GetFollowingKibboies().at(index).get(); }

    SceneObject& _field = SceneObject::New("Field");
    PlayerNode* player;
};

TEST_F(Movement, TurnsFirstAndWalksOnWhenHeld) {
    player->DPadChanged(eDirection::RIGHT);
    Frames(3);
    player->DPadChanged(eDirection::NONE);
    Frames(30);
    EXPECT_EQ(cell(), Coord(10, 10)) << "a tap only turns";
    EXPECT_EQ(player->GetDirection(), eDirection::RIGHT);

    // The player already looks right from the tap, so the first step starts at once and no time
    // goes into turning.
    player->DPadChanged(eDirection::RIGHT);
    Frames(12);  // a step takes a fifth of a second
    EXPECT_NEAR(place().x, 11.5f, .01f);
    Frames(24);
    EXPECT_NEAR(place().x, 13.5f, .01f) << "without a pause between steps";
    player->FaceBtnRun(true);
    Frames(60);
    // Running covers about 8.5 cells in this second, where walking would make 5.
    EXPECT_NEAR(place().x, 13.5f + 8.5f, .2f);
}

TEST_F(Movement, StopsAtWallsAndAbysses) {
    Wall({12, 10});
    Wall({10, 8}, 10);  // stops only others
    player->DPadChanged(eDirection::RIGHT);
    Frames(90);
    EXPECT_EQ(cell(), Coord(11, 10));
    // 11 cells need 2.2 s, and the 4 s leave room to go on: the way ends at 0 because there is no
    // ground beyond.
    player->DPadChanged(eDirection::LEFT);
    Frames(240);
    EXPECT_EQ(cell(), Coord(0, 10));
    player->moveModule->SetCoord({10, 10});
    player->DPadChanged(eDirection::DOWN);
    Frames(60);
    // Below 8 the player has gone through the cell of the wall on layer 10.
    EXPECT_LT(cell().z, 8);
}

TEST_F(Movement, LeadsThePartyInLine) {
    for (const char* id : {"KibboDefault", "KibboBaby", "KibboScruffy"}) {
        PlayerDefs::SetKibboCaught(KibboDefs::GetNewKibboData(id, 5, eIVSetUp::NONE, eEVSetUp::NONE), true);
    }
    player->SetDirection(eDirection::RIGHT);
    player->SetUpKibboies("World/Campaign/Nodes/Default/Kibbo");
    ASSERT_EQ(player->GetFollowingKibboies().size(), 3u);
    // Three steps take .6 s, so this walk is over before the next one is started after a second.
    player->Start(player->ForceMoveInDirectionFor(eDirection::RIGHT, 3));
    Frames(60);
    player->Start(player->ForceMoveInDirectionFor(eDirection::UP, 2));
    Frames(60);
    EXPECT_EQ(cell(), Coord(13, 12));
    // A follower goes to the cell that the one ahead has left. The player's way ended with (12,
    // 10), (13, 10), (13, 11), (13, 12), and the line lies on it in reverse.
    EXPECT_EQ(Follower(0)->moveModule->coord, Coord(13, 11));
    EXPECT_EQ(Follower(1)->moveModule->coord, Coord(13, 10));
    EXPECT_EQ(Follower(2)->moveModule->coord, Coord(12, 10));
    EXPECT_TRUE(player->IsInputEnabled());
}

// In a line that leads up or down, a bubble above a fainted Kibbo would be on the face of the next.
TEST_F(Movement, AFaintedKibboSaysItBesideItselfToWhoeverIsBehind) {
    for (const char* id : {"KibboDefault", "KibboBaby"}) {
        const auto data = KibboDefs::GetNewKibboData(id, 5, eIVSetUp::NONE, eEVSetUp::NONE);
        data->SetHP(0);
        PlayerDefs::SetKibboCaught(data, true);
    }
    const auto aside = [&] {
        // How far the bubble is to the right of the Kibbo, wherever the two have walked to.
        const SceneObject& kibbo = Follower(0)->object();
        return kibbo.FindDeep("Fainted")->transform().position().x - kibbo.transform().position().x;
    };
    player->SetDirection(eDirection::RIGHT);
    player->SetUpKibboies("World/Campaign/Nodes/Default/Kibbo");
    player->Start(player->ForceMoveInDirectionFor(eDirection::RIGHT, 3));
    Frames(60);
    // The line leads sideways here, so this is the offset to compare with.
    const float above = aside();
    player->Start(player->ForceMoveInDirectionFor(eDirection::UP, 3));
    Frames(60);
    EXPECT_GT(aside(), above + .4f);
}

TEST_F(Movement, FollowersOfWhoeverStandsHideNobodyAndNeverHide) {
    for (int i = 0; i < 5; ++i)
        PlayerDefs::SetKibboCaught(KibboDefs::GetNewKibboData("KibboDefault", 5, eIVSetUp::NONE, eEVSetUp::NONE), true);
    const PlayerNode::Positions onOneSpot(5, place());
    player->SetUpKibboies("World/Campaign/Nodes/Default/Kibbo", onOneSpot,
                          PlayerNode::Directions(5, eDirection::DOWN));
    SceneObject* wild = Templates::Instantiate("World/Campaign/Nodes/Default/Kibbo", &_field);
    wild->transform().SetLocalPosition(place() + glm::vec3(2, 0, 0));
    auto* kibbo = wild->Get<KibboNode>();
    kibbo->SetUp(KibboDefs::GetNewKibboData("KibboBaby", 3, eIVSetUp::NONE, eEVSetUp::NONE),
                 eNodeInitialDirection::FIXED_DOWN, true);
    Wall({9, 10});
    const auto expectEverybodyIsSeen = [&] {
        // Cells no follower may have: the player's, the one behind, the wall's and the wild
        // Kibbo's. The followers' own are added one by one, so two of them on one cell are found
        // as well.
        std::vector<Coord> cells{cell(), cell() + Coord{0, 1}, {9, 10}, kibbo->moveModule->coord};
        for (std::size_t i = 0; i < 5; ++i) {
            const Coord own = Follower(i)->moveModule->coord;
            EXPECT_EQ(std::ranges::count(cells, own), 0) << i << " at " << own.ToString();
            EXPECT_EQ(Follower(i)->GetDirection(), eDirection::DOWN);
            cells.push_back(own);
        }
    };
    Step(1);
    expectEverybodyIsSeen();
    const Coord taken = kibbo->moveModule->coord + Coord::GetCoordFromDirection(eDirection::LEFT);
    // Otherwise the wild Kibbo would step onto a free cell and nobody would have to make way
    // below.
    ASSERT_EQ(Follower(0)->moveModule->coord, taken);
    kibbo->moveModule->MoveToNextCoord(eDirection::LEFT);
    Step(1);
    expectEverybodyIsSeen();
}

TEST_F(Movement, WildKibboFleesAndTires) {
    SceneObject* object = Templates::Instantiate("World/Campaign/Nodes/Default/Kibbo", &_field);
    object->transform().SetLocalPosition({20.5f, 0, 20.5f});
    auto* kibbo = object->Get<KibboNode>();
    kibbo->SetUp(KibboDefs::GetNewKibboData("KibboBaby", 3, eIVSetUp::NONE, eEVSetUp::NONE),
                 eNodeInitialDirection::RANDOM, true);
    kibbo->AddModuleAIWander(-1, -1, false);
    kibbo->InteractionStarted(eDirection::LEFT, true);
    Step(.7f);
    EXPECT_EQ(kibbo->moveModule->coord, Coord(20, 20)) << "the first step comes after .8 s";
    Step(3.6f);
    EXPECT_EQ(kibbo->state(), eKibboNodeState::ERRATIC);
    // 4.3 s have gone by so far, so the flight has to end between 4.3 and 4.6 s after it began.
    Step(.3f);
    EXPECT_EQ(kibbo->state(), eKibboNodeState::EXHAUSTED);
    const Coord rest = kibbo->moveModule->coord;
    Step(2.8f);
    EXPECT_EQ(kibbo->moveModule->coord, rest);
    kibbo->InteractionFinished();
    Step(.3f);
    EXPECT_EQ(kibbo->state(), eKibboNodeState::NORMAL);
}

TEST_F(Movement, PeopleWaitForWhoeverFacesThem) {
    const AdvancedNode* person = Townsperson({11, 10});
    player->SetDirection(eDirection::RIGHT);
    Step(4);
    EXPECT_EQ(person->moveModule->coord, Coord(11, 10));
    player->SetDirection(eDirection::LEFT);
    // Ten seconds at most. It ends with the first step, since a wanderer may be standing again
    // later.
    for (int frame = 0; frame < 600 && !person->IsMoving(); ++frame) Frames(1);
    EXPECT_TRUE(person->IsMoving()) << "and don't stand in anybody's way for ever";
}

TEST_F(Movement, PeopleMakeWayForWhoeverCantGetPast) {
    // The narrow round has to come second, because its walls stay in the field.
    for (const bool isNarrow : {false, true}) {
        player->moveModule->SetCoord({10, 10});
        AdvancedNode* person = Townsperson({11, 10});
        // Walls on both sides from x = 9 to 13 make a corridor one cell wide, with the player and
        // the person in it.
        if (isNarrow)
            for (int x = 9; x < 14; ++x)
                for (const int z : {9, 11}) Wall({x, z});
        player->DPadChanged(eDirection::RIGHT);
        Step(.7f);
        EXPECT_EQ(person->moveModule->coord, Coord(11, 10)) << "the player may still want to speak";
        Step(1.3f);
        // 12 lies beyond the cell where the person stood, so the player is no longer held up
        // there.
        if (isNarrow) EXPECT_GE(cell().x, 12);
        else EXPECT_EQ(person->moveModule->coord, Coord(11, 10)) << "there is a way around";
        // Gives the step under way time to end before the next round sets the player back.
        player->DPadChanged(eDirection::NONE);
        Step(.5f);
        person->object().Destroy();
        Step(.1f);
    }
}

TEST_F(Movement, NobodyStepsWhereAnotherIsGoing) {
    SceneObject* object = Templates::Instantiate("World/Campaign/Nodes/Default/Kibbo", &_field);
    object->transform().SetLocalPosition({12.5f, 0, 10.5f});
    auto* kibbo = object->Get<KibboNode>();
    kibbo->SetUp(KibboDefs::GetNewKibboData("KibboBaby", 3, eIVSetUp::NONE, eEVSetUp::NONE),
                 eNodeInitialDirection::FIXED_DOWN, true);
    EXPECT_FALSE(player->moveModule->IsCollidingInDirection(eDirection::RIGHT));
    kibbo->moveModule->MoveToNextCoord(eDirection::LEFT);
    // No frame has run since the other call: a cell counts as taken from the moment somebody sets
    // out for it, not on arrival.
    EXPECT_TRUE(player->moveModule->IsCollidingInDirection(eDirection::RIGHT));
}

TEST_F(Movement, TellsWhatThePlayerMeets) {
    SceneObject* object = Templates::Instantiate("World/Campaign/Nodes/Default/SignPost", &_field);
    object->transform().SetLocalPosition({12.5f, 0, 10.5f});
    auto* sign = object->Get<AdvancedNode>();
    sign->SetUp(std::make_shared<NodeData>("SignPostRock"), eNodeInitialDirection::FIXED_DOWN, false);
    struct Listener : Component {
        int first = 0, ended = 0, started = 0;
        void First(AdvancedNode*) { ++first; }
        void Ended() { ++ended; }
        // Starts that come from a trigger are left out, so the count is that of the button.
        void Started(AdvancedNode*, bool isTrigger) { started += !isTrigger; }
    };
    auto& heard = _field.Add<Listener>();
    player->FirstInteractAvailableEvent.Add(&heard, &Listener::First);
    player->EndInteractEvent.Add(&heard, &Listener::Ended);
    player->InteractStartEvent.Add(&heard, &Listener::Started);
    player->DPadChanged(eDirection::RIGHT);
    Frames(60);
    EXPECT_EQ(cell(), Coord(11, 10));
    player->FaceBtnInteract();
    // Turning away is what ends the encounter; until then the player stands facing the sign.
    player->DPadChanged(eDirection::LEFT);
    Frames(30);
    EXPECT_EQ(heard.first, 1);
    EXPECT_EQ(heard.ended, 1);
    EXPECT_EQ(heard.started, 1);
}

// Wild Kibbos notice the player from afar. The area in which the second one does begins before the first one.
TEST_F(Movement, FacesTheFirstOfTwoKibbosInARow) {
    SceneObject* kibbos[2];
    for (int i = 0; i < 2; ++i) {
        kibbos[i] = Templates::Instantiate("World/Campaign/Nodes/Default/Kibbo", &_field);
        kibbos[i]->transform().SetLocalPosition({11.5f + static_cast<float>(i), 0, 10.5f});
    }
    player->moveModule->ChangeDirection(eDirection::RIGHT);
    EXPECT_EQ(player->moveModule->GetCollidingWithInteractionPoint(), kibbos[0]);
}

TEST_F(Movement, WhoIsHailedInTheMiddleOfAStepListensAfterIt) {
    SceneObject* object = Templates::Instantiate("World/Campaign/Nodes/Default/Kibbo", &_field);
    object->transform().SetLocalPosition({12.5f, 0, 10.5f});
    auto* kibbo = object->Get<KibboNode>();
    kibbo->SetUp(KibboDefs::GetNewKibboData("KibboBaby", 3, eIVSetUp::NONE, eEVSetUp::NONE),
                 eNodeInitialDirection::FIXED_DOWN, true);
    struct Listener : Component {
        int started = 0;
        void Started(AdvancedNode*, bool isTrigger) { started += !isTrigger; }
    };
    auto& heard = _field.Add<Listener>();
    player->InteractStartEvent.Add(&heard, &Listener::Started);
    player->moveModule->ChangeDirection(eDirection::RIGHT);
    kibbo->moveModule->MoveToNextCoord(eDirection::LEFT);
    // The player asks anew in every frame of the step, and none of it may be answered while the
    // Kibbo is moving.
    while (kibbo->IsMoving()) {
        EXPECT_EQ(heard.started, 0);
        player->FaceBtnInteract();
        Frames(1);
    }
    Frames(2);
    // One start, however many presses fell into the step.
    EXPECT_EQ(heard.started, 1);
}

TEST_F(Movement, FacesWhereItWasPlacedInATurnedParent) {
    SceneObject& turned = SceneObject::New("Turned", &_field);
    turned.transform().SetLocalEuler({0, 90, 0});
    auto* npc = Templates::Instantiate("World/Campaign/Nodes/Default/NPC", &turned)->Get<AdvancedNode>();
    npc->SetUp(nullptr, eNodeInitialDirection::RIGHT, true);
    // A quarter turn about y points the parent's own right towards negative z, which is DOWN in
    // the world.
    EXPECT_EQ(npc->GetDirection(), eDirection::DOWN);
}

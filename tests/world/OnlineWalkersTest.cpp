/*
 * Puts people, bots and Kibbos on a bare field and checks how they walk, are led, are followed and
 * are noticed. A test builds its cast with Somebody and Follower, gives an order to a node or its
 * move module, lets time pass with Step and then reads cells, flags or visible parts. An
 * expectation that comes directly after an order, without a Step between, checks what the order
 * does at once.
 */
#include <set>

#include "WorldTest.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/Body.h"
#include "engine/world/BoxCollider.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"
#include "multiplayer/world/nodes/MPNodePlayerInputModule.h"
#include "multiplayer/world/nodes/MPOpponentKibboNode.h"
#include "multiplayer/world/nodes/MPOpponentNode.h"
#include "multiplayer/world/nodes/TriggerForPlayerCollision.h"
#include "ui/kibbo/KibboVariantMaterialsController.h"
#include "world/walking/NodeAIWanderModule.h"

// Counts what a relay tells it. Registered, so that templates can bind its handlers.
struct Doorbell : Component {
    // The two strings are the names by which the relay in the last test finds these handlers.
    static void Describe(ComponentType& type) {
        type.Handler("Enter", &Doorbell::Enter);
        type.Handler("Leave", &Doorbell::Leave);
    }
    void Enter() { ++entered; }
    void Leave() { ++left; }
    // Shared by all doorbells, so they have to be zeroed before each count.
    static inline int entered, left;
};
REGISTER_COMPONENT(Doorbell);

// People and their Kibbos on an empty field of 40 x 40 cells.
class OnlineWalkers : public WorldTest {
protected:
    // The ground is .2 high around y = -.1, so its top lies at 0, and it reaches from 0 to 40 in x
    // and z. _field is declared last but has an initializer, so it exists before this body hangs
    // components on it.
    OnlineWalkers() {
        MPKibboDefs::SetUp();
        App::materialsController = &_field.Add<KibboVariantMaterialsController>();
        auto& ground = _field.Add<BoxCollider>();
        ground.layer = 9;
        ground.SetSize({40, .2f, 40});
        ground.SetCenter({20, -.1f, 20});
    }
    ~OnlineWalkers() override {
        MPKibboDefs::Remove();
        App::materialsController = nullptr;
    }

    // The object is put in its cell before the node is added and set up. Bots get layer 12 and
    // everybody else 11, a wild Kibbo included. A test that changes the state in data() later has
    // to call RefreshState to make it show.
    MPOpponentNode& Somebody(Coord cell, eMPOpponentType type, eMPOpponentState state = eMPOpponentState::WORLD) {
        SceneObject* made = Templates::Instantiate("World/Multiplayer/Parts/Participant", &_field);
        made->transform().SetLocalPosition(Coord::GetPositionFromCoord(cell));
        made->Get<BoxCollider>()->layer = type == eMPOpponentType::BOT ? 12 : 11;
        auto& node = made->Add<MPOpponentNode>();
        auto record = std::make_shared<MPUserData>();
        record->type = type;
        record->state = state;
        record->assetId = "AvatarZorvDefault";
        node.SetUpWithData(record, eDirection::RIGHT);
        return node;
    }
    // The one walked behind need not be the leader: in a line each Kibbo follows the one before
    // it, while all are registered with the leader, in the order in which GetKibboCoords lists
    // them. The cast is unchecked, so what is passed as ahead must really be an MPNodeMoveModule.
    MPOpponentKibboNode& Follower(MPOpponentNode& leader, NodeMoveModule& ahead, Coord cell) {
        SceneObject* made = Templates::Instantiate("World/Multiplayer/Nodes/Default/MPOpponentKibbo", &_field);
        made->transform().SetLocalPosition(Coord::GetPositionFromCoord(cell));
        auto& kibbo = *made->Get<MPOpponentKibboNode>();
        kibbo.SetUpWithData(std::make_shared<MPOpponentKibboData>(), eDirection::RIGHT,
                            MPNodeCharacterMoveModule::kUserKibboZDepth);
        kibbo.AddModuleFollow(static_cast<MPNodeMoveModule&>(ahead));
        leader.AddFollowingKibboNode(kibbo);
        return kibbo;
    }
    // A tenth narrower than a cell, so that it doesn't reach into the next ones, and 2 high from
    // the level of the cell.
    void Wall(Coord cell) {
        auto& wall = _field.Add<BoxCollider>();
        wall.SetSize({.9f, 2, .9f});
        wall.SetCenter(Coord::GetPositionFromCoord(cell) + glm::vec3(0, 1, 0));
    }
    // The part is given by its path below the node and must exist, as the result of Find is used
    // unchecked.
    static bool Shows(const MPNode& node, const char* part) { return node.object().Find(part)->isActive(); }

    SceneObject& _field = SceneObject::New("Field");
};

TEST_F(OnlineWalkers, TheSignAboveAKibboIsNeverInFrontOfSomebodyElse) {
    auto& user = Somebody({10, 10}, eMPOpponentType::USER);
    auto& kibbo = Follower(user, *user.moveModule, {10, 11});
    kibbo.data->hp = 0;
    kibbo.RefreshStatus();
    const auto aside = [&] { return kibbo.object().Find("Icons")->transform().localPosition().x; };
    Step(.1f);
    EXPECT_GT(aside(), .5f);
    // At z 10 the user was in the cell next to the Kibbo at z 11, and the icons stood aside. From
    // z 8 nobody is that near, and they return to the middle.
    user.moveModule->SetCoord({10, 8});
    Step(.1f);
    EXPECT_FLOAT_EQ(aside(), 0);
}

// The player presses right once and has c.seconds to get from x 10 to x 11. The bot must hold him
// up at .15 s and no longer at .35 s; a wall must still hold after 2 s, also when a bot stands in
// the same cell.
TEST_F(OnlineWalkers, PushThroughPeopleButNotThroughWalls) {
    const struct {
        const char* what;
        bool isBotThere, isWallThere;
        float seconds;
        int x;
    } cases[] = {
        {"a bot, for a moment", true, false, .15f, 10},
        {"a bot, until it gives way", true, false, .35f, 11},
        {"a wall", false, true, 2, 10},
        {"a bot that stands in a wall", true, true, 2, 10},
    };
    for (const auto& c : cases) {
        auto& player = Somebody({10, 10}, eMPOpponentType::PLAYER);
        auto& input = player.object().Add<MPNodePlayerInputModule>();
        input.SetUp();
        SceneObject* bot = c.isBotThere ? &Somebody({11, 10}, eMPOpponentType::BOT).object() : nullptr;
        // Walls are not taken away between the cases, so those without a wall have to come first.
        if (c.isWallThere) Wall({11, 10});
        input.DPadPressed(eDirection::RIGHT);
        Step(c.seconds);
        EXPECT_EQ(player.GetCoord(), Coord(c.x, 10)) << c.what;
        player.object().Destroy();
        if (bot) bot->Destroy();
        // Lets the removal take effect before the next case uses the same cells.
        Step(.1f);
    }
}

TEST_F(OnlineWalkers, AForcedMoveOutlastsALock) {
    auto& user = Somebody({10, 10}, eMPOpponentType::USER);
    user.moveModule->isMovementLocked = true;
    // Two kinds of order meet the lock: this one finds no step that can begin and ends at once,
    // while the one to a given cell waits and is carried out after the lock is gone.
    user.StartForceMoveInDirection(eDirection::RIGHT, 3);
    EXPECT_FALSE(user.isForcedMoving) << "steps that can't begin are left out";
    user.StartForceMove({12, 11});
    Step(.5f);
    EXPECT_EQ(user.GetCoord(), Coord(10, 10));
    user.moveModule->isMovementLocked = false;
    // Three steps, two in x and one in z, have to fit in this second.
    Step(1);
    EXPECT_EQ(user.GetCoord(), Coord(12, 11));
    EXPECT_FALSE(user.isForcedMoving);
}

// A bot that still took itself for one who is led would stand there for ever.
TEST_F(OnlineWalkers, AForcedMoveEndsWhenAMenuHidesTheWorld) {
    auto& bot = Somebody({10, 10}, eMPOpponentType::BOT);
    bot.StartForceMove({14, 10});
    Step(.1f);
    EXPECT_TRUE(bot.isForcedMoving);
    // By now the first of four steps has begun. Hiding the field must drop the other three, and
    // the flag is read before another Step could clear it.
    _field.SetActive(false);
    Step(.1f);
    _field.SetActive(true);
    EXPECT_FALSE(bot.isForcedMoving);
    Step(1);
    EXPECT_EQ(bot.GetCoord(), Coord(11, 10)) << "the step that had begun";
}

TEST_F(OnlineWalkers, OnlyASignShowsWhereSomebodyFights) {
    auto& user = Somebody({10, 10}, eMPOpponentType::USER, eMPOpponentState::BATTLE);
    // The Kibbo joins when the battle is already on, so joining alone must hide it, without a
    // change of state.
    auto& kibbo = Follower(user, *user.moveModule, {9, 10});
    EXPECT_TRUE(Shows(user, "States/Battle"));
    EXPECT_FALSE(Shows(user, "Sprite"));
    EXPECT_FALSE(kibbo.object().isActive());
    user.data()->state = eMPOpponentState::OCCUPIED;
    user.RefreshState();
    EXPECT_TRUE(Shows(user, "States/Occupied"));
    EXPECT_TRUE(Shows(user, "Sprite"));
    EXPECT_TRUE(kibbo.object().isActive());
    // The sign is for others: one's own player doesn't get it in the same state.
    auto& player = Somebody({20, 20}, eMPOpponentType::PLAYER, eMPOpponentState::OCCUPIED);
    EXPECT_FALSE(Shows(player, "States/Occupied"));
}

TEST_F(OnlineWalkers, FollowersWalkInLineAndLeapAlong) {
    auto& user = Somebody({10, 10}, eMPOpponentType::USER);
    auto& first = Follower(user, *user.moveModule, {9, 10});
    auto& second = Follower(user, *first.moveModule, {8, 10});
    Follower(user, *second.moveModule, {7, 10});
    // UP adds to z. After one step the line is (10,11), (10,10), (9,10), (8,10), after two
    // (10,12), (10,11), (10,10), (9,10); the first of each four is the user, who isn't in the
    // list.
    user.StartForceMoveInDirection(eDirection::UP, 2);
    Step(.6f);
    EXPECT_THAT(user.GetKibboCoords(), testing::ElementsAre(Coord(10, 11), Coord(10, 10), Coord(9, 10)));

    user.moveModule->SetCoord({30, 30});
    // Two cells for three Kibbos: the last one given is used again for the third. Each looks at
    // the one before it, so the first looks up from z 29 to the user at z 30 and the second left
    // from x 31 to 30.
    user.UDPPlacementSnapFollowingNodesHandler({{30, 29}, {31, 29}});
    EXPECT_THAT(user.GetKibboCoords(), testing::ElementsAre(Coord(30, 29), Coord(31, 29), Coord(31, 29)));
    EXPECT_EQ(user.GetKibboDirections()[0], eDirection::UP);
    EXPECT_EQ(user.GetKibboDirections()[1], eDirection::LEFT);
    user.object().Destroy();
    Step(.1f);
    EXPECT_TRUE(_field.GetAllInChildren<MPOpponentKibboNode>(true).empty()) << "they go with their trainer";
}

TEST_F(OnlineWalkers, AWandererStaysNearItsHome) {
    auto& kibbo = Somebody({10, 10}, eMPOpponentType::WILD_KIBBO);
    auto& wanders = kibbo.object().Add<NodeAIWanderModule>();
    wanders.SetUp(.1f, .2f, false);
    wanders.StayNear({10, 10}, 1);
    std::set<std::pair<int, int>> visited;
    // A minute in steps of .1 s. A distance of 1 counts in x and z separately, so home and its
    // eight neighbours, corners included, must all be visited and nothing beyond.
    for (int moment = 0; moment < 600; ++moment) {
        Step(.1f);
        visited.emplace(kibbo.GetCoord().x - 10, kibbo.GetCoord().z - 10);
    }
    EXPECT_EQ(visited.size(), 9u);
    for (const auto& [x, z] : visited) EXPECT_LE(std::max(std::abs(x), std::abs(z)), 1);
}

TEST_F(OnlineWalkers, AnAreaNoticesOnlyThePlayer) {
    SceneObject& area = SceneObject::New("Area", &_field);
    area.transform().SetLocalPosition({20.5f, 0, 10.5f});
    auto& trigger = area.Add<BoxCollider>();
    trigger.isTrigger = true;
    trigger.SetSize({3, 3, 3});
    area.Add<Body>();
    area.Add<Doorbell>();
    // Its fields are set by name while it is still loose. Attach then takes it over and leaves
    // this pointer empty, so set can't be used after that.
    auto relay = std::make_unique<TriggerForPlayerCollision>();
    const auto set = [&](const char* field, const char* value) {
        ComponentType::Find("TriggerForPlayerCollision")->Set(*relay, field, {value, area, area});
    };
    set("triggerForLayers", "11");
    set("onTriggerEnter", "Enter");
    set("onTriggerExit", "Leave");
    area.Attach(std::move(relay));

    const struct {
        eMPOpponentType type;
        int layer, count;
    } cases[] = {{eMPOpponentType::PLAYER, 11, 1}, {eMPOpponentType::PLAYER, 0, 0}, {eMPOpponentType::USER, 11, 0}};
    // The area covers x 19 to 22, and the walk from 17 to 24 crosses it once. Both the type and
    // the layer must fit: a player on layer 0 and a user on layer 11 ring nothing.
    for (const auto& c : cases) {
        Doorbell::entered = Doorbell::left = 0;
        auto& walker = Somebody({17, 10}, c.type);
        walker.object().Get<BoxCollider>()->layer = c.layer;
        walker.StartForceMove({24, 10});
        Step(2);
        // Shows that the walker did cross, so that a count of 0 means something.
        EXPECT_EQ(walker.GetCoord(), Coord(24, 10));
        EXPECT_EQ(Doorbell::entered, c.count);
        EXPECT_EQ(Doorbell::left, c.count);
        walker.object().Destroy();
    }
}

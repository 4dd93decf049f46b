/*
 * Builds whole dimensions from their real data and checks that players can reach what is placed
 * there, that bots find their way, and that others walk smoothly when their messages come late or
 * not at all. OnlineWorldTest sets up the definitions and a controller for one world.
 * EachDimension repeats its tests for seven worlds and rests on Reached, which fills the land from
 * the places where players start and gives the set of cells that others are compared with.
 * OnlineWorld stays in world 1, adds a user or a bot to the controller, and runs time in frames of
 * a sixtieth of a second where movement matters.
 */
#include <set>

#include "WorldTest.h"
#include "content/Json.h"
#include "content/Surroundings.h"
#include "content/Wire.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "multiplayer/world/MPGatedChallengeArea.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/nodes/MPBotNode.h"
#include "multiplayer/world/nodes/MPBotPathDefs.h"
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"
#include "multiplayer/world/nodes/MPNodeUdpPlacementModule.h"
#include "world/land/SegmentMap.h"
#include "world/walking/NodeUtils.h"

// A dimension without a server: nobody is there.
class OnlineWorldTest : public WorldTest {
protected:
    // The definitions have to be there before the controller sets up a world. The controller
    // itself is already made, by the initializer of _world.
    explicit OnlineWorldTest(const std::string& worldId) {
        MPWorldDefs::SetUp();
        _world.SetUp(worldId);
    }
    ~OnlineWorldTest() override { MPWorldDefs::Remove(); }

    MPWorldController& _world = SceneObject::New("WorldController").Add<MPWorldController>();
};

class OnlineWorld : public OnlineWorldTest {
protected:
    OnlineWorld() : OnlineWorldTest("1") {}

    // The netId is the same at each call, so a test should ask for one such user at most.
    MPUserNode& Somebody(Coord cell) {
        auto user = std::make_shared<MPUserData>();
        user->netId = "somebody";
        user->type = eMPOpponentType::USER;
        user->state = eMPOpponentState::WORLD;
        user->placementData = MPNodePlacementData(cell);
        return *_world.CreateUserNode(user);
    }
    // A bot with a round of its own, which it begins at the last cell.
    MPNodeMoveModule& Bot(std::vector<MPBotPathCoordData> round) {
        auto bot = std::make_shared<MPBotData>();
        bot->netId = "bot";
        bot->type = eMPOpponentType::BOT;
        bot->state = eMPOpponentState::WORLD;
        _world.CreateBotNode(bot, false);
        MPNodeMoveModule& walk = *_world.FindNetNode("bot")->moveModule;
        walk.SetCoord(round.back().coord);
        bot->path = std::move(round);
        bot->pathStart.clear();
        bot->useStartingPath = false;
        bot->pathCoordIndex = 0;
        return walk;
    }
};

// What must hold in each of the seven.
class EachDimension : public OnlineWorldTest, public testing::WithParamInterface<int> {
protected:
    // With the sale, which is not always there.
    EachDimension() : OnlineWorldTest(std::to_string(GetParam())) {
        MPLTEEventData sale;
        sale.id = "sale";
        sale.phase = eLTEPhase::ACTIVE;
        sale.dimension_id = GetParam();
        _world.RefreshSaleNode(sale);
    }

    // Asks about all layers but these two, so interaction points and blockers don't count as walls
    // here.
    static bool IsFree(Coord from, eDirection way) {
        return !NodeUtils::IsCollidingInDirection(Coord::GetPositionFromCoord(from), way,
                                                  ~(NodeUtils::KInteractionLayerMask | NodeUtils::KBlockersLayerMask));
    }
    // From where players arrive, with somebody in these cells.
    std::set<std::pair<int, int>> Reached(const std::set<std::pair<int, int>>& taken = {}) const {
        std::vector<Coord> open{MPWorldDefs::GetPlayerSpawnCoord(_worldId, false, false, {})};
        for (const auto* gate : _world.object().GetAllInChildren<MPGatedChallengeArea>())
            open.push_back(gate->Exit(true));
        std::set<std::pair<int, int>> reached;
        for (const Coord start : open) reached.insert({start.x, start.z});
        while (!open.empty()) {
            const Coord cell = open.back();
            open.pop_back();
            for (const eDirection way : kDirections) {
                const Coord next = cell + Coord::GetCoordFromDirection(way);
                if (!IsFree(cell, way) || taken.contains({next.x, next.z})) continue;
                // Checked for each passage, also into cells already known: what can be entered
                // from one side must be open from the other, or a player could be caught.
                EXPECT_TRUE(IsFree(next, HelperMethods::GetOppositeDirection(way)))
                    << "no way back from " << next.ToString();
                // Only a cell that is new to the set is opened, so none is opened twice from here
                // and the fill comes to an end.
                if (reached.insert({next.x, next.z}).second) open.push_back(next);
            }
        }
        return reached;
    }
    // Paths are relative to the working directory. A file that can't be opened gives an empty text
    // to the parser.
    static Json::Value Read(const std::string& path) {
        std::ifstream file(path);
        return Json::Parse(std::string(std::istreambuf_iterator<char>(file), {}));
    }

    const std::string _worldId = std::to_string(GetParam());
};

// The end of the range is left out, so this gives 1 to 7.
INSTANTIATE_TEST_SUITE_P(, EachDimension, testing::Range(1, 8));

TEST_P(EachDimension, EverythingStandsWhereThePlayerCanGo) {
    const auto reached = Reached();
    // The server tells nobody of cells beyond that.
    const glm::ivec2 land = _world.object().GetInChildren<SegmentMap>()->size();
    // The second number of the land's size is its depth, which is z in a Coord.
    EXPECT_EQ(MPWorldDefs::GetSize(_worldId), Coord(land.x, land.y));
    const auto expectReached = [&](const char* what, Coord cell) {
        EXPECT_TRUE(reached.contains({cell.x, cell.z})) << what << " at " << cell.ToString();
    };
    for (const auto* gate : _world.object().GetAllInChildren<MPGatedChallengeArea>()) {
        // Inside counts up in z and outside counts down, so that the same step leads away from the
        // gate on both sides. With an inside exit at z 21 the cells are 20, 21 and 22.
        for (const int step : {-1, 0, 1}) {  // the gate itself, before it, and where the player is let go
            expectReached("gate inside", gate->Exit(true) + Coord{0, step});
            expectReached("gate outside", gate->Exit(false) - Coord{0, step});
        }
    }
    for (const Json::Value& world : Read("assets/tables/mpdata/PlayerSpawnInfo.json")) {
        if (world["world_id"] != _worldId) continue;
        for (const char* place : {"portal", "portal_before_story", "arena", "revive"})
            for (const Json::Value& cell : world.value(place, Json::Value())) expectReached(place, Wire::As<Coord>(cell));
    }
    // Entries are found by position, dimension 1 at index 0, so the order in the server's file
    // matters; the next line makes sure of it. A copy is kept because Read returns a temporary.
    const Json::Value config = Read("server/config/worlds.json")["worlds"][static_cast<std::size_t>(GetParam() - 1)];
    EXPECT_EQ(config["world_id"], _worldId);
    for (const char* kind : {"bots", "wild", "pickups"})
        for (const Json::Value& cell : config[kind]["placements"]) expectReached(kind, Wire::As<Coord>(cell));
    // Events are for everybody, also for those to whom the world has yet to tell its story.
    if (const SceneObject* story = _world.object().FindDeep("Story"))
        for (const char* road : {"North", "West", "East", "South"})
            if (SceneObject* block = story->Find(road)) block->SetActive(true);
    // Filled again now that the roads are shut. The earlier set is still the right one for what
    // waits until the story is told.
    const auto reachedByNewcomers = Reached();
    const auto expectOpen = [&](const char* what, Coord cell) {
        EXPECT_TRUE(reachedByNewcomers.contains({cell.x, cell.z})) << what << " at " << cell.ToString();
    };
    const Json::Value events = Read("server/config/events.json");
    for (const Json::Value& hideouts : events["roaming"]["hideouts"])
        if (hideouts["world_id"] == _worldId)
            for (const Json::Value& cell : hideouts["cells"]) expectOpen("roaming Kibbo", Wire::As<Coord>(cell));

    // What is announced to everybody can be reached by those who began yesterday.
    constexpr int kLevelAfterTheFirstDay = 7;
    // A world whose lowest level is 8 or more may have neither a sale nor a raid.
    const auto expectOpenToNewcomers = [&](const char* what) {
        EXPECT_LE(config["player_level"]["min"], kLevelAfterTheFirstDay) << what;
    };
    const Json::Value sales = Read("server/config/sales.json");
    for (const Json::Value& world : sales["dimensions"])
        if (std::to_string(world.get<int>()) == _worldId) expectOpenToNewcomers("a sale");
    for (const Json::Value& place : events["raid"]["places"]) {
        if (std::to_string(place["world_id"].get<int>()) != _worldId) continue;
        expectOpenToNewcomers("a raid boss");
        const Coord boss = Wire::As<Coord>(place["cell"]);
        for (const int x : {-1, 0, 1}) {  // it is that wide, and must be met from the front
            expectOpen("raid boss", boss + Coord{x, 0});
            expectOpen("before the raid boss", boss + Coord{x, -1});
        }
        // With the boss in place exactly its own three cells may be lost: of 500 cells 497 must
        // remain. If fewer remain, it cuts off land behind it.
        const auto around = Reached({{boss.x - 1, boss.z}, {boss.x, boss.z}, {boss.x + 1, boss.z}});
        EXPECT_EQ(around.size() + 3, reachedByNewcomers.size()) << "the raid boss stands in the way";
    }

    std::set<eMPNodeInteractionType> kinds;
    for (MPNode* node : _world.object().GetAllInChildren<MPNode>(true)) {
        kinds.insert(node->interactionType);
        // Read before interaction is switched on, as it decides how strict the next check is.
        const bool isThere = node->object().isActive();  // some come later
        node->EnableInteraction(true);
        // One side is enough. For a node to its right the player stands one cell to the left,
        // which must be reachable. If the node is active, looking right from there must find this
        // very node and not another that is nearer; one that isn't active yet needs just the
        // reachable cell.
        const bool canBeMet = std::ranges::any_of(kDirections, [&](eDirection way) {
            const Coord before = node->GetCoord() - Coord::GetCoordFromDirection(way);
            return reached.contains({before.x, before.z}) &&
                   (!isThere || MPNode::On(NodeUtils::GetCollidingWithInteractionPoint(
                                    Coord::GetPositionFromCoord(before), way)) == node);
        });
        EXPECT_TRUE(canBeMet) << node->object().name() << " at " << node->GetCoord().ToString();
    }
    using enum eMPNodeInteractionType;
    // Each dimension must have all of these. The sale is among them because the constructor has
    // put it there.
    for (const auto kind : {PORTAL, HEALING_CENTER, STORAGE, KIBBO_LAB, SALESMAN_ZORV, ARENA_KIOSK, TRADE_KIOSK,
                            CRAFT_TABLE, GACHA_MACHINE, NPC, MOVING_KIBBOS_NPC, ZORA_SALE})
        EXPECT_TRUE(kinds.contains(kind)) << static_cast<int>(kind);
}

TEST_P(EachDimension, BotsHaveFreeWays) {
    const auto paths = MPBotPathDefs::GetPathDatasForWorld(_worldId);
    EXPECT_GE(paths.size(), 8u);
    for (const MPBotPath& path : paths) {
        ASSERT_FALSE(path.start.empty());
        ASSERT_FALSE(path.loop.empty());
        // The way from the start, once round the loop and back to its first cell, so that the
        // closing stretch is checked too.
        auto way = path.start;
        way.insert(way.end(), path.loop.begin(), path.loop.end());
        way.push_back(path.loop.front());
        Coord cell = way.front().coord;
        for (const MPBotPathCoordData& goal : way) {
            // Goals may lie far apart, so each cell between them is walked. The first goal is the
            // starting cell, where this loop does nothing.
            while (cell != goal.coord) {
                const eDirection direction = Coord::GetDirectionFromCoord(goal.coord - cell);
                // Unlike IsFree this counts blockers as well: a bot may not go where just a player
                // could be let through.
                ASSERT_FALSE(NodeUtils::IsCollidingInDirection(Coord::GetPositionFromCoord(cell), direction,
                                                               ~NodeUtils::KInteractionLayerMask))
                    << cell.ToString() << " to " << goal.coord.ToString();
                cell = cell + Coord::GetCoordFromDirection(direction);
            }
            const bool isInTheWay =
                std::ranges::any_of(kDirections, [place = Coord::GetPositionFromCoord(cell)](eDirection way) {
                    return NodeUtils::GetCollidingWithInteractionPoint(place, way);
                });
            // Passing an interaction point is fine, resting beside one is not, as the bot would
            // stand where players want to be.
            EXPECT_FALSE(isInTheWay && goal.stopDelay > 0) << "rests before something at " << cell.ToString();
        }
    }
}

// Three people arrive one after another, each told where the earlier ones are. Two cells apart
// isn't enough: beside (10,10), (12,11) fails and (13,10) passes.
TEST_P(EachDimension, WhoArrivesStandsBesideTheOthersAndTheirTeams) {
    for (const auto& [isRevive, isArena] : {std::pair(false, false), {true, false}, {false, true}}) {
        const bool isPortal = !isRevive && !isArena;
        // Who comes through the portal walks one cell down at once, so the cell after that step is
        // compared and handed on.
        const Coord firstStep = Coord::GetCoordFromDirection(isPortal ? eDirection::DOWN : eDirection::NONE);
        std::vector<Coord> others;
        for (int i = 0; i < 3; ++i) {
            const Coord cell = MPWorldDefs::GetPlayerSpawnCoord(_worldId, isRevive, isArena, others) + firstStep;
            for (const Coord other : others)
                EXPECT_TRUE(std::abs(cell.x - other.x) > 2 || std::abs(cell.z - other.z) > 2)
                    << cell.ToString() << " and " << other.ToString();
            others.push_back(cell);
        }
    }
}

TEST_F(OnlineWorld, ItsStoryBeginsWhereThePlayerArrives) {
    struct : Surroundings {
        bool isUntold = true;
        bool IsStoryUntold(std::string_view worldId) const override { return isUntold && worldId == "5"; }
    } game;
    // Surroundings now points to a local object, so it must be reset before the test returns. The
    // checks between are EXPECTs, which don't leave early.
    Surroundings::Set(&game);
    const auto arrival = [](const char* worldId) { return MPWorldDefs::GetPlayerSpawnCoord(worldId, false, false, {}); };
    const Coord before = arrival("5"), elsewhere = arrival("1");
    // Just world 5 has an untold story here, so its arrival must change with the flag while that
    // of world 1 stays.
    game.isUntold = false;
    EXPECT_NE(arrival("5"), before);
    EXPECT_EQ(arrival("1"), elsewhere);
    Surroundings::Set(nullptr);
}

TEST_F(OnlineWorld, ComesBackFromOtherScreensWithoutTheSaleThatIsOver) {
    MPLTEEventData sale;
    sale.id = "sale";
    sale.dimension_id = 1;
    // The end of the sale alone doesn't take the node away while the world is on show. That
    // happens on the way through the cache below.
    for (const eLTEPhase phase : {eLTEPhase::ACTIVE, eLTEPhase::ENDED}) {
        sale.phase = phase;
        _world.RefreshSaleNode(sale);
        EXPECT_TRUE(_world.FindNetNode("sale"));
    }
    Step(.1f);
    _world.RefreshIntoCache();
    _world.RefreshFromCache();
    EXPECT_FALSE(_world.FindNetNode("sale"));
}

TEST_F(OnlineWorld, BotsGoRoundAndStopAndRest) {
    auto bot = std::make_shared<MPBotData>();
    bot->netId = "bot";
    bot->type = eMPOpponentType::BOT;
    bot->state = eMPOpponentState::WORLD;
    _world.CreateBotNode(bot, true);
    auto* node = dynamic_cast<MPBotNode*>(_world.FindNetNode("bot"));
    ASSERT_TRUE(node);
    EXPECT_EQ(node->GetCoord(), bot->pathStart.front().coord) << "comes through the portal";
    std::set<std::pair<int, int>> seen;
    float stood = 0;
    // A minute in frames. The bot must see more than 20 cells and stand for more than 8 but less
    // than 50 seconds in all, so it neither hurries on without rest nor gets stuck.
    for (int frame = 0; frame < 60 * 60; ++frame) {
        Step(1 / 60.0f);
        seen.insert({node->GetCoord().x, node->GetCoord().z});
        stood += node->moveModule->isMoving ? 0 : 1 / 60.0f;
    }
    EXPECT_GT(seen.size(), 20u);
    EXPECT_GT(stood, 8);
    EXPECT_LT(stood, 50);
    bot->state = eMPOpponentState::OCCUPIED;
    node->RefreshState();
    // Time to finish a step that had begun, so that the cell noted next is where it really stops.
    Step(.3f);
    const Coord place = node->GetCoord();
    Step(15);
    EXPECT_EQ(node->GetCoord(), place) << "busy";
    // Both paths are emptied and the record is given the cell where the bot stands, so nothing is
    // left that could send it elsewhere.
    bot->path.clear();
    bot->pathStart.clear();
    bot->useStartingPath = false;
    bot->placementData.coord = place;
    bot->state = eMPOpponentState::WORLD;
    node->RefreshState();
    Step(2);
    EXPECT_EQ(node->GetCoord(), place) << "without a path it stays";
}

TEST_F(OnlineWorld, BotsDontRestWhereOthersWantToGo) {
    const auto nodes = _world.object().GetAllInChildren<MPNode>();
    const auto board = std::ranges::find(nodes, eMPNodeInteractionType::TRADE_KIOSK, &MPNode::interactionType);
    ASSERT_NE(board, nodes.end());
    const Coord somebody{36, 10}, beforeBoard = (*board)->GetCoord() + Coord{0, -1};
    Somebody(somebody);
    for (const Coord taken : {somebody, beforeBoard}) {
        SCOPED_TRACE(taken.ToString());
        // Two cells off, away from what is in the way: (36,12) for the user at (36,10), and
        // further down for the cell before the board. Both cells ask for the same rest, so a
        // difference can only come from what is near.
        const Coord free = taken + Coord{0, taken == somebody ? 2 : -2};
        const MPNodeMoveModule& walk = Bot({{taken, 5}, {free, 5}});
        // The two cells differ in z alone, so z is enough as a key.
        std::map<int, float> stood;
        for (int frame = 0; frame < 60 * 60; ++frame) {
            Step(1 / 60.0f);
            if (!walk.isMoving) stood[walk.coord.z] += 1 / 60.0f;
        }
        EXPECT_LT(stood[taken.z], 1);
        EXPECT_GT(stood[free.z], 8);
    }
}

// In another game the bot is somewhere else, and players there walk to where it stands here.
TEST_F(OnlineWorld, BotsMakeRoomForWhoComes) {
    const MPNodeMoveModule& walk = Bot({{{36, 6}}, {{36, 30}}});
    float stood = 0;
    // Waits for one unbroken stop of a second, wherever it comes; any movement sets the count back
    // to 0. If none comes within a minute, the test ends at the ASSERT.
    for (int frame = 0; frame < 60 * 60 && stood < 1; ++frame) {
        Step(1 / 60.0f);
        stood = walk.isMoving ? 0 : stood + 1 / 60.0f;
    }
    ASSERT_GE(stood, 1);
    // A copy, since walk.coord changes as the bot moves.
    const Coord place = walk.coord;
    Somebody(place);
    Step(.5f);
    EXPECT_NE(walk.coord, place);
}

// No time passes here, so the user stays at (36,30) and each case finds the queue that the one
// before has left: the second can add a single cell because the first has already queued up to z
// 33. The history runs from the newest cell back, the queue from the next cell on. A history that
// doesn't join up, as in the fourth case, is dropped and the target alone remains.
TEST_F(OnlineWorld, PlacementsBecomeAWay) {
    MPUserNode& user = Somebody({36, 30});
    auto& module = *user.object().Get<MPNodeUdpPlacementModule>();
    const struct {
        const char* what;
        Coord cell;
        std::vector<Coord> history;
        std::vector<Coord> queue;
    } cases[] = {
        {"three cells away, with the way there", {36, 33}, {{36, 32}, {36, 31}}, {{36, 31}, {36, 32}, {36, 33}}},
        {"one more", {36, 34}, {{36, 33}, {36, 32}}, {{36, 31}, {36, 32}, {36, 33}, {36, 34}}},
        {"next to it: the rest is forgotten", {37, 30}, {}, {{37, 30}}},
        {"far away without a way", {36, 40}, {{36, 39}}, {{36, 40}}},
        {"where it is", {36, 30}, {}, {}},
    };
    for (const auto& c : cases) {
        module.ApplyPlacementDataToQueue(MPNodePlacementData(c.cell, eDirection::UP, c.history));
        EXPECT_TRUE(std::ranges::equal(module.coordsQueue(), c.queue)) << c.what;
    }
}

// Somebody walks about; each step is told 150 ms late or a little later, and one message in twenty is lost.
TEST_F(OnlineWorld, OthersWalkSmoothlyOverABadLine) {
    constexpr float kFrame = 1 / 60.0f, kStep = .2f;
    MPUserNode& user = Somebody({36, 6});
    // 38 cells up to z 43 and 24 to the right make 62, with one corner.
    std::vector<Coord> way;
    for (int z = 6; z <= 43; ++z) way.push_back({36, z});
    for (int x = 37; x <= 60; ++x) way.push_back({x, 43});
    struct Message {
        float due;
        MPNodePlacementData placement;
    };
    std::vector<Message> messages;
    for (int i = 1; i < std::ssize(way); ++i) {
        if (Random::Int(0, 20) == 0) continue;
        std::vector<Coord> history;
        // Up to six earlier cells, newest first: message 10 carries cells 9 down to 4. This lets
        // the next message fill the gap of a lost one. As i begins at 1, there is at least one
        // cell for history.front() below.
        for (int back = i - 1; back >= std::max(0, i - 6); --back) history.push_back(way[static_cast<std::size_t>(back)]);
        const eDirection facing = Coord::GetDirectionFromCoord(way[static_cast<std::size_t>(i)] - history.front());
        // Message 5 is due between 1.15 and 1.2 s. The random part is shorter than a step, so
        // messages stay in order, which the single index in the loop below needs.
        messages.push_back({static_cast<float>(i) * kStep + .15f + Random::Float(0, .05f),
                            MPNodePlacementData(way[static_cast<std::size_t>(i)], facing, history)});
    }
    int pauses = 0;
    float stood = 0;
    std::size_t next = 0;
    glm::vec3 last = user.object().transform().position();
    // 12.4 s for the way and 2 s more to catch up with the delay.
    for (float time = 0; time < static_cast<float>(way.size()) * kStep + 2; time += kFrame) {
        for (; next < messages.size() && messages[next].due <= time; ++next)
            user.UpdateWithUdpPlacementData(messages[next].placement);
        Step(kFrame);
        const glm::vec3 place = user.object().transform().position();
        // At one cell in .2 s a frame covers about .083, so .25 leaves room to hurry at three
        // times that pace but not to jump.
        EXPECT_LT(glm::distance(place, last), .25f) << "a leap at " << time;
        EXPECT_NE(std::ranges::find(way, user.GetCoord()), way.end()) << "off the way";
        // Standing is right in the first and last cell, so only the cells between them count.
        const bool stands = place == last, isUnderWay = user.GetCoord() != way.front() && user.GetCoord() != way.back();
        last = place;
        // Must come before stood is updated: it is still 0 in the first frame of a stop, so each
        // stop is counted once.
        if (stands && isUnderWay && stood == 0) ++pauses;
        stood = stands && isUnderWay ? stood + kFrame : 0;
        EXPECT_LT(stood, .15f) << "a long stop at " << time;
    }
    EXPECT_EQ(user.GetCoord(), way.back());
    EXPECT_LE(pauses, 2);
}

TEST_F(OnlineWorld, AMenuLeavesNoEmoteAboveAnybody) {
    MPUserNode& user = Somebody({36, 30});
    const SceneObject& emote = *user.object().Find("Emote");
    user.DisplayEmote("smug");
    Step(.5f);
    // Asks for the emote's own switch, not whether its parents are active, so a hidden world can't
    // be mistaken for an emote that was put away.
    EXPECT_TRUE(emote.isActiveSelf());
    _world.ShowWorld(false);
    Step(.1f);
    _world.ShowWorld(true);
    EXPECT_FALSE(emote.isActiveSelf());
}

/*
 * Builds worlds and looks at them as the player would find them: what can be reached, how many
 * nodes of a kind there are, whether a saved world comes back the same, who answers for a Kibbo
 * and when the way out opens. Build starts a world at the entrance and Step lets time pass. Survey
 * tells what can be reached at that moment, so it is made anew after a change.
 */
#include "WorldTest.h"
#include "campaign/world/nodes/KibboNode.h"
#include "tools/worlds/Survey.h"

static constexpr const char* kEntrance = "SegmentedWorldPortal";

class GeneratedWorld : public WorldTest {};

TEST_F(GeneratedWorld, LetsThePlayerReachEverythingWithinItsQuotas) {
    for (unsigned seed = 0; seed < 210; ++seed) {
        Random::Seed(seed);
        SetBadges(static_cast<int>(seed % 4));
        const std::string worldID =
            *WorldDefs::GetSegmentedWorldID(static_cast<int>(seed) % WorldDefs::SegmentedWorldIDCount());
        WorldController& world = Build(worldID, kEntrance);
        EXPECT_THAT(Survey(world).unreachable, testing::IsEmpty()) << worldID << " " << seed;

        // The badges decide the size, so this has to go with SetBadges above: 1 badge gives 4, 2
        // give 6, and 0 or 3 give 9. The least number of wild Kibbos follows from it: 2, 3 or 4.
        const int size = seed % 4 == 1 ? 4 : seed % 4 == 2 ? 6 : 9;
        const auto limits = WorldDefs::GetLimits(worldID, size);
        EXPECT_LE(world.trainersRemainingCount, limits.at(ePlaceholderType::TRAINER));
        EXPECT_GE(world.trainersRemainingCount, 1) << worldID << " " << seed;
        EXPECT_EQ(world.itemCratesRemainingCount, 1) << worldID << " " << seed;
        EXPECT_EQ(world.gymLeadersRemainingCount, 1);
        int wild = 0;
        for (const KibboNode* kibbo : world.object().GetAllInChildren<KibboNode>())
            wild += kibbo->interactionPoint->isActive() && !kibbo->spokesman;
        EXPECT_LE(wild, limits.at(ePlaceholderType::KIBBO));
        EXPECT_GE(wild, size / 2) << worldID << " " << seed;
        world.object().Destroy();
        Step(.02f);
    }
}

static std::vector<std::string> Inventory(const WorldController& world) {
    std::vector<std::string> nodes;
    for (const AdvancedNode* node : world.object().GetAllInChildren<AdvancedNode>(true)) {
        const glm::vec3 place = node->object().transform().position();
        nodes.push_back(node->object().name() + " " + (node->data() ? node->data()->id : "") + " " + node->assetID +
                        " " + Coord::GetCoordFromPosition(place).ToString());
    }
    // Sorted, so that the same nodes in another order still count as the same world.
    std::ranges::sort(nodes);
    return nodes;
}

TEST_F(GeneratedWorld, ComesBackAsItWasSaved) {
    Random::Seed(5);
    WorldController& world = Build("Meadow", kEntrance);
    Step(3);  // the portal is closed behind the player
    world.SaveWorld();
    Step(.02f);
    // Strings and not pointers, for the world is gone by the time the restored one is compared
    // with it.
    const auto before = Inventory(world);
    const Coord place = world.player()->moveModule->coord;
    world.object().Destroy();
    Step(.02f);

    auto& restored = SceneObject::New("Restored").Add<WorldController>();
    restored.SetUpFromSave("Meadow", "Meadow");
    EXPECT_EQ(Inventory(restored), before);
    EXPECT_EQ(restored.player()->moveModule->coord, place);
    EXPECT_TRUE(restored.IsPlayerInputEnabled());
}

TEST_F(GeneratedWorld, KibbosLeaveTheTalkingToTheirOwner) {
    Random::Seed(5);
    WorldController& world = Build("Meadow", kEntrance);
    int teams = 0;
    for (const KibboNode* kibbo : world.object().GetAllInChildren<KibboNode>()) {
        if (!kibbo->spokesman) continue;
        ++teams;
        EXPECT_TRUE(kibbo->interactionPoint->isActive());
        EXPECT_EQ(AdvancedNode::On(&kibbo->object()), kibbo->spokesman.get());
        kibbo->spokesman->ActivateInteractionPoint(false);  // on the way back to their place
        EXPECT_FALSE(AdvancedNode::On(&kibbo->object()));
        // Several Kibbos may share a spokesman, and the next of them expects his interaction point
        // to be active again.
        kibbo->spokesman->ActivateInteractionPoint(true);
    }
    EXPECT_GT(teams, 0);
}

TEST_F(GeneratedWorld, OpensItsWayOutWhenTheLeaderIsBeaten) {
    WorldController& world = Build("Meadow", kEntrance);
    const auto* gym = world.object().GetInChildren<GymNode>();
    // The cell to watch lies two further up in z than the gym itself.
    const Coord door = Coord::GetCoordFromPosition(gym->object().transform().position()) + Coord(0, 2);
    EXPECT_FALSE(Survey(world).IsReached(door));
    world.RefreshGymLeaderDefeated();
    Step(1);
    EXPECT_TRUE(Survey(world).IsReached(door));
    EXPECT_TRUE(gym->IsPortalOpen);
}

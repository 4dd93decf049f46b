/*
 * Sets a player down in a town or the tutorial, lets frames run and then checks what can be
 * reached, whether there is input and whether the party can leave. Nothing moves between the calls
 * of Step, so an expectation describes the world after the frames before it. Reachability comes
 * from Survey, which is taken again after the world has changed.
 */
#include "WorldTest.h"
#include "campaign/world/nodes/KibboNode.h"
#include "content/KibboDefs.h"
#include "profile/PlayerDefs.h"
#include "tools/worlds/Survey.h"

class Town : public WorldTest {};

TEST_F(Town, LetsThePlayerInAtEveryEntrance) {
    PlayerDefs::SetCouncilMemberDefeated(1);
    PlayerDefs::SetCouncilMemberDefeated(2);  // from then on the way to the arena is free
    for (const std::string entrance : {"ZenholdPortal", "ZenholdPostwickPortal", "ZenholdCouncilChambers",
                                       "ZenholdTournament", "ZenholdHealingCenter"}) {
        WorldController& town = Build("Zenhold", entrance);
        Step(3);
        ASSERT_TRUE(town.player()) << entrance;
        EXPECT_TRUE(town.IsPlayerInputEnabled()) << entrance;
        EXPECT_THAT(Survey(town).unreachable, testing::IsEmpty()) << entrance;
        // The old world goes before the next entrance builds its own in the same fixture.
        // Step(.02f) is a single frame, as 1.2 rounds to 1.
        town.object().Destroy();
        Step(.02f);
    }
}

TEST_F(Town, TutorialLeadsFromThePortalToTheGym) {
    auto& tutorial = Build<WorldTutorialController>("Tutorial", "SegmentedWorldPortal");
    Step(3);
    const auto before = Survey(tutorial);
    auto* leader = tutorial.object().GetInChildren<GymNode>();
    const Coord door = Coord::GetCoordFromPosition(leader->object().transform().position()) + Coord(0, 1);
    EXPECT_FALSE(before.IsReached(door)) << "the sign bars the way until a Kibbo is caught";
    tutorial.WildKibboCaught();
    Step(.02f);
    const auto after = Survey(tutorial);
    EXPECT_TRUE(after.IsReached(door));
    EXPECT_THAT(after.unreachable, testing::IsEmpty());
}

TEST_F(Town, ThePartyLeavesThroughThePortal) {
    for (const char* id : {"KibboDefault", "KibboBaby"}) {
        // Caught before the world is built, so that the last loop has followers to look at.
        PlayerDefs::SetKibboCaught(KibboDefs::GetNewKibboData(id, 5, eIVSetUp::NONE, eEVSetUp::NONE), true);
    }
    WorldController& town = Build("Zenhold", "ZenholdPortal");
    Step(4);
    struct Listener : Component {
        bool hasMetPortal = false;
        void Met(PlayerNode*, AdvancedNode* node, bool isTrigger) {
            hasMetPortal |= isTrigger && node->data()->id == "ZenholdPortal";
        }
    };
    auto& heard = town.object().Add<Listener>();
    town.PlayerInteractStartEvent.Add(&heard, &Listener::Met);
    town.DPadChanged(eDirection::UP);
    // At most 180 frames, three seconds of play, so a portal that never reports ends in the failed
    // assertion below and not in an endless loop.
    for (int frame = 0; frame < 180 && !heard.hasMetPortal; ++frame) Step(.02f);
    ASSERT_TRUE(heard.hasMetPortal) << "the portal notices who walks into it";

    const Running leaving = town.Start(town.RemovePlayerNode(eDirection::UP, 2));
    Step(2);
    EXPECT_FALSE(leaving);
    EXPECT_FALSE(town.player()->object().isActiveSelf());
    for (const auto& kibbo : town.player()->GetFollowingKibboies()) EXPECT_FALSE(kibbo->object().isActiveSelf());
}

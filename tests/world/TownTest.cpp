#include "WorldTest.h"
#include "profile/PlayerDefs.h"
#include "tools/worlds/Survey.h"

class Town : public WorldTest {};

TEST_F(Town, LetsThePlayerInAtEveryEntrance) {
    PlayerDefs::SetCouncilMemberDefeated(1);
    PlayerDefs::SetCouncilMemberDefeated(2);  // from then on the way to the arena is free
    for (const std::string entrance : {"ZenholdPortal", "ZenholdPostwickPortal", "ZenholdCouncilChambers", "ZenholdTournament",
                                       "ZenholdHealingCenter"}) {
        WorldController& town = Build("Zenhold", entrance);
        Step(3);
        ASSERT_TRUE(town.player()) << entrance;
        EXPECT_TRUE(town.IsPlayerInputEnabled()) << entrance;
        EXPECT_THAT(Survey(town).unreachable, testing::IsEmpty()) << entrance;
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

/*
 * Draws bot paths corner by corner and checks what comes of them: a new corner snaps to a straight
 * line from the last one, and a draft can be exported once it has a start and a closed round.
 */
#include "tools/paths/BotPathDraft.h"

#include <gtest/gtest.h>

static BotPathDraft Drawn(std::initializer_list<Coord> start, std::initializer_list<Coord> loop) {
    BotPathDraft draft;
    for (const Coord cell : start) draft.Place(cell);
    draft.isEditingStart = false;
    for (const Coord cell : loop) draft.Place(cell);
    return draft;
}

TEST(BotPathDraft, TheNextCornerLiesStraightAheadOfTheLastOne) {
    BotPathDraft draft = Drawn({{5, 5}, {9, 6}, {8, 12}, {11, 15}}, {});
    // {9, 6} lies 4 cells across and 1 up from {5, 5}, so the longer way wins and the corner
    // becomes {9, 5}.
    EXPECT_EQ(draft.start, (std::vector<Coord>{{5, 5}, {9, 5}, {9, 12}, {9, 15}}));

    draft = Drawn({}, {{20, 20}});
    draft.isEditingStart = true;
    draft.Place({25, 21});  // with no start yet, it is the round that goes on
    EXPECT_EQ(draft.start, std::vector<Coord>{Coord(25, 20)});
}

TEST(BotPathDraft, IsDoneWithAStartAndARoundOfFourCorners) {
    BotPathDraft draft = Drawn({{5, 5}}, {{5, 9}, {9, 9}, {9, 5}});
    EXPECT_FALSE(draft.CanExport());
    draft.Place({5, 5});
    EXPECT_TRUE(draft.CanExport());
    EXPECT_EQ(draft.ToPath(true).start.back().coord, Coord(5, 9)) << "The start leads to the round.";

    for (int corner = 0; corner < 4; ++corner) {
        EXPECT_FALSE(draft.CanSwitch()) << "There is a round already.";
        draft.RemoveLast();
    }
    EXPECT_TRUE(draft.CanSwitch());
    EXPECT_EQ(draft.start.size(), 1);
}

/*
 * Checks how definition tables turn JSON cells into numbers, flags, words and lists, and what they
 * return when a cell, row or whole table is absent or unreadable. Most tests put JSON into the
 * fixture's tables under a name, then set up a table of that name and query it. Reading does not
 * throw: a fallback value comes back, and problems are collected as error texts. Item and recipe
 * definitions built on such tables are checked for keeping entries of equal order.
 */
#include <gtest/gtest.h>

#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPRecipeDefs.h"
#include "tests/support/Rules.h"

TEST_F(Rules, ReadsCellsAsAsked) {
    tables["T"] = R"({"A": {"id": "A", "word": "x, y", "int": " +12 ", "fraction": 12.0, "float": "1.5", "bad": "abc",
                            "zero": 0, "no": "False", "yes": true, "side": "GYM_LEADER", "list": [1, 2]},
                      "B": {"id": "B"}})";
    // Must come before the reads, since some cells below are unreadable on purpose.
    ExpectErrors();
    DefinitionTable table("T");
    table.SetUp();

    // Cells are judged by their text. Int allows blanks and a plus sign but no decimal point, so
    // 12.0 gives 0 while Float gives 12. Bool is false for "False" and for empty text, so even 0
    // and "abc" are true. A list has no text and reads like a missing cell.
    const struct { const char* key; int number; float real; bool flag; std::string text; } cases[] = {
        {"int", 12, 12, true, " +12 "},  {"fraction", 0, 12, true, "12.0"}, {"float", 0, 1.5f, true, "1.5"},
        {"bad", 0, 0, true, "abc"},      {"zero", 0, 0, true, "0"},         {"no", 0, 0, false, "False"},
        {"missing", 0, 0, false, ""},    {"list", 0, 0, false, ""},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(table.Int("A", c.key), c.number) << c.key;
        EXPECT_EQ(table.Float("A", c.key), c.real) << c.key;
        EXPECT_EQ(table.Bool("A", c.key), c.flag) << c.key;
        EXPECT_EQ(table.Text("A", c.key), c.text) << c.key;
    }
    EXPECT_EQ(table.Enum<eTrainerType>("A", "side"), eTrainerType::GYM_LEADER);
    EXPECT_EQ(table.List("A", "word", ", "), (std::vector<std::string>{"x", "y"}));
    // There is no row C; asking for it gives empty text like a missing cell.
    EXPECT_EQ(table.Text("C", "word"), "");
    EXPECT_EQ(table.Ids(), (std::vector<std::string>{"A", "B"}));
    // Two rows have the indices 0 and 1, so 2 is the first one outside.
    EXPECT_EQ(table.Id(2), std::nullopt);
    EXPECT_FALSE(errors.empty());

    // Starts counting afresh, so that exactly one error belongs to the enum read below.
    errors.clear();
    EXPECT_EQ(table.Enum<eTrainerType>("A", "bad"), eTrainerType::NONE);
    ASSERT_EQ(errors.size(), 1u);
    // The message has to name table, row and column, or nobody could find the bad cell.
    for (const char* place : {"T", "A", "bad"}) EXPECT_NE(errors[0].find(place), std::string::npos);
}

TEST_F(Rules, ReadsListsByTheCellThatHoldsTheId) {
    tables["T"] = R"([{"kibbo_id": "B", "number": 2}, {"kibbo_id": "A", "number": 1, "element": null}])";
    // Rows of a list have no key of their own, so the last argument says which cell holds the id.
    DefinitionTable table("T", DefinitionTable::kMultiplayer, "kibbo_id");
    table.SetUp();
    // The order of the file is kept, not sorted: B stands before A.
    EXPECT_EQ(table.Ids(), (std::vector<std::string>{"B", "A"}));
    EXPECT_EQ(table.Int("A", "number"), 1);
    // A null cell reads as empty text, not as the word null.
    EXPECT_EQ(table.Text("A", "element"), "");
}

TEST_F(Rules, OnlineEntriesHaveTheRestFromTheCampaign) {
    // The game's own table: what the entry says itself, what it leaves to the campaign, and an item that exists only
    // online.
    DefinitionTable table("ItemInfo", DefinitionTable::kMultiplayer, "item_id",
                          {{"use_self", "useonself"}, {"cost", "battlepoints"}, {"asset_id", "assetid"}});
    table.SetUp();
    EXPECT_TRUE(table.Bool("ItemGoldenHomework", "use_self"));
    EXPECT_EQ(table.Int("ItemKibboChip", "cost"), 60);
    EXPECT_EQ(table.Text("ItemShinyPotion", "asset_id"), "ItemShinyPotion");
    EXPECT_FALSE(table.Contains("ItemPortalDevice"));
}

TEST_F(Rules, WhatSharesItsPlaceInTheOrderIsAllThere) {
    // Both rows have sort order 7. An order kept as a map from number to id would lose one of
    // them, and an item would vanish from the shop.
    tables["ItemInfo"] = R"({"A": {"item_id": "A", "type": "ITEM", "sortorder": 7},
                             "B": {"item_id": "B", "type": "ITEM", "sortorder": 7}})";
    tables["RecipeInfo"] = R"({"A": {"recipe_id": "A", "sortorder": 1}, "B": {"recipe_id": "B", "sortorder": 1}})";
    MPItemDefs::SetUp();
    MPRecipeDefs::SetUp();
    EXPECT_EQ(MPItemDefs::GetPurchaseableItems(1).size(), 2u);
    // Here the ids come with the amounts owned, and a tie must not drop one either.
    EXPECT_EQ(MPItemDefs::GetOrderedListOfItems({{"A", 1}, {"B", 1}}, eMPItemType::ITEM).size(), 2u);
    EXPECT_EQ(MPRecipeDefs::GetOrderedIds().size(), 2u);
    // These definitions are static and would otherwise carry the two test rows into later tests.
    MPItemDefs::Remove();
    MPRecipeDefs::Remove();
}

TEST_F(Rules, MissingAndBrokenTablesAreEmpty) {
    ExpectErrors();
    // The object is never closed, so parsing fails.
    tables["Broken"] = "{\"A\": ";
    for (const char* name : {"Missing", "Broken"}) {
        DefinitionTable table(name);
        table.SetUp();
        EXPECT_EQ(table.Count(), 0) << name;
        EXPECT_EQ(table.Int("A", "b"), 0) << name;
    }
    // A missing table is silent, a broken one is reported once; reading from either gives the
    // usual fallbacks.
    EXPECT_EQ(errors.size(), 1u);  // the broken one
}

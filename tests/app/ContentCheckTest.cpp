/*
 * Checks that a newer content pack still has each name that the game's own table knows. Missing()
 * writes both packs to temporary folders and returns what MissingIn() reports.
 */
#include "app/ContentCheck.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/resources/Archive.h"
#include "tests/profile/TemporaryFolder.h"

static std::string Missing(const char* newer) {
    const auto pack = [](const TemporaryFolder& folder, const char* table) {
        std::filesystem::create_directories(folder / "texts");
        // Null leaves the file out altogether.
        if (table) std::ofstream(folder / "texts/KibboInfo") << table;
        return Archive::Open(folder);
    };
    const TemporaryFolder own, other;
    return MissingIn(*pack(other, newer), *pack(own, R"({"KibboA": {"name": "A"}, "KibboB": {"name": "B"}})"));
}

TEST(ContentCheck, NewerTablesHaveWhatTheGameKnows) {
    EXPECT_EQ(Missing(R"({"KibboB": {"name": "New"}, "KibboC": {"lives": [{"x": 1}, [2]]}, "KibboA": {}})"), "");
    // Only names at the top count: KibboB inside KibboA is still missing.
    EXPECT_EQ(Missing(R"({"KibboA": {"KibboB": {}}})"), "texts/KibboInfo: KibboB");
    // Valid JSON that is no object, such as 7, is reported like a table that breaks off.
    for (const char* unreadable : {R"({"KibboA": {"name": "A"}, "KibboB": {"na)", "", "7", R"("KibboA")"})
        EXPECT_EQ(Missing(unreadable), "texts/KibboInfo") << unreadable;
    EXPECT_EQ(Missing(nullptr), "texts/KibboInfo");
}

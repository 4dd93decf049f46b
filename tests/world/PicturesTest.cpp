/*
 * Gathers the names of all pictures listed for three packs and looks up each name that the world
 * templates use for sprites and particles. The templates are searched as text with regular
 * expressions.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <regex>
#include <set>

// A missing file reads as empty. For an index that makes the JSON parser throw, so the test fails.
static std::string Read(const std::filesystem::path& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

TEST(Pictures, AreThereForAllThatStandsAndFliesInWorlds) {
    std::set<std::string> pictures;
    for (const char* pack : {"world", "battle", "people"}) {
        const std::string index = Read("build/content/generated/" + std::string(pack) + "/sprites.json");
        const auto listed = nlohmann::json::parse(index);
        for (const auto& picture : listed.items()) pictures.insert(picture.key());
    }
    // The blank before asset keeps out fields whose names merely end that way.
    static const std::regex tags("<World(Sprite|Particles)\\b([^>]*)>"), asset(" assets?=\"([^\"]*)\""), comma(", *");
    for (const auto& file : std::filesystem::recursive_directory_iterator("assets/world")) {
        if (file.path().extension() != ".xml") continue;
        // Kept in a variable because the iterator points into it; the same holds for fields and
        // list below.
        const std::string text = Read(file);
        for (std::sregex_iterator tag(text.begin(), text.end(), tags), end; tag != end; ++tag) {
            const std::string fields = (*tag)[2];
            std::smatch named;
            if (!std::regex_search(fields, named, asset)) {
                EXPECT_EQ((*tag)[1], "Sprite") << "without a picture nothing flies in " << file.path();
                continue;
            }
            const std::string list = named[1];
            // With -1 the iterator gives what lies between the commas: "a, b" becomes "a" and "b".
            for (std::sregex_token_iterator name(list.begin(), list.end(), comma, -1), last; name != last; ++name)
                EXPECT_TRUE(pictures.contains(*name)) << *name << " in " << file.path();
        }
    }
}

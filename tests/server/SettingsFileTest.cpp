/*
 * Checks how the owner's file, config/shop.json in one folder, is laid over the shipped shop.json
 * in another, and what is said of values, keys and files that don't fit. With writes the owner's
 * file anew and loads the pair, so each call stands for one state of that file.
 */
#include "server/core/SettingsFile.h"

#include <gmock/gmock.h>

#include <fstream>

#include "engine/core/Log.h"
#include "tests/profile/TemporaryFolder.h"

class SettingsFileTest : public testing::Test {
protected:
    SettingsFileTest() {
        std::filesystem::create_directories(own / "config");
        std::ofstream(shipped / "shop.json") << R"({"opens": 9, "prices": {"chip": 5, "serum": 8}, "offers": [1, 2]})";
    }
    SettingsFile With(const std::string& text) const {
        std::ofstream(own / "config/shop.json") << text;
        return {shipped.path(), own.path(), "shop"};
    }

    TemporaryFolder shipped, own;
};

TEST_F(SettingsFileTest, TheOwnersFileHoldsWhatDiffers) {
    EXPECT_EQ(SettingsFile(shipped.path(), own.path(), "shop").As<int>("/prices/chip"), 5);
    // Objects are merged key by key, so serum keeps its 8 beside the new chip, while a list is
    // replaced whole: [1, 2] becomes [3], not [3, 2].
    const SettingsFile shop = With(R"({"prices": {"chip": 6}, "offers": [3]})");
    EXPECT_EQ(shop.value(), Json::Value::parse(R"({"opens": 9, "prices": {"chip": 6, "serum": 8}, "offers": [3]})"));
}

TEST_F(SettingsFileTest, WhatCannotBeUsedIsNamedByFileAndKey) {
    const auto faultOf = [&](const std::string& text) -> std::string {
        try {
            const SettingsFile shop = With(text);
            shop.As<std::vector<int>>("/offers");
        } catch (const std::runtime_error& fault) {
            const std::string path = (own / "config/shop.json").string() + ": ";
            return std::string(fault.what()).starts_with(path) ? fault.what() + path.size() : "of another file";
        }
        return "";
    };
    EXPECT_EQ(faultOf(R"({"prices": {"chip": "dear"}})"), "prices/chip: number expected");
    EXPECT_EQ(faultOf(R"({"offers": ["none"]})"), "offers: not a number");
    EXPECT_THAT(faultOf(R"({"opens": 8,})"), testing::HasSubstr("parse error at line 1"));

    std::string warning, stranger;
    // The handler is global and refers to locals of this test, so the old one must be back before
    // they go.
    const auto onError = std::exchange(Log::OnError, [&](const std::string& message) { warning = message; });
    // A key that isn't among the shipped ones is no fault: the file still loads, with a warning.
    EXPECT_EQ(faultOf(R"({"prices": {"ship": 6}})"), "");
    Log::OnError = [&](const std::string& message) { stranger += message; };
    // Differs from shop.json only in its capital, so this needs a file system that tells the two
    // apart.
    std::ofstream(own / "config/Shop.json") << "{}";
    SettingsFile::NameStrangers(shipped.path(), own.path());
    Log::OnError = onError;
    EXPECT_THAT(stranger, testing::HasSubstr("config/Shop.json: there are no settings"));
    EXPECT_THAT(stranger, testing::Not(testing::HasSubstr("shop.json")));
    EXPECT_THAT(warning, testing::HasSubstr("config/shop.json: prices/ship: there is no such setting"));
}

/*
 * Lets a test decide what game rules get to see: their tables, their random numbers, the player
 * and the world around. The fixture puts lambdas over its own fields into static hooks and takes
 * them out at its end. The player and the surroundings are plain fields that a test sets and the
 * overridden getters read. Each registers itself when built and registers null when destroyed, so
 * two of a kind mustn't overlap: the end of one would unset the other.
 */
#pragma once

#include <gtest/gtest.h>

#include <deque>
#include <fstream>
#include <iterator>

#include "content/DefinitionTable.h"
#include "content/PlayerView.h"
#include "content/Surroundings.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"

// Runs the rules on the game's own tables or on small ones given here, with chance under control.
class Rules : public testing::Test {
protected:
    Rules() {
        // An entry in tables hides the file of that id, whatever the pack. The path is relative,
        // so tests run from the folder that holds assets.
        DefinitionTable::Source = [this](std::string_view id, std::string_view pack) -> std::optional<std::string> {
            if (const auto own = tables.find(std::string(id)); own != tables.end()) return own->second;
            std::ifstream file("assets/tables/" + std::string(pack) + "/" + std::string(id) + ".json");
            if (!file) return {};
            return std::string(std::istreambuf_iterator<char>(file), {});
        };
        // Each draw takes the next number from 0 to 1, and the last one stays.
        Random::Override = [this] {
            // With draws {.2, .9} the rules get .2, .9, .9 and so on. front() needs an element, so
            // never leave the queue empty.
            const float draw = draws.front();
            if (draws.size() > 1) draws.pop_front();
            return draw;
        };
        // Kept because ExpectErrors replaces it; the destructor puts it back for the next test.
        _onError = Log::OnError;
    }
    ~Rules() override {
        // The lambdas hold this, so they mustn't outlive the fixture.
        DefinitionTable::Source = nullptr;
        Random::Override = nullptr;
        Log::OnError = _onError;
    }
    // From here on errors are kept instead of failing the test.
    void ExpectErrors() {
        Log::OnError = [this](const std::string& message) { errors.push_back(message); };
    }

    std::map<std::string, std::string> tables;
    std::deque<float> draws{0};
    std::vector<std::string> errors;

private:
    std::function<void(const std::string&)> _onError;
};

// A player whose progress a test sets.
struct TestPlayer : PlayerView {
    TestPlayer() { Set(this); }
    ~TestPlayer() override { Set(nullptr); }

    int badges = 0;
    int coins = 0;
    bool isStoryComplete = false;
    KibboList party;
    ItemCounts items;
    std::vector<std::string> avatars;
    std::map<std::string, int> trainersBeaten;

    int BadgeCount() const override { return badges; }
    int CoinCount() const override { return coins; }
    // Doesn't stop at zero: taking 5 from 3 leaves -2.
    void RemoveCoin(int amount) override { coins -= amount; }
    bool IsCouncilStoryComplete() const override { return isStoryComplete; }
    int TimesBeaten(const std::string& trainerID) const override {
        const auto beaten = trainersBeaten.find(trainerID);
        return beaten == trainersBeaten.end() ? 0 : beaten->second;
    }
    int CurrentTotalKibboCount() const override { return static_cast<int>(party.size()); }
    const KibboList& CurrentParty() const override { return party; }
    // One store serves every location, and changes made through the reference show in items.
    ItemCounts& CurrentItems(eCampaignLocationType) override { return items; }
    std::vector<std::string> BoughtAvatarIDs() const override { return avatars; }
};

struct TestSurroundings : Surroundings {
    TestSurroundings() { Set(this); }
    ~TestSurroundings() override { Set(nullptr); }

    bool isTutorial = false;
    std::string worldID;
    bool isWorldActive = false;
    eTrainerType opponent = eTrainerType::NONE;
    eBattleOutcomeType outcome = eBattleOutcomeType::NONE;
    double now = 0;
    bool isAdvertReady = false;
    int arrows = 0;
    std::map<std::string, float> achievements;

    bool IsTutorialBattle() const override { return isTutorial; }
    std::string WorldID() const override { return worldID; }
    bool IsWorldActive() const override { return isWorldActive; }
    eTrainerType OpponentType() const override { return opponent; }
    eBattleOutcomeType BattleOutcome() const override { return outcome; }
    double ServerTime() const override { return now; }
    double CorrectedDeviceTime() const override { return now; }
    bool IsAdvertReady() const override { return isAdvertReady; }
    void SetUpNavigationArrow() override { ++arrows; }
    // A later percentage for the same id replaces the earlier one.
    void SubmitAchievement(std::string_view id, float percent) override { achievements[std::string(id)] = percent; }
};

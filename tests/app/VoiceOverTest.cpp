/*
 * Plays voice lines by the name of their family and collects the names of the clips that were
 * picked. The loader makes a short tone for any name but "Missing", so the picks depend on
 * VoiceOverDefs alone.
 */
#include <gtest/gtest.h>

#include <set>

#include "app/App.h"
#include "app/AudioController.h"
#include "app/VoiceOverDefs.h"
#include "engine/audio/AudioDevice.h"
#include "engine/core/Engine.h"
#include "tests/support/Tone.h"

TEST(VoiceOver, PicksAnyVariantOfAFamily) {
    Engine engine;
    AudioDevice device(AudioDevice::Output::Clock);
    App::sound = &SceneObject::New("App").Add<AudioController>(
        [](const std::string& id, bool) { return id == "Missing" ? std::vector<std::byte>() : ToneFile(.1f); });
    const auto heard = [](const std::string& resource) {
        std::set<std::string> names;
        // With a hundred plays it is practically certain that each of three variants turns up.
        for (int i = 0; i < 100; ++i) names.insert(VoiceOverDefs::PlayRandom(resource, 1, 0, 0)->clip()->name());
        return names;
    };
    EXPECT_EQ(heard("QuillwickSave{0}.wav"),
              (std::set<std::string>{"QuillwickSave0.wav", "QuillwickSave1.wav", "QuillwickSave2.wav"}));
    // A family may have a single variant, number 0; a name without a placeholder is played as it
    // stands.
    EXPECT_EQ(heard("RaidBossHurt{0}.wav"), std::set<std::string>{"RaidBossHurt0.wav"});
    EXPECT_EQ(heard("RaidBossDazed.wav"), std::set<std::string>{"RaidBossDazed.wav"});
    EXPECT_FALSE(VoiceOverDefs::PlayRandom("Missing", 1, 0, 0));
    EXPECT_FALSE(VoiceOverDefs::PlayAvatarRandom("TrainerWin{0}.wav", "", 1, 0, 0));
    EXPECT_FALSE(VoiceOverDefs::PlayAvatarRandom("TrainerWin{0}.wav", std::nullopt, 1, 0, 0));
    EXPECT_TRUE(VoiceOverDefs::PlayAvatarRandom("TrainerWin{0}.wav", "Zorv", 1, 0, 0));
    // The pointer is global and must not outlive this test's controller.
    App::sound = nullptr;
}

/*
 * Plays an ordinary hit and a strong one together and tells them apart by pitch, as both get the
 * same tone from the loader.
 */
#include "battle/stage/BattleSounds.h"

#include <gtest/gtest.h>

#include <set>

#include "app/App.h"
#include "app/AudioController.h"
#include "engine/audio/AudioDevice.h"
#include "engine/core/Engine.h"
#include "tests/support/Tone.h"

TEST(BattleSounds, AStrongBlowIsHeardBesideTheOrdinaryOne) {
    Engine engine;
    AudioDevice device(AudioDevice::Output::Clock);
    App::sound = &SceneObject::New("App").Add<AudioController>(
        [](const std::string&, bool) { return ToneFile(.5f, 440, 8000); });
    BattleSounds::Effect(eAttackEffectType::Hit, 0, eBattleOpponentSide::RIGHT);
    BattleSounds::StrongHit(eBattleOpponentSide::RIGHT);
    // Six frames make .3 seconds, so tones of .5 seconds that have begun are still playing.
    for (int frame = 0; frame < 6; ++frame) engine.Frame(.05f);
    std::multiset<float> pitches;
    for (const AudioSource* source : engine.FindAll<AudioSource>()) {
        // A source whose time is still 0 has not been heard yet and does not count.
        if (source->isPlaying() && source->time() > 0) pitches.insert(source->pitch());
    }
    EXPECT_EQ(pitches, (std::multiset<float>{.6f, 1}));
    App::sound = nullptr;
}

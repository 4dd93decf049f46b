/*
 * Plays generated tones through sources and measures what the device puts out, with time driven by
 * the engine's frames instead of a sound card. The fixture supplies a source holding a tone, steps
 * of a tenth of a second and the loudness of one side. A test starts a source, steps the clock,
 * then compares the source's position and the last frame's loudness with values worked out from
 * the steps. Frames have to run before loudness is asked for, as it describes the latest one.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Engine.h"
#include "tests/support/Tone.h"

class AudioTest : public testing::Test {
protected:
    AudioSource& Source(float seconds, AudioClip::Decoding decoding = AudioClip::Decoding::Whole) {
        auto& source = SceneObject::New("Source").Add<AudioSource>();
        source.SetClip(AudioClip::Open("Tone", ToneFile(seconds), decoding));
        return source;
    }
    // Loudness of the left (0) or right (1) side in the last frame.
    float Loudness(int side) const {
        // The root of the mean square. Samples of the two sides alternate, so a side owns every
        // second one: {.5, 0, -.5, 0} gives sqrt(.5 / 2) = .5 on the left and 0 on the right. With
        // nothing heard yet it would be 0 / 0, which equals no number.
        float sum = 0;
        const auto heard = device.heard();
        for (std::size_t i = static_cast<std::size_t>(side); i < heard.size(); i += 2) sum += heard[i] * heard[i];
        return std::sqrt(sum / static_cast<float>(heard.size() / 2));
    }
    void Frames(int count) {
        for (int i = 0; i < count; ++i) engine.Frame(.1f);
    }

    Engine engine;
    // Made after the engine and therefore destroyed before it.
    AudioDevice device{AudioDevice::Output::Clock};
};

TEST_F(AudioTest, EndsWithTheSteppedClock) {
    for (const auto decoding : {AudioClip::Decoding::Whole, AudioClip::Decoding::WhilePlaying}) {
        AudioSource& source = Source(2.95f, decoding);
        source.Play();
        Frames(29);
        EXPECT_TRUE(source.isPlaying());
        EXPECT_NEAR(source.time(), 2.9f, .01f);
        EXPECT_GT(Loudness(0), .1f);
        // The 30th step ends at 3 s, past the tone's 2.95 s. Its first half still sounds, so
        // silence is expected one frame later.
        Frames(1);
        EXPECT_FALSE(source.isPlaying());
        Frames(1);
        EXPECT_EQ(Loudness(0), 0);
    }
}

TEST_F(AudioTest, KeepsUpWithALongFrame) {
    AudioSource& source = Source(8, AudioClip::Decoding::WhilePlaying);
    source.Play();
    engine.Frame(7);
    EXPECT_NEAR(source.time(), 7, .01f);
    EXPECT_NEAR(Loudness(0), .5f * std::sqrt(.5f) * .5f, .1f);
    // 7 + 1.1 = 8.1 s, just past the end at 8 s.
    engine.Frame(1.1f);
    EXPECT_FALSE(source.isPlaying());
}

TEST_F(AudioTest, GoesRoundWithoutAGap) {
    AudioSource& source = Source(.25f);  // 110 whole waves
    source.SetLoop(true);
    source.Play();
    Frames(2);
    const float before = Loudness(0);
    // This step runs from .2 to .3 s, across the seam at .25 s, where a gap would lower the
    // loudness.
    Frames(1);
    EXPECT_NEAR(Loudness(0), before, .002f);
    Frames(8);
    EXPECT_TRUE(source.isPlaying());
    // Eleven steps make 1.1 s: four rounds of .25 s and .1 s of the fifth.
    EXPECT_NEAR(source.time(), .1f, .01f);
}

TEST_F(AudioTest, PausesSeeksAndWaits) {
    AudioSource& source = Source(5);
    source.Play(.3f);
    Frames(2);
    // Waiting counts as playing: .2 s of the .3 s delay have passed.
    EXPECT_TRUE(source.isPlaying());
    EXPECT_EQ(Loudness(0), 0);
    Frames(3);
    EXPECT_GT(Loudness(0), .1f);
    source.Pause();
    const float time = source.time();
    Frames(3);
    EXPECT_EQ(source.time(), time);
    EXPECT_EQ(Loudness(0), 0);
    // Seeking moves the place but leaves the pause in force, so Resume goes on from 4 s.
    source.SetTime(4);
    EXPECT_TRUE(source.isPaused());
    source.Resume();
    Frames(5);
    EXPECT_NEAR(source.time(), 4.5f, .01f);
    // 4.5 + .6 = 5.1 s passes the end, which leaves the source neither playing nor paused.
    Frames(6);
    EXPECT_FALSE(source.isPlaying());
    EXPECT_FALSE(source.isPaused());
}

TEST_F(AudioTest, BeginsSoftlyInTheMidstOfAWave) {
    AudioSource& source = Source(2);
    source.Play();
    source.SetTime(1 + .25f / 440);  // at its crest
    Frames(1);
    float steepest = 0;
    const auto heard = device.heard();
    // Two indexes apart is the same side's next sample. Starting at the crest without a fade would
    // show as one large step.
    for (std::size_t i = 2; i < heard.size(); ++i) steepest = std::max(steepest, std::abs(heard[i] - heard[i - 2]));
    EXPECT_LT(std::abs(heard[0]), .01f);
    EXPECT_LT(steepest, .05f);
}

TEST_F(AudioTest, FollowsPitchPanAndVolume) {
    AudioSource& source = Source(2);
    source.SetPan(-.8f);
    source.SetPitch(2);
    source.Play();
    Frames(5);
    EXPECT_NEAR(source.time(), 1, .01f);
    EXPECT_GT(Loudness(0), 2 * Loudness(1));
    const float before = Loudness(0);
    source.SetVolume(.5f);
    Frames(2);
    EXPECT_NEAR(Loudness(0), before / 2, .01f);
    // After nine steps at double pitch, 1.8 s of the 2 s have played, so the silence comes from
    // the volume and not from the end.
    device.SetVolume(0);
    Frames(2);
    EXPECT_NEAR(Loudness(0), 0, .001f);
}

TEST_F(AudioTest, HearsPlacesFromTheListenerSwitchedOnLast) {
    SceneObject& player = SceneObject::New("Player");
    player.Add<AudioListener>();
    AudioSource& source = Source(9);
    source.object().transform().SetLocalPosition({3, 0, 0});
    source.SetSpatial(1, 10);
    source.Play();
    Frames(2);
    EXPECT_GT(Loudness(1), Loudness(0));
    player.transform().SetLocalPosition({6, 0, 0});
    Frames(2);
    EXPECT_GT(Loudness(0), Loudness(1));
    SceneObject& faraway = SceneObject::New("Camera");
    faraway.transform().SetLocalPosition({0, 0, -20});
    faraway.Add<AudioListener>();
    // The new listener is sqrt(3² + 20²), about 20.2, away from the source and so beyond its range
    // of 10.
    Frames(2);
    EXPECT_NEAR(Loudness(0), 0, .001f);
    // Hands the hearing back to the player's listener, 3 away.
    faraway.SetActive(false);
    Frames(2);
    EXPECT_GT(Loudness(0), .01f);
}

TEST_F(AudioTest, GoesOnWhenTheOutputChanges) {
    AudioSource& source = Source(5);
    source.Play();
    Frames(10);
    device.Open(AudioDevice::Output::SoundCard);  // wherever there is one
    device.Open(AudioDevice::Output::Clock);
    Frames(10);
    EXPECT_NEAR(source.time(), 2, .01f);
    EXPECT_GT(Loudness(0), .1f);
}

TEST_F(AudioTest, MusicKeepsItsPlaceWhileNobodyHearsIt) {
    AudioSource& source = Source(1.25f, AudioClip::Decoding::WhilePlaying);
    source.SetLoop(true);
    device.SetHeard(false);
    source.Play();
    Frames(15);
    EXPECT_EQ(Loudness(0), 0);
    device.SetHeard(true);
    Frames(1);
    // 16 steps make 1.6 s, less one round of 1.25 s. The place moved on although nothing was
    // heard.
    EXPECT_NEAR(source.time(), .35f, .01f);
    EXPECT_GT(Loudness(0), .1f);
}

TEST_F(AudioTest, FallsSilentWithItsObject) {
    AudioSource& source = Source(5);
    source.Play();
    Frames(1);
    source.object().SetActive(false);
    EXPECT_FALSE(source.isPlaying());
    source.Play();
    EXPECT_FALSE(source.isPlaying());
    source.object().SetActive(true);
    source.Play();
    source.object().Destroy();
    Frames(2);
    EXPECT_EQ(Loudness(0), 0);
}

TEST(AudioClip, RefusesWhatIsNoSound) {
    EXPECT_EQ(AudioClip::Open("Empty", {}, AudioClip::Decoding::Whole), nullptr);
    EXPECT_EQ(AudioClip::Open("Noise", std::vector<std::byte>(500, std::byte{7}), AudioClip::Decoding::Whole), nullptr);
    auto cut = ToneFile(1);
    cut.resize(3000);
    const auto clip = AudioClip::Open("Cut", cut, AudioClip::Decoding::Whole);
    // Refusing a cut file is as good as keeping its beginning, but it must not claim the full
    // second.
    EXPECT_TRUE(!clip || clip->length() < 1);
}

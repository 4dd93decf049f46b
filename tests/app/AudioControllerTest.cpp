/*
 * Runs an AudioController through frames of fixed length and checks volumes, fades, sharing,
 * pausing and pitch. The fixture makes up each sound from its ID, so a test sets the length of a
 * sound by naming it, and then moves time on with Seconds() to see what has ended.
 */
#include <gtest/gtest.h>

#include "app/AudioController.h"

#include "engine/audio/AudioDevice.h"
#include "engine/core/Engine.h"
#include "tests/support/Tone.h"

// The order of the members matters: the engine and the device have to exist before the controller
// is added to a scene object. Its two callbacks read the fixture through "this", so a test can
// switch systemMusic or look at loads at any time.
class AudioControllerTest : public testing::Test {
protected:
    AudioControllerTest() {
        sound.SoundTrackFinishedEvent.Add(&ear, &Ear::Finished);
        sound.SfxVolumeUpdatedEvent.Add(&ear, &Ear::Volume);
    }
    // Sounds are named after their length: "Ding 0.5" lasts half a second.
    std::vector<std::byte> Load(const std::string& id, bool builtIn) {
        ++loads;
        const auto space = id.find(' ');
        // No bytes come back for a name without a space, or where builtIn and the "Audio/" prefix
        // disagree. Tests use both to ask for sounds that do not exist.
        if (space == std::string::npos || builtIn != id.starts_with("Audio/")) return {};
        return ToneFile(std::stof(id.substr(space)), 440, 8000);
    }
    void Seconds(double seconds) {
        // Stopping at .001 keeps rounding errors from adding a frame: .5 seconds are ten frames.
        for (double left = seconds; left > .001; left -= .05) engine.Frame(.05f);
    }
    std::size_t Sources() const { return engine.FindAll<AudioSource>().size(); }

    struct Ear : Object {
        int finished = 0;
        // No volume can be -1, so it shows that no event has come yet.
        float volume = -1;
        void Finished() { ++finished; }
        void Volume(float value) { volume = value; }
    };

    Engine engine;
    AudioDevice device{AudioDevice::Output::Clock};
    Ear ear;
    int loads = 0;
    bool systemMusic = false;
    AudioController& sound = SceneObject::New("App").Add<AudioController>(
        [this](const std::string& id, bool builtIn) { return Load(id, builtIn); }, [this] { return systemMusic; });
};

TEST_F(AudioControllerTest, MusicFollowsThePlayersVolumeAtOnce) {
    sound.SetMusicVolume(.5f);
    const auto music = sound.PlaySoundtrack("Song 9", .6f);
    EXPECT_FLOAT_EQ(music->volume(), .3f);
    sound.SetMusicVolume(1);
    EXPECT_FLOAT_EQ(music->volume(), .6f);
    sound.StopSoundtrack();
    // The player's volume changes in the middle of the two-second fade, which must end at the new
    // value, 1 * .2.
    const auto fading = sound.PlaySoundtrack("Song 9", 1, 2);
    Seconds(1);
    sound.SetMusicVolume(.2f);
    Seconds(2);
    EXPECT_FLOAT_EQ(fading->volume(), .2f);
}

TEST_F(AudioControllerTest, ATrackIsReplacedButNeverRestarted) {
    const auto first = sound.PlaySoundtrack("Song 9");
    Seconds(1);
    // Asking for the track that plays, or for a missing one, gives null and leaves the running
    // track as it was, its volume still 1 and not .1.
    EXPECT_FALSE(sound.PlaySoundtrack("Song 9", .1f));
    EXPECT_FALSE(sound.PlaySoundtrack("Missing"));
    EXPECT_TRUE(sound.isSoundtrackPlaying());
    EXPECT_NEAR(sound.GetCurrentSountrackTime(), 1, .01f);
    EXPECT_EQ(first->volume(), 1);

    sound.StopSoundtrack(.5f);
    // A new track may start while the old one still fades out; a second later the old source is
    // gone.
    EXPECT_TRUE(sound.PlaySoundtrack("Other 9"));
    Seconds(1);
    EXPECT_FALSE(first);
    EXPECT_TRUE(sound.isSoundtrackPlaying());

    sound.StopSoundtrack(.5f);
    // The same track, however, cannot be called back during its fade: the request gives null and
    // the fade runs to its end.
    EXPECT_FALSE(sound.PlaySoundtrack("Other 9"));
    Seconds(1);
    EXPECT_FALSE(sound.isSoundtrackPlaying());
    EXPECT_EQ(Sources(), 0u);
    // Stopped tracks do not count as finished.
    EXPECT_EQ(ear.finished, 0);
}

TEST_F(AudioControllerTest, TellsOnceWhenATrackHasEnded) {
    sound.PlaySoundtrack("Song 1", 1, 0, false);
    Seconds(.5);
    sound.PauseSoundtrack();
    // The pause is longer than the whole track, so an end counted by the clock alone would show up
    // here.
    Seconds(2);
    EXPECT_EQ(ear.finished, 0);
    EXPECT_FALSE(sound.isSoundtrackPlaying());
    sound.UnPauseSoundtrack();
    EXPECT_TRUE(sound.isSoundtrackPlaying());
    Seconds(2);
    EXPECT_EQ(ear.finished, 1);
    sound.PlaySoundtrackDelayed("Song 1", 1);
    Seconds(.9);
    EXPECT_FALSE(sound.isSoundtrackPlaying());
    // This one repeats: long after its one second it still plays, and no second end is told.
    Seconds(5);
    EXPECT_TRUE(sound.isSoundtrackPlaying());
    EXPECT_EQ(ear.finished, 1);
}

TEST_F(AudioControllerTest, GivesWayToMusicOfTheDevice) {
    sound.PlaySoundtrack("Song 9");
    systemMusic = true;
    // The running track gets 3.1 seconds to give way; after that, new ones are refused until the
    // device is silent.
    Seconds(3.1);
    EXPECT_FALSE(sound.isSoundtrackPlaying());
    EXPECT_FALSE(sound.PlaySoundtrack("Song 9"));
    systemMusic = false;
    EXPECT_TRUE(sound.PlaySoundtrack("Song 9"));
}

TEST_F(AudioControllerTest, FadesInTwentySteps) {
    const auto ding = sound.PlaySFX("Ding 9", .8f, false, 1, 1);
    for (int step = 1; step < 20; ++step) {
        EXPECT_NEAR(ding->volume(), .04f * static_cast<float>(step), .001f);
        // A fade of one second in twenty steps takes .05 seconds a step, and .8 / 20 adds .04 each
        // time. The frame is a little longer so that rounding cannot hold a step back. The first
        // step is heard before any frame has run.
        engine.Frame(.0501f);
    }
    Seconds(1);
    EXPECT_FLOAT_EQ(ding->volume(), .8f);
    sound.StopSFX(ding, .5f);
    Seconds(.2);
    EXPECT_TRUE(ding->isPlaying());
    EXPECT_EQ(sound.PlaySFX("Ding 9"), ding);  // a new play ends the fade of the old one
    Seconds(1);
    EXPECT_EQ(ding->volume(), 1);
    sound.StopSFX(ding, .5f);
    Seconds(.7);
    EXPECT_FALSE(ding->isPlaying());
}

TEST_F(AudioControllerTest, EffectsShareASourceOrMix) {
    const auto once = sound.PlaySFX("Ding 0.5");
    EXPECT_EQ(sound.PlaySFX("Ding 0.5"), once);
    EXPECT_EQ(Sources(), 1u);
    // Not sharing gives a source of its own. This one starts half a second late, so after .6
    // seconds it still plays while the undelayed one is gone; after 1.2 seconds only the shared
    // source is left, silent but kept.
    const auto mixed = sound.PlaySFX("Ding 0.5", 1, false, 1, 0, .5f, false);
    sound.PlaySFX("Ding 0.5", 1, false, 1, 0, 0, false);
    EXPECT_EQ(Sources(), 3u);
    Seconds(.6);
    EXPECT_EQ(Sources(), 2u);
    EXPECT_TRUE(mixed->isPlaying());
    Seconds(.6);
    EXPECT_EQ(Sources(), 1u);
    EXPECT_FALSE(sound.PlaySFX("Nothing"));
    // Asked for as built in, but without the prefix: the loader has nothing.
    EXPECT_FALSE(sound.PlaySFX("Ding 0.7", 1, false, 1, 0, 0, true, {}, 0, true));
    EXPECT_TRUE(sound.PlaySFX("Audio/Ding 0.7", 1, false, 1, 0, 0, true, {}, 0, true));

    loads = 0;
    sound.UnloadNonPlayingSFX();
    // One playing member is enough: the first has ended, the second still sounds.
    EXPECT_TRUE(sound.IsSFXPlayingFromGroup({"Ding 0.5", "Audio/Ding 0.7"}));
    Seconds(.1);
    EXPECT_FALSE(once);
    EXPECT_TRUE(sound.PlaySFX("Ding 0.5"));
    // Unloading took the idle source away, yet playing the sound again needs no new load.
    EXPECT_EQ(loads, 0);
}

TEST_F(AudioControllerTest, AnEffectInterruptsItsGroup) {
    const auto a = sound.PlaySFX("A 5"), b = sound.PlaySFX("B 5");
    // The group names the new effect itself as well, which must not silence it, and one that is
    // not playing at all.
    sound.PlaySFX("A 5", 1, false, 1, 0, 0, true, {"A 5", "B 5", "C 5"});
    EXPECT_TRUE(a->isPlaying());
    EXPECT_FALSE(b->isPlaying());
}

TEST_F(AudioControllerTest, NeverRepeatsARandomPick) {
    const std::vector<std::string> two{"A 1", "B 1"}, one{"A 1"};
    std::string last;
    for (int i = 0; i < 10; ++i) {
        const std::string name = sound.PlayRndSFX(two, 1)->clip()->name();
        EXPECT_NE(name, last);
        last = name;
        // A list of one has no other choice, so there the same pick may come again.
        EXPECT_TRUE(sound.PlayRndSFX(one, 1));
    }
    EXPECT_FALSE(sound.PlayRndSFX({}, 1));
}

TEST_F(AudioControllerTest, PausesAndStopsEverything) {
    sound.PlaySoundtrack("Song 9");
    const auto ended = sound.PlaySFX("Ding 0.1"), going = sound.PlaySFX("Dong 9");
    const auto mixed = sound.PlaySFX("Dong 0.5", 1, false, 1, 0, 0, false);
    Seconds(.3);
    sound.PauseAllAudio();
    // Five paused seconds are longer than what "Dong 0.5" has left, .2 seconds, so it survives
    // only if its time stands still. The ding of .1 seconds was over before the pause and must not
    // be started again.
    Seconds(5);
    sound.UnPauseAllAudio();
    EXPECT_NEAR(going->time(), .3f, .01f);
    EXPECT_TRUE(going->isPlaying() && mixed->isPlaying() && sound.isSoundtrackPlaying());
    EXPECT_FALSE(ended->isPlaying());
    sound.StopAllAudio();
    EXPECT_FALSE(going->isPlaying() || mixed->isPlaying() || sound.isSoundtrackPlaying());
}

TEST_F(AudioControllerTest, PitchesEverythingButTheExempt) {
    // Part of a name is enough: "Voice" exempts "MyVoice 9" too.
    sound.SetAudioStringsToIgnorPitch({"Voice"});
    const auto ding = sound.PlaySFX("Ding 9"), voice = sound.PlaySFX("MyVoice 9");
    sound.PitchAllAudio(.5f);
    EXPECT_EQ(ding->pitch(), .5f);
    EXPECT_EQ(voice->pitch(), 1);
    EXPECT_EQ(sound.PlaySFX("Dong 9")->pitch(), .5f);
    EXPECT_EQ(sound.PlaySFX("MyVoice 9")->pitch(), 1);
    // A pitch given with the call wins over the common one.
    EXPECT_EQ(sound.PlaySFX("Dong 9", 1, false, 2)->pitch(), 2);
}

TEST_F(AudioControllerTest, TellsTheVolumeOfEffects) {
    const auto playing = sound.PlaySFX("Ding 9", .5f);
    sound.SetSfxVolume(.4f);
    EXPECT_EQ(ear.volume, .4f);
    EXPECT_EQ(playing->volume(), .5f);
    // The new volume holds for effects begun after it, .5 * .4 = .2; the one already playing keeps
    // its .5.
    EXPECT_FLOAT_EQ(sound.PlaySFX("Dong 9", .5f)->volume(), .2f);
}

#include "engine/audio/AudioControllerBase.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "engine/audio/ConfigAudioClipBase.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/Time.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

enum class ETestSound { Unknown, Click, Horn, Theme, Empty };
using CTestClipConfig = CConfigAudioClipBase<ETestSound>;

class CTestAudioController final : public CAudioControllerBase<ETestSound, CTestClipConfig> {
public:
    CTestAudioController() {
        poolSize = 3;
        Configure(ETestSound::Click, EAudioType::Sfx, 1);
        // Both numbers are 0.8, which lets the fade test expect exact volumes.
        Configure(ETestSound::Horn, EAudioType::Sfx, 3).Volume = {0.8f, 0.8f};
        Configure(ETestSound::Theme, EAudioType::Music, 10);
        // This sound has a configuration but no clip, unlike Unknown, which has no configuration
        // at all. Both must be refused.
        Configure(ETestSound::Empty, EAudioType::Music, 1).clips.clear();
    }

    // The check comes first because indexing a map with a missing key would insert an empty
    // configuration, and Unknown would then seem to exist.
    CTestClipConfig* GetAudioClip(ETestSound id) override { return configs.contains(id) ? &configs[id] : nullptr; }
    size_t LoopCount() const { return LoopSoundsDb.size(); }

private:
    CTestClipConfig& Configure(ETestSound id, EAudioType type, float seconds) {
        CTestClipConfig& config = configs[id];
        config.Id = id;
        config.AudioClipType = type;
        config.clips = {AudioClip::Synthesize("Test", seconds, {})};
        return config;
    }

    // A map never moves its elements, so pointers given out by GetAudioClip stay valid while
    // further sounds are added.
    std::map<ETestSound, CTestClipConfig> configs;
};

class AudioControllerTest : public SceneTest {
protected:
    using enum ETestSound;

    AudioControllerTest() { audio.Init(); }

    static bool IsReal(IAudioSourceHandler& handler) { return dynamic_cast<CAudioSourceWrapper*>(&handler); }
    static CAudioSourceWrapper& Real(IAudioSourceHandler& handler) {
        return dynamic_cast<CAudioSourceWrapper&>(handler);
    }
    Action<IAudioSourceHandler&> CountStop() {
        return Bind(&audio, [this] { ++stops; });
    }

    CTestAudioController& audio = Spawn<CTestAudioController>();
    int stops = 0;
};

TEST_F(AudioControllerTest, MutingEffectsLeavesTheMusic) {
    audio.SetMusicVolume(0.5f);
    const AudioSource& music = Real(audio.PlayClip(Theme, true)).Source();
    audio.MuteAllSfx(true);

    EXPECT_FALSE(IsReal(audio.PlayClip(Click)));
    // A muted one-shot is refused, but a muted loop gets a real source and runs silently, so that
    // it can be heard once the volume returns.
    const AudioSource& loop = Real(audio.PlayClip(Click, true)).Source();
    EXPECT_EQ(loop.Audibility(), 0);
    EXPECT_FLOAT_EQ(music.Audibility(), 0.5f);
    EXPECT_FLOAT_EQ(audio.GetSfxVolume(), 0.0001f);

    // Setting a volume also ends the mute. The 1.5 is limited to 1, so the loop ends at 1 * 0.5 =
    // 0.5 and the music at 0.5 * 0.5 = 0.25.
    audio.SetSfxVolume(1.5f);
    audio.SetGlobalVolume(0.5f);
    EXPECT_FLOAT_EQ(loop.Audibility(), 0.5f);
    EXPECT_FLOAT_EQ(music.Audibility(), 0.25f);
}

TEST_F(AudioControllerTest, SoundEndsAfterItsClipOrIsStretchedToADurationInRealTime) {
    // With game time frozen, the sounds can only end if their timers run on real time.
    Time::SetScale(0);
    audio.PlayClip(Click).OnStoppedPlaying += CountStop();
    // A 3 second clip squeezed into 1.5 seconds needs pitch 2. It ends between the two checks, at
    // 1.1 and 1.6 seconds, while the 1 second click ends before the first.
    CAudioSourceWrapper& horn = Real(audio.PlayClip(Horn, false, 1.5f));
    horn.OnStoppedPlaying += CountStop();
    EXPECT_EQ(horn.Source().pitch, 2);

    StepSeconds(1.1f);
    EXPECT_EQ(stops, 1);
    StepSeconds(0.5f);
    EXPECT_EQ(stops, 2);
    EXPECT_FALSE(horn.IsUsed());
}

TEST_F(AudioControllerTest, AShortSoundIsHeardWholeAfterASlowFrame) {
    const CAudioSourceWrapper& click = Real(audio.PlayClip(Click));
    // One frame of 2 seconds is longer than the whole click. It must not count towards the sound,
    // which is still playing 0.9 seconds later and over after 1.1.
    FrameLoop::Step(2);
    StepSeconds(0.9f);
    EXPECT_TRUE(click.Source().IsPlaying());
    StepSeconds(0.2f);
    EXPECT_FALSE(click.IsUsed());
}

TEST_F(AudioControllerTest, StoppedSoundsTimerDoesNotCutTheSourcesNextSound) {
    CAudioSourceWrapper& source = Real(audio.PlayClip(Click));
    source.StopPlaying();
    // Plays horns until the pool hands the stopped source out again. The 2 seconds that follow
    // pass the click's end at 1 second but not the horn's at 3.
    while (&audio.PlayClip(Horn) != &source) {
    }

    StepSeconds(2);
    EXPECT_TRUE(source.Source().IsPlaying());
}

TEST_F(AudioControllerTest, RefusedSoundsReportTheirEndOnceInTheNextFrame) {
    audio.GetAudioClip(Click)->ExclusiveTimeWindow = 0.2f;
    EXPECT_TRUE(IsReal(audio.PlayClip(Click)));
    StepSeconds(0.1f);
    for (const ETestSound refused : {Click, Unknown, Empty}) {
        // The listener is attached after PlayClip has returned, so a refusal may not report its
        // end at once; it has to wait for the next frame.
        audio.PlayClip(refused).OnStoppedPlaying += CountStop();
    }
    audio.PlayClip(Unknown).OnStoppedPlaying +=
        Bind(&audio, [this] { audio.PlayClip(Unknown).OnStoppedPlaying += CountStop(); });

    StepFrames();
    EXPECT_EQ(stops, 3);
    // The chained sound was refused during that frame and reports in a later one, bringing the
    // count to 4. By now more than 0.1 + 0.15 seconds have passed since the first click, so its
    // window of 0.2 is over.
    StepSeconds(0.15f);
    EXPECT_EQ(stops, 4) << "a sound chained to a refused one is not forgotten";
    EXPECT_TRUE(IsReal(audio.PlayClip(Click)));
    EXPECT_FALSE(audio.IsMusicPlaying(Empty));
}

TEST_F(AudioControllerTest, GeneralStopSparesPersistentSoundsUnlessForced) {
    audio.PlayClip(Theme, EAudioState::Persistent, true);
    std::set<IAudioSourceHandler*> sources;
    for (int count = 0; count < 10; ++count) {
        IAudioSourceHandler& handler = audio.PlayClip(Horn, true);
        handler.OnStoppedPlaying += Bind(&audio, [this](IAudioSourceHandler& stopped) {
            ++stops;
            // Stopping again from inside the stop event must not raise the event a second time, or
            // the count would pass 10.
            stopped.StopPlaying();
        });
        sources.insert(&handler);
    }
    // Ten loops at once need ten different sources, so the pool has to grow beyond its size of
    // three.
    EXPECT_EQ(sources.size(), 10u);

    audio.StopAll(false);
    EXPECT_EQ(stops, 10);
    EXPECT_TRUE(audio.IsMusicPlaying(Theme));
    audio.StopAll(true);
    EXPECT_FALSE(audio.IsMusicPlaying(Theme));
    EXPECT_EQ(audio.LoopCount(), 0u);
}

TEST_F(AudioControllerTest, FadesRunAtASteadyRateAndDoNotStopTheSound) {
    CAudioSourceWrapper& horn = Real(audio.PlayClip(Horn, true));
    int finished = 0;
    horn.FadeIn(1);
    StepSeconds(0.5f);
    EXPECT_NEAR(horn.Source().volume, 0.4, 0.02);
    StepSeconds(0.6f);
    EXPECT_EQ(horn.Source().volume, 0.8f);

    // The duration is for the full volume of 0.8, not for the distance left. Going from 0.8 to 0.4
    // thus takes 0.5 seconds and is done at 0.6; spread over the whole second it would still be at
    // 0.56.
    horn.FadeOut(1, 0.4f, Unowned([&] { ++finished; }));
    StepSeconds(0.6f);
    EXPECT_EQ(horn.Source().volume, 0.4f);
    // A fade of zero length finishes within the call, without waiting for a frame.
    horn.FadeOut(0, 0, Unowned([&] { ++finished; }));
    EXPECT_EQ(finished, 2);
    EXPECT_TRUE(horn.IsUsed());
}

TEST_F(AudioControllerTest, SpatialSourceFollowsItsObjectAndIsReplacedWhenThatDies) {
    GameObject& truck = GameObject::Create("Truck");
    CAudioSourceWrapper& horn = Real(audio.PlayClip3D(Horn, truck.GetTransform())).SetMaxDistance(60);
    EXPECT_EQ(horn.Object().Path(), "Truck/Truck:2");
    // Stopping returns the source to the controller's object and undoes the distance set for this
    // one sound.
    horn.StopPlaying();
    EXPECT_EQ(horn.Object().Parent(), &audio.Object());
    EXPECT_EQ(horn.Source().maxDistance, 500);

    audio.PlayClip3D(Theme, truck.GetTransform(), true);
    // The source hangs below the truck and dies with it while its loop is still registered.
    truck.DestroyNow();
    EXPECT_FALSE(audio.IsMusicPlaying(Theme));
    EXPECT_EQ(audio.LoopCount(), 0u);
    // Three clicks match the pool size, so a dead source left in the pool would show up here.
    for (int count = 0; count < 3; ++count) {
        EXPECT_TRUE(Real(audio.PlayClip(Click)).Source().IsPlaying());
    }
}

} // namespace
} // namespace tramvik

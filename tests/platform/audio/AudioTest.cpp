/*
 * Plays a synthesized tone through a loopback device and judges volume, panning, mixer groups and
 * pausing by the peaks it records. Hear lets a frame pass so that changed settings reach the
 * device, then measures, and HearAt moves the source first. The last test opens no device and
 * follows playback by time alone.
 */
#include "platform/audio/AudioDevice.h"
#include "platform/audio/AudioListener.h"
#include "platform/audio/AudioSource.h"
#include "platform/base/Numeric.h"
#include "platform/scene/Time.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

class AudioTest : public SceneTest {
protected:
    AudioTest() {
        // The clip lasts one second and peaks at 0.5. The flag shows whether its samples were ever
        // asked for.
        source.clip = AudioClip::Synthesize("Tone", 1, [this](std::span<float> samples, int rate) {
            wasSynthesized = true;
            for (size_t index = 0; index < samples.size(); ++index) {
                samples[index] = 0.5f * std::sin(2 * Pi * 440 * static_cast<float>(index) / static_cast<float>(rate));
            }
        });
    }

    /// The peak level of the left and the right channel, once a change has settled.
    static Vec2 Hear() {
        StepFrames();
        // This first stretch is thrown away, since it may still hold the change from the old level
        // to the new one.
        AudioDevice::Record(0.1f);
        const std::vector<float> samples = AudioDevice::Record(0.05f);
        Vec2 peak;
        // Samples alternate between left and right, hence the step of two.
        for (size_t index = 0; index < samples.size(); index += 2) {
            peak = glm::max(peak, glm::abs(Vec2(samples[index], samples[index + 1])));
        }
        return peak;
    }

    Vec2 HearAt(Vec3 position) {
        source.GetTransform().SetPosition(position);
        return Hear();
    }

    AudioSource& source = Spawn<AudioSource>();
    AudioListener& listener = Spawn<AudioListener>();
    bool wasSynthesized = false;
};

TEST_F(AudioTest, SourceFadesWithDistanceAndIsHeardFromItsSide) {
    ASSERT_TRUE(AudioDevice::Open(AudioOutput::Loopback));
    source.loop = source.spatial = true;
    source.rolloff = Rolloff::Linear;
    source.minDistance = 10;
    source.maxDistance = 110;
    source.Play();

    const float near = HearAt({0, 0, 5}).x;
    EXPECT_GT(near, 0.1f);
    // Linear rolloff runs from 10 to 110, so 60 is halfway and gives half the level. At 5 the
    // source is within the minimum distance and at full level, and at 120 it must be exactly
    // silent.
    EXPECT_NEAR(HearAt({0, 0, 60}).x, near / 2, 0.01);
    EXPECT_EQ(HearAt({0, 0, 120}), Vec2(0));

    const Vec2 onTheRight = HearAt({10, 0, 0});
    EXPECT_GT(onTheRight.y, 2 * onTheRight.x);
    // Turning the listener half round puts the unmoved source on its left.
    listener.GetTransform().SetEulerAngles({0, 180, 0});
    const Vec2 turnedRound = Hear();
    EXPECT_GT(turnedRound.x, 2 * turnedRound.y);
}

TEST_F(AudioTest, GroupsMultiplyAndPausingSilences) {
    ASSERT_TRUE(AudioDevice::Open(AudioOutput::Loopback));
    AudioMixer mixer;
    source.group = mixer.AddGroup("Effects", mixer.AddGroup("Master"));
    source.loop = true;
    source.Play();
    const float full = Hear().x;

    // A change of -6.02 dB halves the amplitude. Effects sits inside Master, so the two halves
    // multiply to a quarter.
    mixer.SetDecibels("Effects", -6.02f);
    mixer.SetDecibels("Master", -6.02f);
    EXPECT_NEAR(Hear().x, full / 4, 0.005);

    AudioListener::SetPaused(true);
    const float pausedAt = source.PlayTime();
    EXPECT_EQ(Hear(), Vec2(0));
    EXPECT_EQ(source.PlayTime(), pausedAt);

    AudioListener::SetPaused(false);
    ASSERT_TRUE(AudioDevice::Open(AudioOutput::Loopback));
    EXPECT_NEAR(Hear().x, full / 4, 0.005) << "it carries on, even on another device";
}

TEST_F(AudioTest, WithoutADeviceClipsStillEndOnRealTime) {
    // With game time stopped, the clip has to run on real time. At pitch 2 one second of sound
    // takes 0.5 s, so it still plays at 0.45 s and has ended by 0.55 s.
    Time::SetScale(0);
    source.pitch = 2;
    source.Play();
    StepSeconds(0.45f);
    EXPECT_TRUE(source.IsPlaying());
    StepSeconds(0.1f);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_FALSE(wasSynthesized);

    source.loop = true;
    source.Play();
    StepSeconds(2);
    EXPECT_TRUE(source.IsPlaying());
    source.Object().SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
}

} // namespace
} // namespace tramvik

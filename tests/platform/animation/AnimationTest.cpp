#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/base/Exception.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

class EventRecorder final : public Component {
public:
    void Note(const std::string& word) { log += word + " "; }

    std::string log;
};

class AnimationTest : public SceneTest {
protected:
    static void Quarters(int count) { StepFrames(count, 0.25f); }

    static AnimationClip Slide(std::string name, float from, float to, Axes axes = Axes::X) {
        return AnimationClip(std::move(name)).Position("Arm/Claw", axes, {{0, from}, {1, to, Ease::Linear}});
    }
    static AnimationClip WithEvents(AnimationClip clip) {
        return clip.Event(1, &EventRecorder::Note, "end")
            .Event(0, &EventRecorder::Note, "start")
            .Event(0.3f, &EventRecorder::Note, "grab");
    }
    std::string TakeLog() { return std::exchange(recorder.log, {}); }
    float X() const { return claw.LocalPosition().x; }

    GameObject& crane = GameObject::Create("Crane");
    Transform& claw = crane.CreateChild("Arm").CreateChild("Claw").GetTransform();
    EventRecorder& recorder = crane.Add<EventRecorder>();
};

TEST_F(AnimationTest, ClipPlaysForwardsAndBackwardsWithEachEventOnce) {
    auto& player = crane.Add<ClipPlayer>().Add(WithEvents(Slide("Reach", 0, 4)).Active("Arm", {{0, true}, {1, false}}));
    claw.SetLocalPosition({9, 7, 0});

    player.Play();
    Quarters(3);
    EXPECT_EQ(claw.LocalPosition(), Vec3(3, 7, 0));
    EXPECT_TRUE(claw.Object().IsActiveInHierarchy());
    Quarters(3);
    EXPECT_FALSE(player.IsPlaying() || claw.Object().IsActiveInHierarchy());
    EXPECT_EQ(TakeLog(), "start grab end ");

    player.SetSpeed(-4);
    player.Play("Reach");
    player.SetEnd(ClipEnd::Hold);
    Quarters(2);
    EXPECT_EQ(X(), 0);
    EXPECT_TRUE(player.IsPlaying("Reach"));
    EXPECT_EQ(TakeLog(), "grab start ");
}

TEST_F(AnimationTest, SamplingPosesWithoutPlayingOrEvents) {
    auto& player = crane.Add<ClipPlayer>().Add(WithEvents(Slide("Reach", 2, 4)));
    player.SetNormalizedTime(0.5f);
    player.Sample();
    EXPECT_EQ(X(), 3);
    player.Rewind();
    player.Sample();
    Quarters(1);
    EXPECT_EQ(X(), 2);
    EXPECT_EQ(TakeLog(), "");
    EXPECT_THROW(player.Play("Dance"), Exception);
}

TEST_F(AnimationTest, LoopMissesNoEventEvenWhenAFramePassesWholeLaps) {
    auto& player = crane.Add<ClipPlayer>().Add(WithEvents(Slide("Reach", 0, 4)).Loop()).SetPlaysAutomatically();
    Quarters(5);
    EXPECT_EQ(X(), 1);
    EXPECT_EQ(TakeLog(), "start grab end start ");

    player.SetSpeed(8);
    Quarters(1);
    EXPECT_EQ(TakeLog(), "grab end start grab end start ");
}

TEST_F(AnimationTest, EventMayThrowOrDestroyTheObjectAndAMissingChildIsReportedOnce) {
    const ExpectedErrors errors{"event broke", "finds nothing to animate at 'Hook'"};
    int calls = 0;
    crane.Add<Animator>().AddState(AnimationClip("Drop")
                                       .Scale("Hook", Axes::XYZ, {{0, 1}})
                                       .Event(0.3f, [] { throw Exception("event broke"); })
                                       .Event(0.35f, Unowned([&] { calls += 1; }))
                                       .Event(0.4f, Unowned([&] { crane.DestroyNow(); }))
                                       .Event(0.45f, Unowned([&] { calls += 10; })));
    Quarters(3);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(errors.Count(), 2);
}

TEST_F(AnimationTest, AnimatorFollowsTriggersBoolsAndClipEnds) {
    auto& animator = crane.Add<Animator>();
    animator.AddState(AnimationClip("Idle"));
    animator.AddState(Slide("Lift", 4, 8)).OnEnter(Unowned([&] { recorder.Note("enter"); })).OnExit(Unowned([&] {
        recorder.Note("exit");
    }));
    animator.AddState(Slide("Alarm", 20, 24).Loop());
    animator.AddTransition("Idle", "Lift").OnTrigger("Go");
    animator.AddTransition("Lift", "Idle");
    animator.AddTransition(Animator::AnyState, "Alarm").When("Broken");
    animator.AddTransition("Alarm", "Idle").When("Broken", false).AtTime(1);
    claw.SetLocalPosition({1, 0, 0});

    animator.SetTrigger("Go");
    Quarters(3);
    EXPECT_EQ(X(), 6);
    Quarters(4);
    EXPECT_TRUE(animator.IsIn("Idle")) << "the trigger is used up";
    EXPECT_EQ(X(), 1) << "back as it was built";
    EXPECT_EQ(TakeLog(), "enter exit ");

    animator.SetBool("Broken", true);
    Quarters(6);
    EXPECT_EQ(animator.Current().normalizedTime, 1.25f);
    animator.SetBool("Broken", false);
    Quarters(2);
    EXPECT_TRUE(animator.IsIn("Alarm"));
    Quarters(1);
    EXPECT_TRUE(animator.IsIn("Idle"));
}

TEST_F(AnimationTest, CrossFadeBlendsWhileAnotherLayerPlays) {
    auto& animator = crane.Add<Animator>();
    animator.AddState(Slide("Left", -4, -4).Rotation("Arm", Axes::Y, {{0, 350}}));
    animator.AddState(Slide("Right", 4, 4).Rotation("Arm", Axes::Y, {{0, 30}}));
    animator.AddState(Slide("Raise", 0, 8, Axes::Y), 1);

    animator.CrossFadeNormalized("Right", 1);
    Quarters(3);
    EXPECT_EQ(claw.LocalPosition(), Vec3(2, 6, 0));
    EXPECT_NEAR(claw.Parent()->LocalEulerAngles().y, 20, 0.01);
    EXPECT_EQ(animator.Current().name, "Left");
    EXPECT_EQ(animator.Next().name, "Right");
    Quarters(1);
    EXPECT_TRUE(animator.IsIn("Right") && !animator.IsInTransition());
}

TEST_F(AnimationTest, AnimatorRunsBackwardsPausesWhenDisabledAndResetsWhenDeactivated) {
    auto& animator = crane.Add<Animator>();
    animator.AddState(Slide("Shut", -1, -1));
    animator.AddState(Slide("Open", 0, 4)).SpeedParameter("Direction");

    animator.Play("Open", 0, 0.75f);
    animator.Evaluate(0);
    EXPECT_EQ(X(), 3);
    animator.SetFloat("Direction", -1);
    Quarters(1);
    animator.SetEnabled(false);
    Quarters(1);
    EXPECT_EQ(X(), 2);
    animator.SetEnabled(true);
    Quarters(4);
    EXPECT_EQ(animator.Current().normalizedTime, 0);

    crane.SetActive(false);
    crane.SetActive(true);
    EXPECT_EQ(X(), -1);
    EXPECT_EQ(animator.GetFloat("Direction"), 1);
}

} // namespace
} // namespace tramvik

/*
 * Drives tweens and sequences through hand-stepped frames and checks positions, callback order and
 * the life of their handles. The fixture offers one box to move and a log to which callbacks
 * append words, so a single string comparison shows which callbacks ran and in what order. Tweens
 * are mostly linear and frames mostly a quarter of a second long, which lets the expected values
 * be worked out by hand. A handle turns false once its tween has ended, and several tests rely on
 * that.
 */
#include "platform/animation/Curve.h"
#include "platform/base/Exception.h"
#include "platform/scene/Geometry.h"
#include "platform/scene/Time.h"
#include "platform/tween/EndlessTweens.h"
#include "platform/tween/Tweens.h"
#include "support/AllocationCounter.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

class TweenTest : public SceneTest {
protected:
    // A quarter has an exact binary form, so adding up frames brings no rounding error and many
    // results can be compared exactly.
    static void Quarters(int count) { StepFrames(count, 0.25f); }

    Action<> Note(std::string word) {
        // The trailing space separates the words, which is why expected logs end in one.
        return Unowned([this, word] { log += word + " "; });
    }
    Tween SlideTo(float x, float duration = 1) { return tweens::LocalMoveX(box, x, duration).SetEase(Ease::Linear); }
    float X() const { return box.LocalPosition().x; }

    Transform& box = GameObject::Create("Box").GetTransform();
    std::string log;
};

TEST_F(TweenTest, ReadsItsStartAfterTheDelayEasesOutAndEndsExactly) {
    const Tween tween = tweens::LocalMoveX(box, 10.1f, 1).SetDelay(0.5f);
    tween.OnComplete(Note("complete")).OnKill(Note("kill"));
    Quarters(1);
    // Moved during the delay, the box must start from 2.1 and not from where it was when the tween
    // was made.
    box.SetLocalPosition({2.1f, 5, 0});
    EXPECT_EQ(log, "");

    Quarters(3);
    // Half a second after the delay, the default ease has covered three quarters of the 8 units: 1
    // - 0.5 * 0.5 = 0.75.
    EXPECT_FLOAT_EQ(X(), 2.1f + 8 * 0.75f);
    Quarters(2);
    EXPECT_EQ(box.LocalPosition(), Vec3(10.1f, 5, 0));
    EXPECT_EQ(log, "complete kill ");
    EXPECT_FALSE(tween);
}

TEST_F(TweenTest, LoopsOfEachType) {
    // Five quarters are 0.25 s into the second loop. Restart is at 1 again, Yoyo has come back
    // from 4 to 3, and Incremental goes on from 4 to 5.
    const struct {
        LoopType type;
        float inSecondLoop;
        float atEnd;
    } cases[] = {{LoopType::Restart, 1, 4}, {LoopType::Yoyo, 3, 0}, {LoopType::Incremental, 5, 8}};

    for (const auto& [type, inSecondLoop, atEnd] : cases) {
        box.SetLocalPosition({});
        log.clear();
        SlideTo(4).SetLoops(2, type).OnComplete(Note("complete"));
        Quarters(5);
        EXPECT_FLOAT_EQ(X(), inSecondLoop);
        Quarters(3);
        EXPECT_FLOAT_EQ(X(), atEnd);
        EXPECT_EQ(log, "complete ");
    }
}

TEST_F(TweenTest, OnlyEndlessTweensWithinTheRestingPartStandStillAndThenGoOn) {
    GameObject& other = GameObject::Create("Other");
    Transform& inner = box.Object().CreateChild("Inner").GetTransform();
    SlideTo(4).SetLoops(Tween::Forever);
    tweens::LocalMoveX(other.GetTransform(), 4, 1).SetEase(Ease::Linear).SetLoops(Tween::Forever);
    tweens::LocalMoveX(inner, 4, 1).SetEase(Ease::Linear);
    Quarters(1);
    // Of the three tweens, the box's own is endless and inside the resting part. The inner one is
    // inside but finite, the other one endless but outside, so both move on to 3.
    tweens::RestEndless(&box.Object());
    Quarters(2);
    EXPECT_FLOAT_EQ(X(), 1);
    EXPECT_FLOAT_EQ(inner.LocalPosition().x, 3);
    EXPECT_FLOAT_EQ(other.GetTransform().LocalPosition().x, 3);

    tweens::RestEndless(nullptr);
    Quarters(1);
    // The tween goes on from 1 to 2: the two quarters spent at rest are not made up for.
    EXPECT_FLOAT_EQ(X(), 2);
}

TEST_F(TweenTest, RelativeTweensAddUp) {
    box.SetLocalPosition({1, 0, 0});
    SlideTo(4).SetRelative();
    Quarters(2);
    // The second tween starts while the first is halfway. Each adds only its own change, so the
    // end is 1 + 4 + 10 = 15 and neither overwrites the other.
    SlideTo(10).SetRelative();
    Quarters(4);
    EXPECT_FLOAT_EQ(X(), 15);
}

TEST_F(TweenTest, CompleteRunsCallbacksAndKillDoesNot) {
    SlideTo(4).OnComplete(Note("first")).OnKill(Note("killed"));
    Quarters(1);
    tweens::Kill(box);
    Quarters(4);
    // Killing leaves the box where one quarter had brought it and does not move it to the end.
    EXPECT_EQ(X(), 1);

    SlideTo(8).SetDelay(5).SetId("slide").OnComplete(Note("second"));
    EXPECT_TRUE(tweens::IsTweening("slide"));
    // Completing by id also skips the 5 seconds of delay that are still to come.
    tweens::Complete("slide");
    EXPECT_EQ(X(), 8);
    EXPECT_EQ(log, "killed second ");
    EXPECT_FALSE(tweens::IsTweening(box));
}

TEST_F(TweenTest, EndlessTweenIgnoresCompleteAndRewindsToItsStart) {
    const Tween bob = SlideTo(4).SetLoops(Tween::Forever, LoopType::Yoyo);
    Quarters(6);
    // An endless tween has no end to jump to, so this must leave it playing.
    tweens::Complete(box);
    EXPECT_TRUE(bob.IsPlaying());

    // Rewinding also pauses: the next quarter moves nothing until Resume.
    bob.Rewind();
    Quarters(1);
    EXPECT_EQ(X(), 0);
    bob.Resume();
    Quarters(1);
    EXPECT_EQ(X(), 1);
    bob.CompleteAndKill();
    EXPECT_FALSE(bob);
}

TEST_F(TweenTest, TimeScales) {
    Time::SetScale(0);
    const Tween scaled = SlideTo(4);
    // With the scene's time at a standstill, only the unscaled tween advances. Its own scale of 2
    // turns a quarter into half a second, so y gets to 2 of 4.
    tweens::LocalMoveY(box, 4, 1).SetEase(Curve::Linear({{0, 0}, {1, 1}})).SetUnscaled().SetTimeScale(2);
    Quarters(1);
    EXPECT_EQ(box.LocalPosition(), Vec3(0, 2, 0));
    EXPECT_EQ(scaled.Elapsed(), 0);
}

TEST_F(TweenTest, LengthZeroStillCallsBackAndAStaleHandleTouchesNoSuccessor) {
    // Neither a tween of zero length nor an empty sequence has any time to play, yet both must
    // still report completion.
    const Tween instant = SlideTo(3, 0).OnComplete(Note("instant"));
    tweens::Sequence(box).OnComplete(Note("empty"));
    StepFrames(2);
    EXPECT_EQ(X(), 3);
    EXPECT_EQ(log, "instant empty ");

    const Tween successors[] = {SlideTo(1), SlideTo(2)};
    // The handle belongs to a tween that has ended. Killing through it must not hit a newer tween,
    // even where storage is used again.
    instant.Kill();
    // An empty handle accepts commands and does nothing.
    Tween().Complete();
    EXPECT_TRUE(successors[0] && successors[1]);
}

TEST_F(TweenTest, SequenceLaysOutItsParts) {
    // PrependInterval shifts what was placed before it by 0.5 s. The first slide then runs from
    // 0.5 to 1.5, the joined move from 0.75 to 1.25, and the second slide from 2 to 3. "inserted"
    // falls at 0.75 and "appended" at 2, while "first" is added after the shift and stays at 0.
    const Tween sequence = tweens::Sequence(box)
                               .Append(SlideTo(4))
                               .Join(tweens::LocalMoveY(box, 2, 0.5f).SetDelay(0.25f).OnComplete(Note("joined")))
                               .AppendInterval(0.5f)
                               .AppendCallback(Note("appended"))
                               .Append(SlideTo(0))
                               .InsertCallback(0.25f, Note("inserted"))
                               .PrependInterval(0.5f)
                               .InsertCallback(0, Note("first"))
                               .OnComplete(Note("complete"));
    EXPECT_EQ(sequence.Duration(), 3);
    // Tweens taken into a sequence no longer count as active on their own.
    EXPECT_EQ(tweens::ActiveCount(), 1);

    Quarters(3);
    EXPECT_EQ(box.LocalPosition(), Vec3(1, 0, 0));
    EXPECT_EQ(log, "first inserted ");
    Quarters(6);
    EXPECT_EQ(box.LocalPosition(), Vec3(3, 2, 0)) << "the second slide starts where the first ended";
    // Completing only runs callbacks that are still due. "joined" and "appended" were passed by
    // 2.25 s and must not be repeated.
    sequence.Complete();
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(log, "first inserted joined appended complete ");
}

TEST_F(TweenTest, LoopingSequencesReplayOrReverseTheirParts) {
    // One pass lasts 1.5 s: half a second of waiting, a slide to 2 that ends with "middle", then a
    // slide to 10. The box goes back to zero first, because the slides start from where it stands.
    const auto build = [&] {
        box.SetLocalPosition({});
        const Tween inner = tweens::Sequence(box).Append(SlideTo(2, 0.5f)).AppendCallback(Note("middle"));
        return tweens::Sequence(box).AppendInterval(0.5f).Append(inner).Append(SlideTo(10, 0.5f));
    };

    const Tween repeated = build().SetLoops(3);
    Quarters(7);
    EXPECT_EQ(X(), 0) << "waiting at the start of the second loop";
    // Completing plays through the loops that are left, so "middle" is logged once for each of the
    // three.
    repeated.Complete();
    EXPECT_EQ(X(), 10);
    EXPECT_EQ(log, "middle middle middle ");

    build().SetLoops(2, LoopType::Yoyo);
    Quarters(7);
    // At 1.75 s the way back is 0.25 s old, which is 1.25 s into the layout: halfway between 2 and
    // 10. Two quarters later it is at 0.75 s, halfway between 0 and 2.
    EXPECT_FLOAT_EQ(X(), 6);
    Quarters(2);
    EXPECT_FLOAT_EQ(X(), 1);
    Quarters(3);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(tweens::ActiveCount(), 0);
}

TEST_F(TweenTest, CallbacksMayKillCompleteAndRestartTheirOwnSequence) {
    const struct {
        void (Tween::*command)() const;
        // Kill skips "later" and the completion, Complete runs both before the kill, and Rewind
        // stops the sequence at its start, so nothing is logged.
        const char* expected;
    } cases[] = {{&Tween::Kill, "kill "}, {&Tween::Complete, "later complete kill "}, {&Tween::Rewind, ""}};

    for (const auto& [command, expected] : cases) {
        log.clear();
        const Tween sequence = tweens::Sequence(box).OnComplete(Note("complete")).OnKill(Note("kill"));
        // The callback holds a copy of the handle, so the command reaches the sequence while that
        // sequence is in the middle of running its callbacks.
        sequence.AppendCallback(Unowned([sequence, command] { (sequence.*command)(); }));
        sequence.AppendInterval(0.1f).AppendCallback(Note("later"));
        Quarters(2);
        EXPECT_EQ(log, expected);
    }
}

TEST_F(TweenTest, UpdateCallbackMayCompleteItsOwnTween) {
    // Completing from inside the update must still report completion just once.
    SlideTo(4).OnUpdate(Bind(&box, [this] { tweens::Complete(box); })).OnComplete(Note("complete"));
    Quarters(1);
    EXPECT_EQ(X(), 4);
    EXPECT_EQ(log, "complete ");
}

TEST_F(TweenTest, DestroyingTheTargetFromACallbackEndsItsTweens) {
    GameObject& other = GameObject::Create("Other");
    // The box disappears after the first quarter, while tweens on it are running both alone and
    // inside a sequence.
    tweens::DelayedCall(other, 0.25f, Bind(&box, [this] { box.Object().DestroyNow(); }));
    SlideTo(4).OnComplete(Note("never")).OnKill(Note("dropped"));
    // The sequence belongs to the other object and outlives the box. Its slide is dropped without
    // completing, but its time runs on to the callback at one second.
    tweens::Sequence(other).Append(SlideTo(4).OnComplete(Note("never"))).AppendCallback(Note("sequence"));
    tweens::Scale(other.GetTransform(), 2, 1).OnUpdate(Bind(&other, [&] { other.SetActive(false); }));

    Quarters(4);
    EXPECT_EQ(log, "dropped sequence ");
    EXPECT_EQ(other.GetTransform().LocalScale(), Vec3(2)) << "deactivating does not stop a tween";
}

TEST_F(TweenTest, ExceptionsAreLoggedOnceAndTheRestGoesOn) {
    const ExpectedErrors errors{"callback broke", "setter broke"};
    tweens::Sequence(box).AppendCallback([] { throw Exception("callback broke"); }).AppendCallback(Note("next"));
    // A setter that throws ends its tween, which explains both the "dropped" and the single error
    // over four frames. A throwing callback only loses itself, and the sequence goes on to "next".
    tweens::Value(box, 0.0f, 1.0f, 1, [](float) { throw Exception("setter broke"); }).OnKill(Note("dropped"));
    SlideTo(4);

    Quarters(4);
    EXPECT_EQ(errors.Count(), 2);
    EXPECT_EQ(log, "next dropped ");
    EXPECT_EQ(X(), 4);
}

TEST_F(TweenTest, RotatesTheShortWayOrPastAFullTurn) {
    // Returns the yaw in the middle of a one-second turn from 20 degrees. The linear ease makes
    // half the time half the angle.
    const auto yawHalfWay = [&](auto start) {
        box.SetLocalEulerAngles({0, 20, 0});
        const Tween tween = start().SetEase(Ease::Linear);
        Quarters(2);
        tween.Kill();
        return box.LocalEulerAngles().y;
    };

    // The short way from 20 to 300 leads down to -60, with -20, read as 340, in the middle.
    // Beyond360 keeps the long way, 20 to 380, and is at 200. The relative turn adds 250 of its
    // 500 degrees and is at 270.
    EXPECT_NEAR(yawHalfWay([&] { return tweens::LocalRotate(box, {0, 300, 0}, 1); }), 340, 0.01);
    EXPECT_NEAR(yawHalfWay([&] { return tweens::Rotate(box, {0, 380, 0}, 1, RotateMode::Beyond360); }), 200, 0.01);
    EXPECT_NEAR(yawHalfWay([&] { return tweens::Rotate(box, {0, 500, 0}, 1).SetRelative(); }), 270, 0.01);
    EXPECT_NEAR(yawHalfWay([&] { return tweens::LocalRotateTo(box, Euler(0, 300, 0), 1); }), 340, 0.01);
}

TEST_F(TweenTest, PunchShakeAndJumpLeaveAndComeBack) {
    const struct {
        std::function<Tween()> start;
        float lowest;
        float highest;
    } cases[] = {
        {[&] { return tweens::PunchScale(box, {0, 2, 0}, 0.5f, 0, 0); }, 0, 2},
        {[&] { return tweens::PunchScale(box, {0, 2, 0}, 2, 2, 0.5f); }, -0.75f, 2},
        {[&] { return tweens::LocalJump(box, {}, 3, 2, 1); }, 0, 3},
    };
    const auto extremesOf = [&](Tween tween) {
        // Adds up the offsets of position and scale, so one measure serves jumps and punches
        // alike: whatever a case leaves alone contributes zero.
        const auto change = [&] { return box.LocalPosition().y + box.LocalScale().y - 1; };
        Vec2 extremes;
        while (tween) {
            StepFrames();
            extremes = {std::min(extremes.x, change()), std::max(extremes.y, change())};
        }
        EXPECT_EQ(change(), 0);
        return extremes;
    };

    for (const auto& [start, lowest, highest] : cases) {
        // Frames may step over the exact peak, so the extremes are compared with a small
        // tolerance. The return to rest above must be exact.
        EXPECT_LT(glm::distance(extremesOf(start()), Vec2(lowest, highest)), 0.01f) << lowest << " to " << highest;
    }
    const Vec2 shaken = extremesOf(tweens::ShakePosition(box, Vec3(2), 1));
    // A shake has no fixed course, so only limits are checked: it must clearly leave in both
    // directions and stay within its strength of 2.
    EXPECT_TRUE(shaken.x < -0.2f && shaken.x >= -2 && shaken.y > 0.2f && shaken.y <= 2);
}

TEST_F(TweenTest, CounterIsExactForLargeNumbers) {
    std::vector<std::int64_t> shown;
    tweens::Counter(box, 9'000'000'001, 9'000'000'009, 0.5f, Unowned([&](std::int64_t n) { shown.push_back(n); }));
    Quarters(3);
    // Halfway the eased counter has made 6 of its 8 steps. Near nine billion, neighbouring floats
    // lie 1024 apart and could not show that.
    EXPECT_EQ(shown, (std::vector<std::int64_t>{9'000'000'007, 9'000'000'009}));
}

TEST_F(TweenTest, RunningTweensAllocateNothing) {
    SlideTo(4).SetLoops(Tween::Forever).OnUpdate([] {});
    tweens::Sequence(box).Append(tweens::PunchScale(box, Vec3(1), 0.1f)).AppendCallback([] {}).SetLoops(Tween::Forever);
    // Let the tweens start first, so that only the running phase is counted.
    StepFrames(2);

    const AllocationCounter allocations;
    StepFrames(90);
    EXPECT_EQ(allocations.Count(), 0);
}

} // namespace
} // namespace tramvik

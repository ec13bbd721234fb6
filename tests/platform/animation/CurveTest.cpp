/*
 * Samples keyframe curves and easing functions, checking exact values at keys and ends and the
 * size of the steps between neighbouring samples.
 */
#include "platform/animation/Curve.h"

#include "platform/animation/Ease.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

TEST(Curve, PassesThroughItsKeysWithoutOvershootingAndHoldsItsEnds) {
    // The key at time 1 is listed before the one at 0, so the curve has to sort its keys itself.
    const Curve curve{{1, 0}, {0, 0}, {1.1f, 1}, {3, 1.2f}};

    EXPECT_EQ(curve.Evaluate(-1), 0);
    EXPECT_EQ(curve.Evaluate(1.1f), 1);
    EXPECT_EQ(curve.Evaluate(9), 1.2f);
    for (float time = 0; time < 3; time += 0.01f) {
        EXPECT_LE(curve.Evaluate(time), curve.Evaluate(time + 0.01f) + 1e-6f) << time;
    }
}

TEST(Curve, Shapes) {
    EXPECT_EQ(Curve().Evaluate(1), 0);
    EXPECT_EQ(Curve::Constant(3).Evaluate(1), 3);
    // Time 0.5 is a quarter of the way from 0 to 2, and a quarter of 4 is 1.
    EXPECT_FLOAT_EQ(Curve::Linear({{0, 0}, {2, 4}, {3, 0}}).Evaluate(0.5f), 1);
}

TEST(Ease, EveryEaseIsContinuousFromZeroToOne) {
    for (int index = static_cast<int>(Ease::InSine); index <= static_cast<int>(Ease::InOutBounce); ++index) {
        const auto ease = static_cast<Ease>(index);
        for (int step = 0; step < 2000; ++step) {
            // Samples 1/2000 apart may differ by 0.04, which lets steep stretches pass but catches
            // a jump where two pieces of an ease meet.
            ASSERT_NEAR(Eased(ease, step / 2000.0f), Eased(ease, (step + 1) / 2000.0f), 0.04) << index << " " << step;
        }
    }
    EXPECT_NEAR(Eased(Ease::OutBack, 0.58f), 1.1, 0.001);
    EXPECT_FLOAT_EQ(Eased(Ease::InOutCubic, 0.25f), 0.0625f);
    EXPECT_NEAR(Eased(Ease::OutBounce, 1.5f / 2.75f), 0.75, 0.001);
}

} // namespace
} // namespace tramvik

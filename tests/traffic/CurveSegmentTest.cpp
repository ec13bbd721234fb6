/*
 * Checks that a Bezier segment turns a distance travelled into a curve parameter, and finds the
 * point a straight-line gap behind another.
 */
#include "traffic/curves/CurveSegment.h"
#include <gtest/gtest.h>

namespace tramvik {

TEST(CurveSegment, DistancesAreEvenWhereTheParameterIsNot) {
    const CCurveSegmentBezier line({{{{0, 0, 0}}, {{0.5f, 0, 0}}, {{1, 0, 0}}, {{10, 0, 0}, 0.5f}}});

    EXPECT_NEAR(line.CurveLength(), 10, 1e-3);
    // Distances past the ends are held to them: -1 gives 0 and 11 gives 10.
    for (const auto& [distance, x] : {std::pair{-1.f, 0.f}, {2.5f, 2.5f}, {7.f, 7.f}, {11.f, 10.f}}) {
        EXPECT_NEAR(line.EvaluatePosition(line.EvaluateCurveParameter(distance)).x, x, 0.02);
    }
    EXPECT_FLOAT_EQ(line.EvaluateScale(0.5f), 0.75f);
}

TEST(CurveSegment, AChordReachesFurtherBackRoundABend) {
    const CCurveSegmentBezier bend({{{{0, 0, 0}}, {{8, 0, 0}}, {{8, 0, 10}}, {{0, 0, 10}}}});

    // Six units straight across the bend take more than six along it, hence less than 12 - 6.
    EXPECT_LT(bend.EvaluateCurveArcDistance(12, 6), 5.9f);
    EXPECT_EQ(bend.EvaluateCurveArcDistance(12, 0.005f), 12);
    EXPECT_EQ(bend.EvaluateCurveArcDistance(3, 6), 0);
}

} // namespace tramvik

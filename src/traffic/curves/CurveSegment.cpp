/*
 * Links one-way segments into a graph and converts between the parameter of a curve and the
 * distance along it. A table of lengths, filled when a Bezier segment is constructed, serves the
 * look-ups by distance. Positions by distance go through EvaluateCurveParameter, because equal
 * steps of the parameter do not cover equal lengths.
 */
#include "traffic/curves/CurveSegment.h"

#include "engine/math/Math.h"
#include "platform/scene/Geometry.h"
#include <algorithm>

namespace tramvik {

void CCurveSegmentBase::AddNextSegment(CCurveSegmentBase& next) {
    NextSegmentData.push_back(&next);
    next.PreviousSegmentData.push_back(this);
}

Quat CCurveSegmentBase::EvaluateRotation(float parameter) const {
    return LookRotation(EvaluateDerivative(parameter));
}

float CCurveSegmentBase::EvaluatePointDistance(Vec3 position) const {
    constexpr int Samples = 10;
    float nearest = std::numeric_limits<float>::max();
    for (int sample = 0; sample < Samples; ++sample) {
        // Tries the parameters 0, 0.1 and so on up to 0.9, so the result is an estimate that is
        // not below the true distance to the curve.
        nearest = std::min(nearest, glm::distance(position, EvaluatePosition(static_cast<float>(sample) / Samples)));
    }
    return nearest;
}

void CCurveSegmentBase::ApproximateCurveLength() {
    Vec3 previous = EvaluatePosition(0);
    for (int step = 1; step <= ApproximationPrecision; ++step) {
        const Vec3 point = EvaluatePosition(static_cast<float>(step) / ApproximationPrecision);
        const float x = point.x - previous.x;
        const float y = point.y - previous.y;
        const float z = point.z - previous.z;
        // Adds up straight chords; entry 0 stays 0, as the array is zeroed on construction.
        curveData[step] = curveData[step - 1] + std::sqrt(x * x + y * y + z * z);
        previous = point;
    }
}

float CCurveSegmentBase::EvaluateCurveParameter(float distance) const {
    if (distance >= CurveLength()) {
        return 1;
    }
    if (distance <= 0) {
        return 0;
    }
    const float* first = curveData;
    const float* last = first + ApproximationPrecision;
    // The search starts at the second entry so that high[-1] exists. If it finds nothing, high is
    // the last entry, which is above the distance after the check at the top. With 2.0 at step 40
    // and 2.1 at step 41, a distance of 2.05 gives a share of 0.5 and a parameter of 0.405.
    const float* high = std::lower_bound(first + 1, last, distance);
    const float share = CMath::InverseLerp(high[-1], *high, distance);
    return (static_cast<float>(high - first - 1) + share) / static_cast<float>(last - first);
}

float CCurveSegmentBase::EvaluateCurveArcDistance(float originDistance, float arcDistance) const {
    const float tolerance = arcDistance - ArcLengthEpsilon;
    if (tolerance <= 0) {
        return originDistance;
    }
    const Vec3 origin = EvaluatePosition(EvaluateCurveParameter(originDistance));
    float distance = originDistance;
    float chord = 0;
    for (int iteration = 0; iteration < ArcLengthMaxIterations && chord < tolerance; ++iteration) {
        // Steps back by what the straight line still lacks. For an arcDistance of 10, the first
        // step goes back 10; if the bend makes that chord only 9.6, the next goes 0.4 further. The
        // loop ends once the chord is within ArcLengthEpsilon or the iterations run out, and a
        // walk past the start gives 0.
        distance -= arcDistance - chord;
        if (distance <= 0) {
            return 0;
        }
        chord = glm::distance(origin, EvaluatePosition(EvaluateCurveParameter(distance)));
    }
    return distance;
}

CCurveSegmentBezier::CCurveSegmentBezier(const std::array<CCurveNode, 4>& nodes) {
    std::ranges::copy(nodes, curveNodes);
    // Needs the nodes in place, and has to be called from this constructor: during the base's own,
    // EvaluatePosition would not yet reach this class.
    ApproximateCurveLength();
}

Vec3 CCurveSegmentBezier::Blend(float a, float b, float c, float d) const {
    const Vec3& p0 = curveNodes[0].Position;
    const Vec3& p1 = curveNodes[1].Position;
    const Vec3& p2 = curveNodes[2].Position;
    const Vec3& p3 = curveNodes[3].Position;
    return {a * p0.x + b * p1.x + c * p2.x + d * p3.x, a * p0.y + b * p1.y + c * p2.y + d * p3.y,
            a * p0.z + b * p1.z + c * p2.z + d * p3.z};
}

Vec3 CCurveSegmentBezier::EvaluatePosition(float t) const {
    const float u = 1 - t;
    return Blend(u * u * u, 3 * t * u * u, 3 * t * t * u, t * t * t);
}

Vec3 CCurveSegmentBezier::EvaluateDerivative(float t) const {
    // The four weights sum to 0, so moving all nodes together leaves the direction as it was. At 0
    // it is three times the way from the first node to the second.
    return Blend(-3 * (1 - t) * (1 - t), 9 * t * t - 12 * t + 3, 6 * t - 9 * t * t, 3 * t * t);
}

Vec3 CCurveSegmentBezier::EvaluateSecondDerivative(float t) const {
    return Blend(6 - 6 * t, 18 * t - 12, 6 - 18 * t, 6 * t);
}

float CCurveSegmentBezier::EvaluateScale(float parameter) const {
    // Only the end nodes count; the scales of the two inner ones are ignored.
    return CMath::Lerp(curveNodes[0].Scale, curveNodes[3].Scale, parameter);
}

} // namespace tramvik

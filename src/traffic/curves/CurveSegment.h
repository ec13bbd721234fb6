#pragma once

#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "protocol/ids/StoryContract.h"
#include <array>
#include <span>
#include <vector>

namespace tramvik {

/// A control point of a curve, in world space.
struct CCurveNode {
    Vec3 Position{0};
    /// Of the vehicles that pass.
    float Scale = 1;
};

/// A one-way stretch of a road, a railway or a route through water or air.
class CCurveSegmentBase : public Component {
public:
    static constexpr int ApproximationPrecision = 100;
    static constexpr int ArcLengthMaxIterations = 5;
    static constexpr float ArcLengthEpsilon = 0.01f;

    void Init(int curveId) { CurveId = curveId; }
    void AddNextSegment(CCurveSegmentBase& next);

    // The parameter runs from 0 to 1.
    virtual Vec3 EvaluatePosition(float parameter) const = 0;
    virtual Vec3 EvaluateDerivative(float parameter) const = 0;
    virtual Vec3 EvaluateSecondDerivative(float parameter) const = 0;
    virtual float EvaluateScale(float parameter) const = 0;
    Quat EvaluateRotation(float parameter) const;
    float EvaluatePointDistance(Vec3 position) const;

    float CurveLength() const { return curveData[ApproximationPrecision]; }
    float EvaluateCurveParameter(float distance) const;
    /// The distance of the point that lies `arcDistance` behind another in a straight line.
    float EvaluateCurveArcDistance(float originDistance, float arcDistance) const;

    int CurveId = -1;
    /// Linked segments belong to one traffic world, and live and die together.
    std::vector<CCurveSegmentBase*> NextSegmentData;
    std::vector<CCurveSegmentBase*> PreviousSegmentData;
    /// Where the latest path search came from.
    CCurveSegmentBase* Parent = nullptr;

protected:
    void ApproximateCurveLength();

private:
    /// The length up to each even step of the parameter.
    float curveData[ApproximationPrecision + 1]{};
};

/// A segment in the shape of a cubic Bezier curve.
class CCurveSegmentBezier final : public CCurveSegmentBase {
public:
    explicit CCurveSegmentBezier(const std::array<CCurveNode, 4>& nodes);

    Vec3 EvaluatePosition(float parameter) const override;
    Vec3 EvaluateDerivative(float parameter) const override;
    Vec3 EvaluateSecondDerivative(float parameter) const override;
    float EvaluateScale(float parameter) const override;

private:
    Vec3 Blend(float a, float b, float c, float d) const;

    CCurveNode curveNodes[4];
};

/// One segment of a path, and how far along the path it ends.
struct SPathStep {
    CCurveSegmentBase* segment;
    float end;
};

/// Steps in driving order; empty for no path. The traffic's cache keeps them for as long as their world lasts.
using TrafficPath = std::span<const SPathStep>;

TRAMVIK_ENUM(ETrafficSpeedModifier, int, None = 0, Road = 1, Highway = 2, Airport = 3)

/// Gives the segment on its object a speed class, and may keep it closed until a story is finished.
class CTrafficCurveModifier final : public Component {
public:
    explicit CTrafficCurveModifier(ETrafficSpeedModifier speed) : SpeedModifier(speed) {}

    ETrafficSpeedModifier SpeedModifier;
    EStoryContract RequiredContract = EStoryContract::None;
};

} // namespace tramvik

#pragma once

#include <initializer_list>
#include <limits>
#include <span>
#include <vector>

namespace tramvik {

/// A point that a curve passes through. Slopes that are left out are chosen to be smooth and never to overshoot.
struct CurveKey {
    static constexpr float Automatic = std::numeric_limits<float>::quiet_NaN();

    float time = 0;
    float value = 0;
    float inSlope = Automatic;
    float outSlope = Automatic;
};

/// A value over time, such as `Curve{{0, 0}, {0.2f, 1}, {1, 0}}`. It holds its end values outside its keys, and is 0
/// everywhere when it has none.
class Curve {
public:
    Curve() = default;
    Curve(std::initializer_list<CurveKey> points);
    explicit Curve(std::vector<CurveKey> points);

    static Curve Constant(float value);
    /// Straight lines between the points.
    static Curve Linear(std::initializer_list<CurveKey> points);

    float Evaluate(float time) const;

    bool IsEmpty() const { return keys.empty(); }
    float EndTime() const { return keys.empty() ? 0 : keys.back().time; }
    std::span<const CurveKey> Keys() const { return keys; }

private:
    std::vector<CurveKey> keys;
};

} // namespace tramvik

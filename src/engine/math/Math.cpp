/*
 * Scalar and ground-plane arithmetic that the header leaves out of line.
 */
#include "engine/math/Math.h"

#include "platform/base/Color.h"
#include "platform/base/Noise.h"
#include "platform/base/Random.h"

namespace tramvik {

double CMath::Round(double val, int decimals) {
    const double scale = std::pow(10.0, decimals);
    // Keeps one digit beyond those wanted: 2.75 to one decimal gives 275, whose last digit 5 turns
    // 27 into 28, hence 2.8. For -2.75 the remainder is -5, so the result is -2.7.
    const double scaled = 10 * scale * val;
    const bool roundsUp = ToLong(scaled) % 10 > 4;
    return (static_cast<double>(ToLong(scaled / 10)) + (roundsUp ? 1 : 0)) / scale;
}

float CMath::Round(float val, int decimals) {
    return static_cast<float>(Round(double{val}, decimals));
}

Vec2 CMath::Round(Vec2 vec, int decimals) {
    return {Round(vec.x, decimals), Round(vec.y, decimals)};
}

float CMath::MoveTowards(float current, float target, float maxDelta) {
    return Abs(target - current) <= maxDelta ? target : current + Sign(target - current) * maxDelta;
}

float CMath::InverseLerp(float a, float b, float value) {
    // Nearly equal ends give 0, which avoids dividing by zero.
    return Approx(a, b) ? 0 : Clamp01((value - a) / (b - a));
}

float CMath::Repeat(float t, float length) {
    // The clamp catches rounding errors that would leave the range.
    return Clamp(t - Floor(t / length) * length, 0, length);
}

float CMath::PingPong(float t, float length) {
    return length - Abs(Repeat(t, 2 * length) - length);
}

float CMath::LerpAngle(float a, float b, float t) {
    // From 350 to 10 the turn is 20, not -340; the result may pass 360, as it is not wrapped.
    const float turn = Repeat(b - a, 360);
    return a + (turn > 180 ? turn - 360 : turn) * Clamp01(t);
}

float CMath::PerlinNoise(float x, float y) {
    return tramvik::PerlinNoise(x, y);
}

float CMath::GammaToLinearSpace(float value) {
    return GammaToLinear(value);
}

float CVector3::Distance2D(Vec3 a, Vec3 b) {
    return CMath::Sqrt(CMath::SqrMagnitudeXZ(a - b));
}

float CVector3::Angle2D(Vec3 a, Vec3 b) {
    return CMath::Abs(CMath::Atan2(a.x * b.z - a.z * b.x, a.x * b.x + a.z * b.z)) * RadToDeg;
}

float RangedFloat::Value() const {
    return SharedRandom::Range(minValue, maxValue);
}

} // namespace tramvik

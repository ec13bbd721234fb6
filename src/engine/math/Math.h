#pragma once

#include "platform/base/Numeric.h"
#include "platform/base/Vector.h"

#include <cmath>
#include <cstdint>

namespace tramvik {

/// Scalar helpers. Prices and values depend on their exact results, which the server shares.
class CMath {
public:
    /// Looks at the next digit only: positive values round half up, negative ones are truncated toward zero.
    static double Round(double val, int decimals);
    static float Round(float val, int decimals);
    static Vec2 Round(Vec2 vec, int decimals);
    static int RoundToInt(double val) { return ToInt(Round(val, 0)); }
    static std::int64_t RoundToLong(double val) { return ToLong(Round(val, 0)); }

    static float Floor(float val) { return std::floor(val); }
    static float Ceil(float val) { return std::ceil(val); }
    static int FloorToInt(double val) { return ToInt(std::floor(val)); }
    static int CeilToInt(double val) { return ToInt(std::ceil(val)); }

    template <class T> static constexpr T Min(T a, T b) { return a < b ? a : b; }
    template <class T> static constexpr T Max(T a, T b) { return a > b ? a : b; }
    template <class T> static constexpr T Abs(T val) { return val < 0 ? -val : val; }
    /// Zero counts as positive.
    static constexpr float Sign(float f) { return f >= 0 ? 1.0f : -1.0f; }

    /// The bounds may be crossed: `min` is tested first.
    template <class T> static constexpr T Clamp(T val, std::type_identity_t<T> min, std::type_identity_t<T> max) {
        return val <= min ? min : val >= max ? max : val;
    }
    template <std::floating_point T> static constexpr T Clamp01(T val) { return Clamp(val, 0, 1); }

    static bool Approx(float x, float y, float eps = 1e-5f) { return std::abs(x - y) <= eps; }
    static bool Approx0(float x) { return std::abs(x) < 1e-6f; }
    static bool Approx0(double x) { return std::abs(x) < 1e-8; }
    static bool Approx1(float x) { return x > 0.999999f && x < 1.000001f; }

    static float MoveTowards(float current, float target, float maxDelta);
    /// `t` is clamped to [0, 1].
    static float Lerp(float a, float b, float t) { return a + (b - a) * Clamp01(t); }
    static float InverseLerp(float a, float b, float value);
    static float Repeat(float t, float length);
    static float PingPong(float t, float length);
    /// In degrees, the shorter way round.
    static float LerpAngle(float a, float b, float t);

    // Computed in double precision.
    static float Pow(float f, float p) { return static_cast<float>(std::pow(double{f}, double{p})); }
    static float Sqrt(float f) { return static_cast<float>(std::sqrt(double{f})); }
    static float Log10(float f) { return static_cast<float>(std::log10(double{f})); }
    static float Atan2(float y, float x) { return static_cast<float>(std::atan2(double{y}, double{x})); }
    static float Cos(float radians) { return static_cast<float>(std::cos(double{radians})); }
    static float Sin(float radians) { return static_cast<float>(std::sin(double{radians})); }

    static float PerlinNoise(float x, float y);
    static float GammaToLinearSpace(float value);
    static float SqrMagnitudeXZ(Vec3 vector) { return vector.x * vector.x + vector.z * vector.z; }
};

/// Multipliers for composite hash keys.
struct CPrimeNumbers {
    static constexpr int Prime7 = 7;
    static constexpr int Prime19 = 19;
    static constexpr int Prime31 = 31;
    static constexpr int Prime47 = 47;
    static constexpr int Prime101 = 101;
    static constexpr int Prime151 = 151;
    static constexpr int Prime307 = 307;
    static constexpr int Prime373 = 373;
};

/// Named 2D vectors.
struct CVector2 {
    static constexpr Vec2 zero{0, 0};
    static constexpr Vec2 one{1, 1};
    static constexpr Vec2 right{1, 0};
    static constexpr Vec2 left{-1, 0};
    static constexpr Vec2 up{0, 1};
    static constexpr Vec2 down{0, -1};
    static constexpr Vec2 half{0.5f, 0.5f};
};

/// Named 3D vectors, and measures on the ground plane.
struct CVector3 {
    static constexpr Vec3 zero{0, 0, 0};
    static constexpr Vec3 one{1, 1, 1};
    static constexpr Vec3 right{1, 0, 0};
    static constexpr Vec3 left{-1, 0, 0};
    static constexpr Vec3 up{0, 1, 0};
    static constexpr Vec3 down{0, -1, 0};
    static constexpr Vec3 back{0, 0, -1};
    static constexpr Vec3 forward{0, 0, 1};
    static constexpr Vec3 half{0.5f, 0.5f, 0.5f};

    /// Zero for a vector that is too short to have a direction.
    static Vec3 Normalized(Vec3 vector) { return glm::length(vector) > 1e-5f ? glm::normalize(vector) : Vec3(0); }

    static float Distance2D(Vec3 a, Vec3 b);
    /// In degrees, 0 to 180.
    static float Angle2D(Vec3 a, Vec3 b);
};

/// A range of floats that includes both ends.
struct RangedFloat {
    float minValue = 0;
    float maxValue = 0;

    /// A new random value at each call.
    float Value() const;
    bool Contains(float value) const { return minValue <= value && value <= maxValue; }
};

} // namespace tramvik

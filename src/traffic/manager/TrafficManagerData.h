#pragma once

#include "core/assets/ids/TrafficVehicleType.h"
#include "platform/base/OrderedMap.h"
#include "traffic/curves/CurveSegment.h"
#include "traffic/manager/TrafficValues.h"

namespace tramvik {

class CTrafficManager;
class CTrafficParticleModifier;
class CTrafficSemaphoreBasculeBridge;
class CTrafficWorld;
enum class EGameMode : int;
enum class EQualitySettings : int;

/// The traffic's tables, and what the registered worlds say about their curves.
class CTrafficManagerData {
public:
    static constexpr float CityScale = 0.26f;

    explicit CTrafficManagerData(CTrafficManager& owner) : manager(owner) {}

    /// Numbers the world's curves, going on from those of the last.
    void ProcessTrafficWorld(const CTrafficWorld& world);
    int CurveCount() const { return static_cast<int>(curves.size()); }

    static float GetTrafficScale(EGameMode gameMode);
    static float GetCityScaleModifier(ETrafficVehicleType type);
    int GetTrafficDensity(EQualitySettings quality, ETrafficWorld world) const;
    /// Grows with the stories that are finished in the world's regions.
    float GetWorldDensity(ETrafficWorld world) const;

    bool IsCurveEnabled(const CCurveSegmentBase& segment) const;
    ETrafficSpeedModifier GetSpeedModifier(const CCurveSegmentBase& segment) const;
    const CTrafficParticleModifier* GetParticleModifier(const CCurveSegmentBase& segment) const;
    CTrafficSemaphoreBasculeBridge* GetInjectComponent(ETrafficInjectType type) const;

private:
    struct SModifiers {
        Ref<CTrafficCurveModifier> curve;
        Ref<CTrafficParticleModifier> particles;
    };

    CTrafficManager& manager;
    /// By curve id.
    std::vector<SModifiers> curves;
    OrderedMap<ETrafficInjectType, Ref<CTrafficSemaphoreBasculeBridge>> injectComponents;
};

} // namespace tramvik

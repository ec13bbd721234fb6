#pragma once

#include "core/assets/ids/TrafficComponentType.h"
#include "core/assets/ids/TrafficEnviroType.h"
#include "core/assets/ids/TrafficParticleType.h"
#include "core/assets/ids/TrafficVehicleType.h"
#include "engine/bundles/BundleLink.h"
#include "engine/config/Config.h"

namespace tramvik {

/// The template of a wagon or a trailer.
struct CConfigTrafficComponent final : CConfig<ETrafficComponentType>, IIHaveBundleLinks {
    std::vector<SBundleLink> GetBundleLinks() const override { return {component}; }

    SBundleLink component;
    /// Of its pool.
    int size = 0;
};

/// The template of an ambient vehicle.
struct CConfigTrafficEnviro final : CConfig<ETrafficEnviroType>, IIHaveBundleLinks {
    std::vector<SBundleLink> GetBundleLinks() const override { return {vehicle}; }

    ETrafficVehicleType trafficType = ETrafficVehicleType::None;
    SBundleLink vehicle;
    /// Its weight in the draw.
    int density = 100;
};

/// The templates of a vehicle's effect, at the scale of each scene.
struct CConfigTrafficParticle final : CConfig<ETrafficParticleType>, IIHaveBundleLinks {
    std::vector<SBundleLink> GetBundleLinks() const override { return {particleWorld, particleCity}; }

    SBundleLink particleWorld;
    SBundleLink particleCity;
};

} // namespace tramvik

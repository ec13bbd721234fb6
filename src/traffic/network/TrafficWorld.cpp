/*
 * Builds the traffic network of the city or of one continent from its plan. The surface networks,
 * then the air networks, are built with one shared builder and scenery, and the scenery is shown
 * last, after all of them. The finished component registers with the traffic manager on
 * initialization and leaves it on disposal.
 */
#include "traffic/network/TrafficWorld.h"

#include "city/landscape/CityTrafficPlan.h"
#include "core/modes/GameMode.h"
#include "platform/scene/GameObject.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/network/AirNetwork.h"
#include "traffic/network/NetworkScenery.h"
#include "traffic/network/SurfaceNetwork.h"
#include "world/map/WorldTrafficPlan.h"

namespace tramvik {

CTrafficWorld& CTrafficWorld::Build(GameObject& root, ETrafficWorld world) {
    auto& traffic = root.Add<CTrafficWorld>(world);
    const bool isCity = world == ETrafficWorld::City;
    // Undoes the offset of `WorldOf`: world 3 is continent 2 again.
    const STrafficPlan plan =
        isCity ? CityTrafficPlan() : WorldTrafficPlan(static_cast<EContinent>(ToUnderlying(world) - 1));
    CNetworkBuilder builder(traffic, plan,
                            CTrafficManagerData::GetTrafficScale(isCity ? EGameMode::City : EGameMode::World));
    CNetworkScenery scenery(builder);

    CSurfaceNetwork roads(builder, scenery, ETrafficVehicleType::Truck);
    CSurfaceNetwork rails(builder, scenery, ETrafficVehicleType::Train);
    CSurfaceNetwork water(builder, scenery, ETrafficVehicleType::Ship);
    // Water yields to neither of the others, rails yield to water, and roads yield to both.
    roads.GiveWayTo(rails);
    roads.GiveWayTo(water);
    rails.GiveWayTo(water);
    // Those with the right of way first, since the crossings of the others name their lanes.
    for (CSurfaceNetwork* network : {&water, &rails, &roads}) {
        network->Build();
    }
    for (const auto type : {ETrafficVehicleType::Plane, ETrafficVehicleType::Helicopter}) {
        CAirNetwork(builder, scenery, type).Build();
    }
    scenery.Show(root);
    return traffic;
}

ETrafficWorld CTrafficWorld::WorldOf(EContinent continent) {
    // Values outside 1 to 3 fall to the nearest continent, so 0 gives world 2 and 5 gives world 4.
    return static_cast<ETrafficWorld>(std::clamp(ToUnderlying(continent), 1, 3) + 1);
}

ERegion CTrafficWorld::LastRegionOf(ETrafficWorld world) {
    // Indexed by the world's number, so its order must follow that of the enum.
    constexpr ERegion ByWorld[] = {ERegion::None, ERegion::None, ERegion::Region3, ERegion::Region6, ERegion::Region9};
    return ByWorld[ToUnderlying(world)];
}

void CTrafficWorld::Construct(CTrafficManager& traffic) {
    trafficManager = traffic;
}

void CTrafficWorld::Initialize() {
    trafficManager->RegisterWorld(*this);
}

void CTrafficWorld::Dispose() {
    trafficManager->ForgetWorld(*this);
}

} // namespace tramvik

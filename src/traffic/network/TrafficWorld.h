#pragma once

#include "core/assets/ids/TrafficVehicleType.h"
#include "platform/base/OrderedMap.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/ids/Region.h"
#include "traffic/manager/TrafficValues.h"

namespace tramvik {

class CCurveSegmentBase;
class CTrafficManager;
class CTrafficSemaphoreBase;
class CTrafficStationBase;
enum class EContinent : int;

/// The traffic network of the city or of one continent, with its scenery. All that it lists lies beneath its object.
class CTrafficWorld final : public Component, public Initializable, public Disposable {
public:
    static CTrafficWorld& Build(GameObject& root, ETrafficWorld world);
    static ETrafficWorld WorldOf(EContinent continent);
    /// `None` for the city.
    static ERegion LastRegionOf(ETrafficWorld world);

    explicit CTrafficWorld(ETrafficWorld world) : trafficWorld(world) {}
    void Construct(CTrafficManager& traffic);
    void Initialize() override;
    void Dispose() override;

    ETrafficWorld World() const { return trafficWorld; }

    std::vector<CCurveSegmentBase*> Curves;
    OrderedMap<ETrafficVehicleType, std::vector<CTrafficStationBase*>> Stations;
    std::vector<CTrafficSemaphoreBase*> Semaphores;

private:
    ETrafficWorld trafficWorld;
    Ref<CTrafficManager> trafficManager;
};

} // namespace tramvik

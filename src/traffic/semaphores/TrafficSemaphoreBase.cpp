/*
 * The parts that semaphores share: access to the manager, the conditions for showing scenery, and
 * helpers that gather curves and turn them into blocks. `Init` must come before `IsSceneryShown`,
 * which reads the manager and the activator that it stores.
 */
#include "traffic/semaphores/TrafficSemaphoreBase.h"

#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/semaphores/TrafficSemaphoreContractActivator.h"
#include <algorithm>

namespace tramvik {

namespace {

void CollectApproach(CCurveSegmentBase& segment, int stepsLeft, float lengthLeft,
                     CTrafficSemaphoreBase::Curves& found) {
    if (stepsLeft < 0 || lengthLeft < 0) {
        return;
    }
    if (std::ranges::find(found, &segment) == found.end()) {
        found.push_back(&segment);
    }
    // A segment found before is still followed further, since another path may reach it with more
    // of the limits left. The step limit ends the recursion, even on a loop. With one step and a
    // length of 10, a curve 12 long is taken without its predecessors, as -2 is left.
    for (CCurveSegmentBase* previous : segment.PreviousSegmentData) {
        CollectApproach(*previous, stepsLeft - 1, lengthLeft - segment.CurveLength(), found);
    }
}

} // namespace

bool CTrafficSemaphoreBase::Serves(ETrafficVehicleType type) const {
    return std::ranges::find(TrafficTypes, type) != TrafficTypes.end();
}

void CTrafficSemaphoreBase::Init(CTrafficManager& traffic) {
    manager = traffic;
    contractActivator = Object().Find<CTrafficSemaphoreContractActivator>();
    if (contractActivator) {
        contractActivator->Init(*traffic.PlayerDataFacade->Contracts);
        // Bound after the activator's own `Init`, so a story that is already finished does not
        // call `RefreshGraphics` here.
        contractActivator->OnActivated += Bind(this, &CTrafficSemaphoreBase::RefreshGraphics);
    }
}

bool CTrafficSemaphoreBase::IsSceneryShown(ERegion region) const {
    // Without an activator, the region alone decides.
    return manager->PlayerDataFacade->Progress->HighestUnlockedRegion() >= region &&
           (!contractActivator || contractActivator->IsActive());
}

auto CTrafficSemaphoreBase::WithApproaches(const Curves& curves, int maxSteps, float maxLength) -> Curves {
    Curves found;
    for (CCurveSegmentBase* curve : curves) {
        CollectApproach(*curve, maxSteps, maxLength, found);
    }
    return found;
}

bool CTrafficSemaphoreBase::Holds(const Curves& curves, const CCurveSegmentBase& curve) {
    const auto end = curves.data() + curves.size();
    return std::find(curves.data(), end, &curve) != end;
}

std::vector<STrafficCollision> CTrafficSemaphoreBase::BlocksOf(const Curves& curves, int trafficId, float share) {
    std::vector<STrafficCollision> blocks;
    for (const CCurveSegmentBase* curve : curves) {
        // With a share of 0.5, a curve 8 long is blocked from 0 to 4.
        blocks.push_back({trafficId, curve, 0, curve->CurveLength() * share});
    }
    return blocks;
}

} // namespace tramvik

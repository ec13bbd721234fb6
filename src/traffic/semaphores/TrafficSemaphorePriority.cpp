/*
 * Blocks the lesser curves until a set number of frames after the latest request on a priority
 * curve; each new request moves that end further on, so steady traffic keeps them blocked.
 */
#include "traffic/semaphores/TrafficSemaphorePriority.h"

#include "platform/scene/Time.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "traffic/manager/TrafficManager.h"

namespace tramvik {

void CTrafficSemaphorePriority::Init(CTrafficManager& traffic) {
    CTrafficSemaphoreBase::Init(traffic);
    collisions = BlocksOf(blockedCurves, STrafficCollision::Impassable, blockedShare);
}

void CTrafficSemaphorePriority::CreateRequest(int, const CCurveSegmentBase& origin, int) {
    if (Holds(priorityCurves, origin)) {
        freeFrame = Time::FrameCount() + FrameSync;
    }
}

std::span<const STrafficCollision> CTrafficSemaphorePriority::GetActiveCollisions() {
    return std::span(collisions).first(Time::FrameCount() < freeFrame ? collisions.size() : 0);
}

void CTrafficSemaphoreAirport::Init(CTrafficManager& traffic) {
    constexpr int MaxSteps = 8;
    CTrafficSemaphoreBase::Init(traffic);
    collisions = BlocksOf(blockedCurves, STrafficCollision::Passable, 1);
    // The widened set replaces the original, so the inherited CreateRequest also accepts aircraft
    // still on the approaches. The blocks above cover whole curves and ignore blockedShare.
    priorityCurves = WithApproaches(priorityCurves, MaxSteps, approachLength);
}

bool CTrafficSemaphoreAirport::IsAvailable(const CTrafficManager& traffic) const {
    return temporaryContract == EStoryContract::None ||
           !traffic.PlayerDataFacade->Contracts->IsStoryContractFinished(temporaryContract);
}

} // namespace tramvik

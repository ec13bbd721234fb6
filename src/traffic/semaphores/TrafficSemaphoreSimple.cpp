/*
 * Admits vehicles to a junction one request at a time, using pairs of an origin curve and a target
 * curve that it blocks. A request waits in a queue until nothing admitted conflicts with it, then
 * stays active for as long as its vehicle keeps asking. The active requests are turned into blocks
 * whenever these are asked for.
 */
#include "traffic/semaphores/TrafficSemaphoreSimple.h"

#include "platform/scene/Time.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "traffic/manager/TrafficManager.h"

namespace tramvik {

void CTrafficSemaphoreSimple::AddGate(const CCurveSegmentBase& origin, const CCurveSegmentBase& target) {
    constexpr float GateLength = 0.001f;
    collisionData.push_back({&origin, &target, 0, GateLength});
}

void CTrafficSemaphoreSimple::AddClaim(const CCurveSegmentBase& origin, const CCurveSegmentBase& target) {
    // A claim covers no length of its target, but it counts in Conflicts just as a gate does.
    collisionData.push_back({&origin, &target, 0, 0});
}

void CTrafficSemaphoreSimple::Init(CTrafficManager& traffic) {
    constexpr size_t UsualRequests = 16;
    CTrafficSemaphoreBase::Init(traffic);
    requestQueue.reserve(UsualRequests);
    activeRequests.reserve(UsualRequests);
    // This is enough for every case: two requests from the same origin share its targets and so
    // conflict, which means each pair is used at most once at a time.
    activeCollisions.reserve(collisionData.size());
}

void CTrafficSemaphoreSimple::Release() {
    requestQueue.clear();
    activeRequests.clear();
}

void CTrafficSemaphoreSimple::CreateRequest(int trafficId, const CCurveSegmentBase& origin, int priority) {
    if (std::ranges::find(collisionData, &origin, &CTrafficSemaphoreCollision::Origin) == collisionData.end()) {
        return;
    }
    const CTrafficSemaphoreRequest request{trafficId, &origin, heedsPriority ? priority : 0, Time::FrameCount()};
    const auto admitted = std::ranges::find(activeRequests, trafficId, &CTrafficSemaphoreRequest::TrafficId);
    const auto waiting = std::ranges::find(requestQueue, trafficId, &CTrafficSemaphoreRequest::TrafficId);
    if (admitted != activeRequests.end()) {
        // An admitted vehicle keeps the curve and priority it was admitted with. A waiting one has
        // its entry replaced in place and so keeps its position in the queue.
        admitted->RefreshFrame = request.RefreshFrame;
    } else if (waiting != requestQueue.end()) {
        *waiting = request;
    } else {
        requestQueue.push_back(request);
    }
    AdmitNext();
}

void CTrafficSemaphoreSimple::AdmitNext() {
    // Among equal priorities the first in the queue wins. If the winner conflicts, nobody is
    // admitted, so lesser requests can't slip past it.
    const auto candidate = std::ranges::max_element(requestQueue, {}, &CTrafficSemaphoreRequest::Priority);
    if (candidate == requestQueue.end() || std::ranges::any_of(activeRequests, [&](const auto& admitted) {
            return Conflicts(admitted.CurveSegment, candidate->CurveSegment);
        })) {
        return;
    }
    // Queued requests don't expire and may be old, so without a fresh frame LateUpdate could drop
    // this one at once.
    candidate->RefreshFrame = Time::FrameCount();
    activeRequests.push_back(*candidate);
    requestQueue.erase(candidate);
}

bool CTrafficSemaphoreSimple::Conflicts(const CCurveSegmentBase* admitted, const CCurveSegmentBase* candidate) const {
    const auto isCandidatesTarget = [&](const CCurveSegmentBase* target) {
        return std::ranges::any_of(collisionData,
                                   [&](const auto& pair) { return pair.Origin == candidate && pair.Target == target; });
    };
    // A candidate must wait if an admitted origin blocks it or shares a target with it. With the
    // pairs A to C and B to C, an admitted A holds back B.
    return std::ranges::any_of(collisionData, [&](const auto& pair) {
        return pair.Origin == admitted && (pair.Target == candidate || isCandidatesTarget(pair.Target));
    });
}

void CTrafficSemaphoreSimple::LateUpdate() {
    std::erase_if(activeRequests,
                  [](const auto& request) { return request.RefreshFrame + FrameSync < Time::FrameCount(); });
}

std::span<const STrafficCollision> CTrafficSemaphoreSimple::GetActiveCollisions() {
    // The buffer is reused, so the returned span holds only until the next call.
    activeCollisions.clear();
    for (const CTrafficSemaphoreRequest& request : activeRequests) {
        for (const CTrafficSemaphoreCollision& pair : collisionData) {
            if (pair.Origin == request.CurveSegment) {
                activeCollisions.push_back({request.TrafficId, pair.Target, pair.Start, pair.End});
            }
        }
    }
    return activeCollisions;
}

void CTrafficSemaphoreTutorial::Init(CTrafficManager& traffic) {
    CTrafficSemaphoreSimple::Init(traffic);
    blocks = BlocksOf(blockedCurves, STrafficCollision::Impassable, 0.5f);
}

std::span<const STrafficCollision> CTrafficSemaphoreTutorial::GetActiveCollisions() {
    // During its tutorial step the fixed blocks replace the usual ones, while requests are still
    // queued and admitted as before.
    if (manager->PlayerDataFacade->Progress->TutorialState() == tutorial) {
        return blocks;
    }
    return CTrafficSemaphoreSimple::GetActiveCollisions();
}

} // namespace tramvik

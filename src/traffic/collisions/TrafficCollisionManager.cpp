#include "traffic/collisions/TrafficCollisionManager.h"

#include "engine/math/Math.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"
#include "traffic/vehicles/TrafficVehicleManager.h"

namespace tramvik {

namespace {

constexpr int RequestFrames = 5;
constexpr size_t UsualEntries = 1024;
constexpr float Unobstructed = std::numeric_limits<float>::infinity();

} // namespace

float CTrafficCollisionManager::TreeNodeSize() const {
    switch (vehicleManager.Type) {
    case ETrafficVehicleType::Truck:
        return 50;
    case ETrafficVehicleType::Ship:
        return 100;
    case ETrafficVehicleType::Plane:
        return 300;
    default:
        return 200;
    }
}

std::int64_t CTrafficCollisionManager::CellOf(ETrafficWorld world, Vec3 position) const {
    const int column = CMath::FloorToInt((position.x + WorldSize) / TreeNodeSize());
    const int row = CMath::FloorToInt((position.z + WorldSize) / TreeNodeSize());
    return (std::int64_t{ToUnderlying(world)} << 32) + column + row * 10000;
}

void CTrafficCollisionManager::InitSemaphores(std::span<CTrafficSemaphoreBase* const> added) {
    semaphores.insert(semaphores.begin(), added.begin(), added.end());
    std::erase_if(semaphores, [&](const auto& each) {
        return !each || !each->Serves(vehicleManager.Type) || !each->IsAvailable(*vehicleManager.TrafficManager);
    });
    semaphoreTree = {};
    for (const auto& semaphore : semaphores) {
        File(*semaphore);
        if (!semaphore->IsInited()) {
            semaphore->Init(*vehicleManager.TrafficManager);
        }
    }
    collisionData.resize(vehicleManager.TrafficManager->TrafficData.CurveCount());
    entries.reserve(UsualEntries);
}

void CTrafficCollisionManager::File(CTrafficSemaphoreBase& semaphore) {
    // The diagonal neighbours too: a vehicle that waited at a red light there would never be heard.
    const float half = TreeNodeSize() / 2;
    for (const float x : {-half, half}) {
        for (const float z : {-half, half}) {
            semaphoreTree[CellOf(semaphore.trafficWorld, semaphore.GetTransform().Position() + Vec3(x, 0, z))]
                .emplace_back(semaphore);
        }
    }
}

void CTrafficCollisionManager::InitData() {
    UpdateCollisions(true);
    for (const auto& semaphore : semaphores) {
        if (semaphore && semaphore->trafficWorld == vehicleManager.TrafficManager->ActiveWorld) {
            semaphore->InitData();
        }
    }
}

void CTrafficCollisionManager::Release() {
    for (const auto& semaphore : semaphores) {
        if (semaphore && !semaphore->IsDestroyed() &&
            semaphore->trafficWorld == vehicleManager.TrafficManager->ActiveWorld) {
            semaphore->Release();
        }
    }
    ClearLists();
    for (SCurveUse& use : collisionData) {
        use.wasUsed = false;
    }
}

bool CTrafficCollisionManager::IsCollision(int curveId) const {
    return collisionData.at(curveId).wasUsed;
}

void CTrafficCollisionManager::ClearLists() {
    for (const SEntry& entry : entries) {
        collisionData[entry.curveId].first = NoEntry;
    }
    entries.clear();
}

void CTrafficCollisionManager::Add(const STrafficCollision& collision) {
    // An empty reservation would stop the very vehicle that it was made behind.
    if (collision.End <= collision.Start) {
        return;
    }
    const int curveId = collision.CurveSegment->CurveId;
    SCurveUse& use = collisionData.at(curveId);
    for (int link = use.first; link != NoEntry; link = entries[link].next) {
        SEntry& entry = entries[link];
        if (entry.TrafficId == collision.TrafficId && entry.Start <= collision.Start && collision.Start <= entry.End) {
            entry.End = std::max(entry.End, collision.End);
            return;
        }
    }
    entries.push_back({collision, curveId, use.first});
    use = {.first = static_cast<int>(entries.size()) - 1, .wasUsed = true};
}

void CTrafficCollisionManager::UpdateCollisions(bool force) {
    const int frame = Time::FrameCount();
    if (!force && (frame % CTrafficManager::RefreshFrame != 0 || frame == updateFrame)) {
        return;
    }
    updateFrame = frame;
    ClearLists();
    for (const auto& vehicle : vehicleManager.GetActiveVehicles()) {
        if (!vehicle->IsWaitingToSpawn) {
            AddBody(*vehicle);
        }
    }
    const ETrafficWorld world = vehicleManager.TrafficManager->ActiveWorld;
    for (const auto& semaphore : semaphores) {
        if (semaphore && semaphore->trafficWorld == world) {
            for (const STrafficCollision& collision : semaphore->GetActiveCollisions()) {
                Add(collision);
            }
        }
    }
}

void CTrafficCollisionManager::AddBody(const CTrafficVehicleBase& vehicle) {
    const CTrafficVehicleData& run = *vehicle.VehicleData;
    const float head = vehicle.CurrentDistance();
    const float tail = head - vehicle.VehicleLength() - STrafficFloat{1};
    for (auto [index, end] = run.GetPathCurveIndex(head); index >= 0 && end > tail; --index) {
        const CCurveSegmentBase& segment = run.Segment(index);
        const float start = end - segment.CurveLength();
        const STrafficCollision body{vehicle.TrafficId(), &segment, std::max(tail - start, 0.f),
                                     std::min(head - start, segment.CurveLength())};
        Add(body);
        if (index > 0 && vehicleManager.Type == ETrafficVehicleType::Truck) {
            AddToFork(run.Segment(index - 1), body);
        }
        end = start;
    }
}

void CTrafficCollisionManager::AddToFork(const CCurveSegmentBase& fork, const STrafficCollision& body) {
    constexpr STrafficFloat SharedLength{4};
    if (body.Start >= SharedLength) {
        return;
    }
    for (const CCurveSegmentBase* branch : fork.NextSegmentData) {
        if (branch != body.CurveSegment) {
            Add({body.TrafficId, branch, 0, std::min({body.End, SharedLength.Value(), branch->CurveLength()})});
        }
    }
}

float CTrafficCollisionManager::RequestCollisionDistance(CTrafficVehicleBase& vehicle) {
    UpdateCollisions(false);
    const CTrafficVehicleData& run = *vehicle.VehicleData;
    // Those that are on their way when the map opens cannot wait, or its roads would be empty.
    const bool canWait = vehicle.IsWaitingToSpawn && run.VehicleDistanceType != ETrafficDistanceType::Interpolation;
    if (canWait && !vehicle.IsCulled && vehicleManager.Type == ETrafficVehicleType::Truck &&
        updateFrame == Time::FrameCount()) {
        // Others have yet to reserve the way ahead of them anew.
        vehicle.IsCollision = true;
        return 0;
    }
    const int id = vehicle.TrafficId();
    auto [index, end] = run.GetPathCurveIndex(vehicle.CurrentDistance());
    // On the segment being looked at; negative while that lies ahead.
    float front = vehicle.CurrentDistance() - (end - run.Segment(index).CurveLength());
    const float neededBehind = vehicle.IsWaitingToSpawn ? vehicle.VehicleLength() : 0;
    float nearest = Unobstructed;
    vehicle.IsCollision = false;

    for (; index < run.SegmentCount(); ++index) {
        const CCurveSegmentBase& segment = run.Segment(index);
        for (int link = collisionData[segment.CurveId].first; link != NoEntry; link = entries[link].next) {
            const SEntry& entry = entries[link];
            if (entry.TrafficId == id) {
                continue;
            }
            if (front < entry.Start) {
                nearest = std::min(nearest, entry.Start);
            } else if (entry.Start < front && front - neededBehind < entry.End) {
                vehicle.IsCollision = true;
                if (entry.TrafficId != STrafficCollision::Passable) {
                    return 0;
                }
            }
        }
        Add({id, &segment, std::max(0.f, front), std::min({nearest, front + SafeDistance, segment.CurveLength()})});
        if (nearest != Unobstructed || front + SafeDistance <= segment.CurveLength()) {
            break;
        }
        front -= segment.CurveLength();
    }
    if (vehicle.IsWaitingToSpawn && !vehicle.IsCollision) {
        // It comes into view now, and another may ask for the same place before the next rebuild.
        AddBody(vehicle);
    }
    SendRequests(vehicle);
    return nearest - front - CollisionStopDistance;
}

void CTrafficCollisionManager::SendRequests(const CTrafficVehicleBase& vehicle) const {
    if (!vehicle.IsCulled && Time::FrameCount() % RequestFrames != vehicle.TrafficId() % RequestFrames) {
        return;
    }
    const auto* nearby =
        semaphoreTree.Find(CellOf(vehicleManager.TrafficManager->ActiveWorld, vehicle.RootComponent().CenterPosition));
    if (!nearby) {
        return;
    }
    const CTrafficVehicleData& run = *vehicle.VehicleData;
    const float head = vehicle.CurrentDistance();
    auto [index, end] = run.GetPathCurveIndex(head - vehicle.VehicleLength());
    float start = end - run.Segment(index).CurveLength();
    for (int priority = CMath::RoundToInt(start); index < run.SegmentCount() && start <= head + SafeDistance; ++index) {
        const CCurveSegmentBase& segment = run.Segment(index);
        for (const auto& semaphore : *nearby) {
            semaphore->CreateRequest(vehicle.TrafficId(), segment, priority);
        }
        start += segment.CurveLength();
        priority = 0;
    }
}

} // namespace tramvik

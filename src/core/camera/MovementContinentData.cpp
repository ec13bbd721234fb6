/*
 * Supplies the camera's resting point and turn for one area: picked from the scene markers at the
 * start, then replaced by the movement's targets when those are cached.
 */
#include "core/camera/MovementContinentData.h"

#include "core/camera/Movement.h"
#include "platform/scene/Transform.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

void CMovementContinentData::Construct(CPlayerDataProgressManager& progress) {
    progressManager = progress;
}

void CMovementContinentData::Initialize() {
    // Until then, a player has more to do at the factories than in the town.
    constexpr int LevelThatStartsInTown = 12;
    // A player who has not reached level 12 starts at the factories only where that marker exists;
    // elsewhere the default marker is used, or the origin if that is absent too.
    const bool startsAtFactories =
        !progressManager->HasReached(LevelThatStartsInTown) && positions.contains(EMovementPosition::IndustrialZone);
    CachedPosition = GetPosition(startsAtFactories ? EMovementPosition::IndustrialZone : EMovementPosition::Default);
    CachedRotation = {1, 0, 0, 0};
}

Vec3 CMovementContinentData::GetPosition(EMovementPosition position) const {
    const auto marker = positions.find(position);
    return marker == positions.end() ? Vec3(0) : marker->second->Position();
}

// Keeps the targets rather than the eased pose, so a pan still under way is remembered by its end
// point.
void CMovementContinentData::CacheMovement(const CMovement& movement) {
    CachedPosition = movement.TargetPosition();
    CachedRotation = movement.TargetRotation();
}

} // namespace tramvik
